/*
 * Keeps one entry for each employee, applies the server's replies to it and announces the changes
 * by event. The entries are made at start, once the tables are loaded, and the init reply then
 * marks the owned ones and sets their skills. Separately, rewards that contain an employee go into
 * a queue that __FixedUpdate__ works through one popup at a time. The two meet in the lock flag:
 * an employee still in the queue is not unlocked by an init reply.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import type { TableName } from '@/config/tables';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { ActionID } from '@/game/guide/ActionID';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiReply } from '@/net/ApiMap';
import type { OnReply } from '@/net/NetRequestBase';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { Request } from './Employee';
import { EmployeeInfo, firstGroup } from './EmployeeInfo';
import { EmployeeSkill } from './EmployeeSkill';
import { type Assignment, GIFT_ITEM_TYPES, GiftKind, type SkillRecord } from './employeesApi';
import { EffectPlace } from './employeesEvents';

/** One for each `employe` row, for the whole run. Screens hold the entries themselves, never copies. */
export interface EmployeeEntry {
  readonly info: EmployeeInfo;
  /**
   * Each init reply puts a new array here, so read it from the entry again instead of keeping the
   * array.
   */
  skillList: EmployeeSkill[];
  /** The work chosen at the bench. */
  flowerId: number;
  plantIds: number[];
}

/**
 * A popup moves from Waiting to Shown to Done, and __FixedUpdate__ removes it only once it is
 * Done.
 */
enum PopupState {
  Waiting = 0,
  Shown = 1,
  Done = 2,
}

interface QueuedPopup {
  readonly id: number;
  state: PopupState;
  readonly func: () => void;
}

/** The tag that every arrangement passes. */
export const ANY_TAG = 0;
const EMPLOYEE_ITEM_TYPE = 19;

export function tagsOfArrangement(itemId: number): number[] {
  // An item without a row in the table has no tags and gives an empty array.
  return firstGroup(CJTable.Instance.Config_flower_art_map.get(itemId)?.flower_tags);
}

/** The employees, owned or not, and the queue of popups that introduce the new ones. */
export class EmployeeManager extends ModuleManagerBase {
  private readonly request = new Request();
  private readonly loadConfig: TableName[] = ['employe', 'employe_level_upgrade', 'employe_break', 'employe_level'];
  private readonly employeeMap = new Dictionary<number, EmployeeEntry>();
  private readonly queueEvent: QueuedPopup[] = [];
  /** The latest that was given, until the server has answered. */
  private lastGift: { readonly id: number; readonly itemId: number } | undefined;

