/*
 * Resolves a jump id to a row of the jumpto table and runs that row's action. The other entrances
 * look up a task or an entry point first and end in JumpTo, which stores what the target view
 * should preselect before it starts the action. The view fetches that with GetQuickViewParams, and
 * the entry goes when the view closes or the player leaves the map.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_jumpenter, CJ_jumpto, CJ_task } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { firstAmount } from '@/config/ConfigUtil';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ActionID } from '@/game/guide/ActionID';
import { PropUtil } from '@/game/items/PropUtil';
import type { ExchangeShopManager } from '@/game/purchase/ExchangeShopManager';
import type { FlowerTableManager } from '@/game/shop/FlowerTableManager';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { GameLogic } from '../GameLogic';
import { isInGuild } from '../isInGuild';
import { ModuleManagerBase } from '../ModuleManagerBase';
import { TipsUtil } from '../tips/TipsUtil';
import { Function_ID } from '../unlock/Function_ID';
import { type JumpParams, JumpStartID } from './Jump';

/**
 * Handled by code instead of by its row's action, though the row must exist, since JumpTo looks it
 * up first.
 */
const GUILD_DONATION_JUMP = 25007;
const ARRANGEMENT_TASK = 5;

/** What a jump preselects in the view that its action opens. A number of 0 selects nothing. */
interface Preselections {
  [ActionID.Open_FlowerTableView]: ReturnType<FlowerTableManager['QuickMergeFlowerArt']>;
  [ActionID.Open_ExChangeShopView]: ReturnType<ExchangeShopManager['ExchangeShopIDList']>;
  /** A flower card. */
  [ActionID.Open_FlowerCultivateView]: number;
  /** A flower. */
  [ActionID.Open_FlowerPlant]: number;
  /** An employee. */
  [ActionID.Open_EmployeeView]: number;
  /** A VIP level. */
  [ActionID.Open_VIPView]: number;
  /** The feature id of a tab. */
  [ActionID.Open_ChargeVIew]: number;
}

/**
 * Ties each action to the type of its own preselection, so GetQuickViewParams returns the right
 * type for the action it is given.
 */
type ViewParamStore = { [A in keyof Preselections]?: { readonly Params1: Preselections[A] } };

/** Takes the player from a task, an item or a button to the feature behind it. */
export class JumpToManager extends ModuleManagerBase {
  private jumpToViewDataParams: ViewParamStore = {};

  static get Instance(): JumpToManager {
    return JumpToManager.GetInstance();
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('jumpto', 'jumpenter');
  }

  override __OnEnterMap__(): void {
    EventMgr.on(EventID.CLOSE_VIEW, this.onViewClosed, this);
  }

  /**
   * Close events are no longer heard after this, so the store is emptied here and nothing is
   * carried over to the next map.
   */
  override __OnQuitMap__(): void {
    this.jumpToViewDataParams = {};
    EventMgr.off(EventID.CLOSE_VIEW, this.onViewClosed, this);
  }

  JumpTo(jumpID: number, params?: JumpParams | null): void {
    const destination = CJTable.Instance.Config_jumpto_map.get(jumpID);
    if (!destination) {
      Logger.Error(`跳转配置不存在: ${jumpID}`);
    } else if (jumpID === GUILD_DONATION_JUMP) {
      jumpToGuildDonation();
    } else if (destination.Actionid > ActionID.None) {
      // Stored before the action runs, so that a view which reads its preselection while opening
      // already finds it.
      this.preselect(destination, params);
      void ActionCtrl.Instance.DoActionById(destination.Actionid, false);
    } else {
      TipsUtil.ShowFloat('暂未开放');
    }
  }

  TaskJumpTo(enterID: number, taskId: number): void {
    const task = CJTable.Instance.Config_task_map.get(taskId);
    // The task is checked first because leaveFrom may close the open views; an unknown task leaves
    // them alone.
    if (task && leaveFrom(enterID)) this.JumpTo(task.jump, arrangementsToMake(task));
  }

  /** The follow-up of a main task whose reward has been claimed. */
  TaskCompleteJumpTo(mainid: number): void {
    const task = CJTable.Instance.Config_taskmain_map.get(mainid);
    // The views may close even when there is no follow-up, since receivejump is tested after
    // leaveFrom. A value of 0 means no jump.
    if (task && leaveFrom(JumpStartID.MainTask_Complete) && task.receivejump > 0) this.JumpTo(task.receivejump);
  }