  /** The employee that a pending jump leads to; 0 for none. */
  get JumpToEmployeeID(): number {
    // Both a missing jump and a missing Params1 end up as 0.
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_EmployeeView)?.Params1 || 0;
  }

  override __Awake__(): void {
    EventMgr.on(EventID.EMPLOYEE_GET, this.onPopupClosed, this);
  }

  override async __start_async_cb_(): Promise<void> {
    // Has to finish first, because the EmployeeInfo constructor reads these tables and throws for
    // a missing employee row.
    await this.protected_LoadConfigs(this.loadConfig);
    for (const { id, skills } of CJTable.Instance.Config_employe_map.values()) {
      // Every skill of the table starts at level 0; the init reply later keeps just those it
      // lists.
      const skillList = firstGroup(skills).map((skillId) => new EmployeeSkill(skillId, 0));
      this.employeeMap.add(id, { info: new EmployeeInfo(id), skillList, flowerId: 0, plantIds: [] });
    }
    // After a refusal, the first catch-up asks again.
    if (!(await this.req_EmployeeInfoInit())) EventMgr.emit(EventID.NEWS_MISSED, { Params1: false });
  }

  override __OnEnterGame__(): void {
    EventMgr.on(EventID.RENEW_ANSWERS, this.req_EmployeeInfoInit, this);
  }

  /**
   * Takes at most one step per call and looks only at the head, so two popups are never open from
   * this queue together. With A and B queued, one call opens A; after A is Done the next call
   * removes it, and the one after that opens B.
   */
  override __FixedUpdate__(): void {
    const [head] = this.queueEvent;
    if (!head) return;
    if (head.state === PopupState.Done) {
      this.queueEvent.shift();
    } else if (head.state === PopupState.Waiting) {
      // Set before func runs, so that a close reported during the opening is not overwritten by
      // Shown.
      head.state = PopupState.Shown;
      head.func();
    } else if (isPopupLost()) {
      // The init reply passed over this employee's lock because of the queue, so without this step
      // a lost popup would leave an owned employee locked. Done then lets the queue move on.
      this.UnlockEmployee(head.id);
      head.state = PopupState.Done;
    }
  }

  EmployeeList(): EmployeeEntry[] {
    return this.employeeMap.values();
  }

  EmployeeByID(id: number): EmployeeEntry | undefined {
    return this.employeeMap.get(id);
  }

  EmployeeListByOwned(): EmployeeEntry[] {
    return this.EmployeeList().filter(({ info }) => !info.lock);
  }

  EmployeeListByNotOwned(): EmployeeEntry[] {
    return this.EmployeeList().filter(({ info }) => info.lock);
  }

  /**
   * Changes the flag alone and emits no event. An unknown id is ignored.
   */
  UnlockEmployee(id: number): void {
    const entry = this.EmployeeByID(id);
    if (entry) entry.info.lock = false;
  }

  /**
   * Overwrites the work held in the entry with that of the assignment; the entry object stays the
   * same, so screens that hold it see the new work.
   */
  RefreshEmployeeByPlant({ employeId, plantIds, flowerId }: Assignment): void {
    const entry = this.EmployeeByID(employeId);
    if (entry) Object.assign(entry, { plantIds, flowerId });
  }

  /** Queues one popup for each employee among these rewards. */
  CheckPropItemByEmployee(items: readonly PropCount_Model[]): void {
    for (const { itemId: id } of items) {
      // For an item of this type the item id serves as the employee id as well. Items without a
      // config are skipped.
      if (ConfigUtil.getConfigByItemId(id)?.item_type !== EMPLOYEE_ITEM_TYPE) continue;
      const func = () => UIManager.Instance.Open(ViewType.EmployeeGetView, { params: id });
      // Only queued here; the view opens when __FixedUpdate__ reaches it.
      this.queueEvent.push({ id, state: PopupState.Waiting, func });
    }
  }

  /** The player's arrangements that carry this tag. */
  EployeeLoveFlowerArtByTag(tag: number): PropCount_Model[] {
    const [type, subType] = GIFT_ITEM_TYPES[GiftKind.Arrangement];
    return GameLogic.Modules.Bag.GetItemDataList(type, subType)
      .filter(({ itemId }) => tag === ANY_TAG || tagsOfArrangement(itemId).includes(tag))
      .map(({ itemId, count }) => ({ itemId, count }));
  }

  RemoveQuickParams(): void {
    GameLogic.Modules.Jumpto.RemoveViewParams(ActionID.Open_EmployeeView);
  }

  // Requests. A callback runs last, and only after a success.

  async req_EmployeeInfoInit(): Promise<ApiReply<'employe.init'> | null> {
    const reply = await this.request.req_InitEmployeeInfo();
    if (!reply) return null;
    for (const record of reply.employeList) {
      const entry = this.EmployeeByID(record.employeId);
      if (!entry) continue;
      // Taken before the update because the entry is changed in place. Comparing the two texts
      // keeps a repeated, identical reply from emitting an event for each employee.
      const before = JSON.stringify(entry);
      // One who is about to be introduced joins then.
      if (this.queueEvent.some(({ id }) => id === record.employeId)) entry.info.RefreshEmployeeInfo(record);
      else entry.info.UnLockEmployeeInfo(record);
      // Keeps the table's order and only the skills that the reply lists: with 11 and 12 in the
      // table and just 12 in the reply, 12 alone remains. A skill already in the entry is reused,
      // so references to it stay good.
      entry.skillList = firstGroup(entry.info.EmployeeCfg.skills).flatMap((id) => {
        const listed = reply.skillList.find(({ skillId }) => skillId === id);
        const skill = entry.skillList.find((each) => each.id === id) ?? new EmployeeSkill(id, 0);
        if (listed) skill.UpdateSkillLv(listed.level);
        return listed ? skill : [];
      });
      if (JSON.stringify(entry) !== before) EventMgr.emit(EventID.EMPLOYEE_INFO_UPDATE, { Params1: record.employeId });
    }
    return reply;
  }

  async req_EmployeeGive(kind: GiftKind, id: number, itemId: number, count: number, done: () => void): Promise<void> {
    // One gift and ten of the same are one wish.
    if (this.lastGift?.id === id && this.lastGift.itemId === itemId) return;
    // A new object for each call, which serves as the call's identity in the check after the wait.
    const gift = { id, itemId };
    this.lastGift = gift;
    const reply = await this.request.req_GiveGift(kind, id, itemId, count);
    // Another gift may have been given meanwhile. If B followed A, the reply to A finds B here and
    // leaves it, so B stays guarded against a repeat.
    if (this.lastGift === gift) this.lastGift = undefined;
    if (!reply) return;
    // The entry is brought up to date before any event goes out, so listeners read the new values.
    this.EmployeeByID(id)?.info.RefreshEmployeeInfo(reply);
    for (const skill of reply.unlockSkills ?? []) this.setSkillLevel(id, skill);
    PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
    EventMgr.emit(EventID.EMPLOYEE_LEVELUP, { Params1: EffectPlace.Figure, Params2: 'songliwu' });
    EventMgr.emit(EventID.EMPLOYEE_INFO_UPDATE, { Params1: id });
    done();
  }

  /**
   * If the request rejects, nothing after the await runs and the entry stays as it was.
   */
  async req_EmployeeBreakLv(id: number): Promise<void> {
    const reply = await this.request.req_EmployeeBreakUp(id);
    this.EmployeeByID(id)?.info.RefreshEmployeeInfo(reply);
    PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
    EventMgr.emit(EventID.EMPLOYEE_INFO_UPDATE, { Params1: id });
  }

  req_EmployeeSkillUpgrade(id: number, skillId: number, done: () => void): void {
    const entry = this.EmployeeByID(id);
    // A function, not a value, because it is read twice: now, and again when the request asks
    // whether it is still wanted. After two taps at level 3, the first reply raises the skill to
    // 4, and the second request, which remembers 3, no longer counts as wanted.
    const levelOf = () => entry?.skillList.find((skill) => skill.id === skillId)?.level;
    const levelBefore = levelOf();
    const onReply: OnReply<'employe.upgradeSkill'> = ({ level, fighting, deltaItems }) => {
      if (entry) entry.info.Fighting = fighting;
      this.setSkillLevel(id, { skillId, level });
      PropUtil.ShowRewardPanel_AddBag(deltaItems);
      EventMgr.emit(EventID.EMPLOYEE_INFO_UPDATE, { Params1: id });
      done();
    };
    // The next level costs more than what was on show.
    this.request.req_EmployeeSkillUpgrade([id, skillId], onReply, () => levelOf() === levelBefore);
  }

  async req_EmployeeTaleDraw(id: number, storyRowId: number, done: () => void): Promise<void> {
    const { level, deltaItems } = await this.request.req_EmployeeTaleDraw(storyRowId);
    // The level of the story that was drawn; once it is in the reward list, EmployeeTableState
    // stops counting that story.
    this.EmployeeByID(id)?.info.AddReward(level);
    PropUtil.ShowRewardPanel_AddBag(deltaItems);
    done();
  }

  private setSkillLevel(employeeId: number, { skillId, level }: SkillRecord): void {
    const skill = this.EmployeeByID(employeeId)?.skillList.find(({ id }) => id === skillId);
    skill?.UpdateSkillLv(level);
  }

  /**
   * Only marks the popup; __FixedUpdate__ removes it on a later call. An employee shown without
   * the queue is not found here and changes nothing.
   */
  private onPopupClosed({ Params1 }: EventPayload<EventID.EMPLOYEE_GET>): void {
    const popup = this.queueEvent.find(({ id }) => id === Params1);
    if (popup) popup.state = PopupState.Done;
  }
}

/** A popup that failed to load, or was called off while loading, never reports back. */
function isPopupLost(): boolean {
  const views = UIManager.Instance;
  // Both are checked, since a view that is still loading is not yet open but not lost either.
  return !views.checkIsOpened(ViewType.EmployeeGetView) && !views.checkIsOpening(ViewType.EmployeeGetView);
}