  ItemJumpTo(jumpId: number, params?: JumpParams | null): void {
    if (leaveFrom(JumpStartID.PropTip)) this.JumpTo(jumpId, params);
  }

  UIViewJumpTo(enterID: number, params?: JumpParams | null): void {
    const entry = leaveFrom(enterID);
    if (entry) this.JumpTo(entry.jumpEndID, params);
  }

  /**
   * Reading does not remove the entry, so a view may ask more than once while it is open. Null
   * means that nothing is preselected.
   */
  GetQuickViewParams<A extends keyof Preselections>(actionID: A): NonNullable<ViewParamStore[A]> | null {
    return this.jumpToViewDataParams[actionID] ?? null;
  }

  /**
   * Takes any number, because the close event reports every kind of view. Deleting a key that is
   * not in the store does nothing.
   */
  RemoveViewParams(actionID: number): void {
    Reflect.deleteProperty(this.jumpToViewDataParams, actionID);
  }

  /** An action that opens a view has that view's type as its id. */
  private onViewClosed({ Params1 }: EventPayload<EventID.CLOSE_VIEW>): void {
    this.RemoveViewParams(Params1);
  }

  private preselect(destination: CJ_jumpto, params: JumpParams | null | undefined): void {
    const store = this.jumpToViewDataParams;
    const action: ActionID = destination.Actionid;
    // A tag that does not parse to a number becomes 0, which selects nothing in the views that
    // take a number.
    const tag = toInt(destination.jump_tag_value) || 0;
    const { FlowerTable, ExchangeShop } = GameLogic.Modules;
    switch (action) {
      case ActionID.Open_FlowerTableView:
        // The item comes from the caller, not from the jump row, so without params nothing is
        // stored.
        if (params) store[action] = { Params1: FlowerTable.QuickMergeFlowerArt(params.Params1, params.Params2) };
        break;
      case ActionID.Open_FlowerCultivateView:
      case ActionID.Open_FlowerPlant:
        if (params) store[action] = { Params1: params.Params1 };
        break;
      case ActionID.Open_ExChangeShopView:
        // This case and the ones below take their selection from the tag in the jump row and
        // ignore the caller's params.
        store[action] = { Params1: ExchangeShop.ExchangeShopIDList(tag, false) };
        break;
      case ActionID.Open_EmployeeView:
      case ActionID.Open_VIPView:
      case ActionID.Open_ChargeVIew:
        store[action] = { Params1: tag };
    }
  }
}

/** Closes the open views if the entry point asks for it. There is no jump from an entry point without a row. */
function leaveFrom(enterID: number): CJ_jumpenter | undefined {
  const entry = CJTable.Instance.Config_jumpenter_map.get(enterID);
  // Closing happens here, before the caller starts the jump, so the view that the jump opens is
  // not closed along with the old ones.
  if (entry?.isCloseView === 1) UIManager.Instance.CloseAllViewsImmedia();
  return entry;
}

/** What is missing for an arrangement task; the whole need when nothing is. */
function arrangementsToMake(task: CJ_task): JumpParams | undefined {
  const target = task.type === ARRANGEMENT_TASK ? firstAmount(task.number) : undefined;
  if (!target) return undefined;
  // An item id of 0 in the task means the default flower art.
  const artId = target.itemId || GameLogic.Modules.Global.Default_FlowerArt_ID;
  const missing = target.count - PropUtil.getItemCount_ByItemId(artId);
  // For a need of 5, owning 3 gives 2, while owning 5 or more gives 5 again, so the count handed
  // on is not zero or negative for a positive need.
  return { Params1: artId, Params2: missing > 0 ? missing : target.count };
}

/**
 * Without the guild feature nothing opens. A player without a guild is sent to the join view,
 * which is also the result while the guild id is still -1.
 */
function jumpToGuildDonation(): void {
  const { Unlock } = GameLogic.Modules;
  if (!Unlock.checkIsUnlock(Function_ID.Guild_1019, true)) return;
  const mayDonate = Unlock.checkIsUnlock(Function_ID.Guild_donate_1021, true);
  if (!isInGuild()) {
    ActionCtrl.Instance.OpenView_Action(ViewType.JoinGuildVIew);
    return;
  }
  // The donation view is opened from the callback, so it comes after the guild view. If that view
  // fails to open, or donating is still locked, it is left out.
  UIManager.Instance.Open(ViewType.GuildView, {
    openCallBack: (error) => {
      if (!error && mayDonate) UIManager.Instance.Open(ViewType.GuildDonateView);
    },
  });
}
