/*
 * Holds the player's tasks and keeps them in step with the server. The main task starts from the
 * start-up data, and later claims, pushes and catch-ups are merged into that one record. The other
 * lists are filled from fetched replies by the `parse` methods. When a listed task is claimed, its
 * reply updates the rows, puts the rewards into the bag and sets the badges before the caller is
 * told, so the caller finds everything current.
 */
import { ArrayUtil } from '@/base/ArrayUtil';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ZqCore } from '@/launcher/ZqCore';
import type { ApiReply } from '@/net/ApiMap';
import { isUnanswered } from '@/net/NetRequestBase';
import { SDK_Think_TraceKey } from '@/net/sdk/SDK_Think';
import { SDKManager } from '@/net/sdk/SDKManager';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type WssData, WssManager } from '@/net/socket/WssManager';
import { TaskSvrData, TaskSvrItemData_1 } from './Task_Model';
import { TaskRequest } from './TaskRequest';
import { type DailyTaskReply, type MainTaskRecord, type SevenDayTaskReply, type TaskRow, TaskStatus } from './taskApi';

/** The `task_toggle` type of the achievement tabs. */
export const ACHIEVEMENT_PAGE = String(Function_ID.SuccessTask_1011);
/** The achievement tab that the badge and the tutorial look at. */
export const FIRST_ACHIEVEMENT_TAB = 1001;
export const SEVEN_DAYS = 7;

/**
 * What the rest of a claim needs, whether it comes from the claim's own reply or, in
 * `__CatchUp__`, from start-up data, which brings no items.
 */
type MainClaim = Pick<ApiReply<'task.mainTaskReward'>, 'deltaItems'> & { mainTaskInfo?: Partial<MainTaskRecord> };
type TaskRedDot = (typeof RedDotType)['dailyTask' | 'achieveTask' | 'sevenDayTask' | 'dailyprogress'];

/** The player's main, daily, achievement and seven-day tasks. Lists are fetched only when a screen asks. */
export class TaskManager extends ModuleManagerBase {
  dailyTaskSvrArr: TaskSvrData[] = [];
  /** By tab, in the order in which the tabs first appeared. */
  readonly togSuccessSvrDic = new Map<number, TaskSvrData[]>();
  /** The target values of the daily boxes already claimed. */
  taskGetProRewardArr: number[] = [];
  /** By day; a day that is missing has not begun. */
  sevenDaySvrDic: Map<number, TaskSvrData[]> | undefined;
  sevenDayGetProRewardArr: number[] = [];
  mainTaskInfo: TaskSvrItemData_1 | undefined;

  private readonly needConfigs = ['task_toggle', 'taskport', 'taskmainchapter'] as const;
  private readonly request = new TaskRequest();
  /**
   * A main-task claim that got no answer, with the rest of its work. `__CatchUp__` runs that work
   * once the server's record shows that the claim went through, and the work itself clears this
   * field.
   */
  private unansweredClaim: { readonly id: number; readonly goOn: (reply: MainClaim) => void } | undefined;

  static get Instance(): TaskManager {
    return TaskManager.GetInstance();
  }

  override __start_async_cb_(): Promise<void> {
    const { mainTaskInfo } = GameLogic.Modules.User.initData;
    // An empty record leaves `mainTaskInfo` undefined; parsing it would create a blank task
    // instead.
    if (Object.keys(mainTaskInfo ?? {}).length > 0) this.parseMainTaskInfo(mainTaskInfo);
    return this.protected_LoadConfigs(this.needConfigs);
  }

  override __OnEnterGame__(): void {
    WssManager.Instance.onMsg(Wss_NotifyType.T10_MainTask, this.onMainTaskPush, this);
  }

  // The main task

  get isMainTaskEnd(): boolean {
    return this.mainTaskInfo?.status === TaskStatus.Claimed;
  }

  get isMainTaskIng(): boolean {
    // A record without an id, or with id 0, does not count as a task in progress.
    return Boolean(this.mainTaskInfo?.id) && !this.isMainTaskEnd;
  }

  parseMainTaskInfo(info: Partial<MainTaskRecord> | undefined): void {
    // Merges into the same object: fields that `info` lacks keep their values, and whoever holds
    // the object sees the change. Merging only a `curCnt` of 3 into task 7 leaves it task 7. An
    // undefined `info` changes nothing, though the first call still creates a blank item.
    this.mainTaskInfo = Object.assign(this.mainTaskInfo ?? new TaskSvrItemData_1(), info);
  }

  mainTaskReward(complete: (claimedId: number, deltaItems: string[]) => void): void {
    if (!this.mainTaskInfo) return;
    // Copied before the request, because the merge after the reply overwrites this same object
    // with the next task, and the tracking and the guide need the claimed one.
    const { id, taskId } = this.mainTaskInfo;
    const onClaimed = ({ mainTaskInfo: next, deltaItems = [] }: MainClaim) => {
      const { think } = SDKManager.Instance;
      this.unansweredClaim = undefined;
      // A push may have brought the next step already, and progress on it.
      if (this.mainTaskInfo?.id === id) this.parseMainTaskInfo(next);
      think.track_task_complete(taskId);
      if (next) void think.track(SDK_Think_TraceKey.task_Get, { task_id: next.taskId });
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      complete(id, deltaItems);
      GameLogic.Modules.Guide.CheckTaskDoneCanRun(taskId);
    };
    this.request.mainTaskReward(id, onClaimed, (failure) => {
      // Only a claim without an answer is kept for later; after other failures there is nothing to
      // take up.
      if (isUnanswered(failure)) this.unansweredClaim = { id, goOn: onClaimed };
    });
  }

  /** A claim may have succeeded though no answer came. The chain then goes on from here. */
  override __CatchUp__({ mainTaskInfo = {} }: StartUpData): void {
    const claim = this.unansweredClaim;
    // The claim counts as accepted when the server has moved on or marks the task claimed. For a
    // claim on 12, a record of 13 or a claimed 12 passes, while a 12 that is still claimable
    // leaves the claim waiting.
    const isClaimed = mainTaskInfo.id !== claim?.id || mainTaskInfo.status === TaskStatus.Claimed;
    if (claim && isClaimed) claim.goOn({ mainTaskInfo });
    // Read after `goOn`, which may have merged this record already. Nothing differs then, and no
    // change event goes out.
    const { id, curCnt, status } = this.mainTaskInfo ?? {};
    if (mainTaskInfo.id !== id || mainTaskInfo.curCnt !== curCnt || mainTaskInfo.status !== status)
      this.followMainTask(mainTaskInfo);
  }

  private onMainTaskPush({ msgData }: WssData<Wss_NotifyType.T10_MainTask>): void {
    if (msgData.mainTaskInfo) this.followMainTask(msgData.mainTaskInfo);
  }

  private followMainTask(info: Partial<MainTaskRecord>): void {
    // Merged before the event, so that listeners read the new state.
    this.parseMainTaskInfo(info);
    EventMgr.emit(EventID.MAIN_TASK_PUSH_CHANGE);
  }

  // Achievements

  async successTaskInfo(pageType: string): Promise<ApiReply<'task.achieveTaskInfo'> | undefined> {
    const reply = await this.request.successTaskInfo();
    // Without a reply the lists stay as they are, and the caller gets undefined.
    if (!reply) return undefined;
    this.parseSuccessInfo(pageType, reply);
    RedPointUtil.noteFetched(RedDotType.achieveTask);
    return reply;
  }

  successTaskReward(row: TaskSvrData, complete: () => void): void {
    this.request.successTaskReward(row.pos, ({ achieveTask, deltaItems }) => {
      // Has to precede `parse`, which may put the slot's next task into this same row and so
      // change `taskId`.
      SDKManager.Instance.think.track_task_complete(row.taskId);
      // The reply is spread last, so its own `rewardTime` wins and 0 only stands in when it has
      // none.
      row.parse({ rewardTime: 0, ...achieveTask });
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      this.sortListHolding(row, this.togSuccessSvrDic);
      this.CheckTaskRedPoint(RedDotType.achieveTask);
      complete();
    });
  }

  /** The row of a slot is updated in place, and rows that the reply lacks stay. */
  parseSuccessInfo(pageType: string, { achieveTask = [] }: { achieveTask?: TaskRow[] }): void {
    const { Config_taskport_map, Config_task_toggle_map } = CJTable.Instance;
    for (const element of achieveTask) {
      const tab = Config_taskport_map.get(element.id)?.tab;
      // Skips tasks that the table does not know and those whose tab belongs to another page.
      if (!tab || Config_task_toggle_map.get(tab)?.type !== pageType) continue;
      const rows = listUnder(this.togSuccessSvrDic, tab);
      // The id is tried first, then the slot. If slot 2 moves on from task 5 to task 6, no row has
      // id 6, so the row in slot 2 takes the new task over instead of a second row being added.
      const known = rows.find(({ id }) => id === element.id) ?? rows.find(({ pos }) => pos === element.pos);
      if (known) known.parse(element);
      else rows.push(TaskSvrData.from(element));
    }
    for (const rows of this.togSuccessSvrDic.values()) this.sortTaskSvrData(rows);
  }

  // Daily tasks

  dailyTaskInfo(complete: () => void): void {
    void this.request.dailyTaskInfo((reply) => {
      this.parseDailyInfo(reply);
      RedPointUtil.noteFetched(RedDotType.dailyTask, RedDotType.dailyprogress);
      complete();
    });
  }

  dailyTaskReward(row: TaskSvrData, complete: () => void): void {
    this.request.dailyTaskReward(row.pos, (reply) => {
      // A box may have been claimed since.
      this.parseDailyInfo({ ...reply, hasReward: this.taskGetProRewardArr });
      this.parseSuccessInfo(ACHIEVEMENT_PAGE, reply);
      // Still the claimed task: `parseDailyInfo` builds new rows and leaves this one untouched,
      // which also means that `row` is no longer in the list.
      SDKManager.Instance.think.track_task_complete(row.taskId);
      // Comes before the badge checks, since `hasClaimableDailyBox` counts the points in the bag
      // and the rewards may add to them.
      GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
      this.CheckTaskRedPoint(RedDotType.dailyTask);
      this.CheckTaskRedPoint(RedDotType.dailyprogress);
      complete();
    });
  }

  parseDailyInfo({ dailyTask = [], hasReward = [] }: DailyTaskReply): void {
    // Replaces the whole list, so a reply without tasks empties it. The order here is by status
    // alone, without the table's sort key.
    this.dailyTaskSvrArr = dailyTask.map(TaskSvrData.from).sort(ArrayUtil.sortByStatus);
    this.taskGetProRewardArr = hasReward;
  }

  taskProRewardBeenGet(targetValue: number): boolean {
    return this.taskGetProRewardArr.includes(targetValue);
  }

  // Seven-day tasks

  isShowSevenEntrance(): boolean {
    return GameLogic.Modules.User.isShowFunction(Function_ID.sevenDayTask_1018);
  }

  async sevenDayTaskInfo(): Promise<SevenDayTaskReply | undefined> {
    const reply = await this.request.sevenDayTaskInfo();
    if (!reply) return undefined;
    this.parseSevenDayInfo(reply);
    RedPointUtil.noteFetched(RedDotType.sevenDayTask);
    return reply;
  }

  sevenDayTaskReward(row: TaskSvrData, complete: (deltaItems: string[]) => void): void {
    this.request.sevenDayTaskReward(row.taskId, ({ deltaItems = [] }) => {
      SDKManager.Instance.think.track_task_complete(row.taskId);
      // No row is read from this reply, so the claim time is set from the clock, before the list
      // is sorted and the badge worked out.
      row.rewardTime = ZqCore.now;
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      this.sortListHolding(row, this.sevenDaySvrDic);
      this.CheckTaskRedPoint(RedDotType.sevenDayTask);
      complete(deltaItems);
    });
  }

  parseSevenDayInfo({ sevenDayTask = [], getProRewardArr = [] }: SevenDayTaskReply): void {
    const days = new Map<number, TaskSvrData[]>();
    for (const element of sevenDayTask) {
      const port = CJTable.Instance.Config_taskport_map.get(element.id);
      // Rows without a table entry are dropped, so a day appears only when at least one of its
      // tasks is known.
      if (port) listUnder(days, port.group_id).push(TaskSvrData.from(element));
    }
    for (const rows of days.values()) this.sortTaskSvrData(rows);
    // Assigned once the new map is complete and sorted. Rows handed out earlier belong to the old
    // map from then on.
    this.sevenDaySvrDic = days;
    this.sevenDayGetProRewardArr = getProRewardArr;
  }

  /** The day that the screen opens on: the first with something to claim, else to do, else the latest. */
  get sevenDayInitDay(): number {
    if (!this.sevenDaySvrDic) return SEVEN_DAYS;
    const days = [...this.sevenDaySvrDic.keys()];
    const firstWith = (status: TaskStatus) => days.find((day) => this.checkDayHasReward(day, status));
    // If day 1 is all claimed, day 2 running and day 3 claimable, day 3 opens. The count stands
    // for the latest day, which holds while days run from 1 without a gap: days 1 to 4 give 4.
    return firstWith(TaskStatus.Claimable) ?? firstWith(TaskStatus.Running) ?? days.length;
  }

  SevenDayList(day: number): TaskSvrData[] | undefined {
    return this.sevenDaySvrDic?.get(day);
  }

  checkDayHasReward(day: number, status: TaskStatus): boolean {
    return this.SevenDayList(day)?.some((row) => row.status === status) ?? false;
  }

  sevenDayProRewardBeenGet(targetValue: number): boolean {
    return this.sevenDayGetProRewardArr.includes(targetValue);
  }

  // Order and badges

  /** Claimable, running, claimed; within each by the table's sort key. */
  sortTaskSvrData(rows: TaskSvrData[]): void {
    // A task that the table lacks gets key 0 and so comes before those with positive keys in its
    // status.
    const sortKey = ({ id }: TaskSvrData) => CJTable.Instance.Config_taskport_map.get(id)?.sortit ?? 0;
    rows.sort((a, b) => ArrayUtil.sortByStatus(a, b) || sortKey(a) - sortKey(b));
  }

  /** Sets one of the server's flags from what is known here. */
  CheckTaskRedPoint(type: TaskRedDot): void {
    RedPointUtil.followList(type, this.hasClaimable(type));
  }

  private hasClaimable(type: TaskRedDot): boolean {
    // The default covers a tab that has no list yet, which then has nothing to claim.
    const anyIn = (rows: readonly TaskSvrData[] = []) => rows.some(({ status }) => status === TaskStatus.Claimable);
    switch (type) {
      case RedDotType.dailyTask:
        return anyIn(this.dailyTaskSvrArr);
      case RedDotType.achieveTask:
        return anyIn(this.togSuccessSvrDic.get(FIRST_ACHIEVEMENT_TAB));
      case RedDotType.sevenDayTask:
        return anyIn([...(this.sevenDaySvrDic?.values() ?? [])].flat());
      case RedDotType.dailyprogress:
        return this.hasClaimableDailyBox();
    }
  }

  private hasClaimableDailyBox(): boolean {
    const { Bag, ProgressReward } = GameLogic.Modules;
    const boxes = ProgressReward.getProgressRewardArray(Function_ID.DailyTask_1010) ?? [];
    // The first box names the item whose count serves as the points for all boxes. Without boxes
    // the points are 0 and the result is false.
    const points = boxes[0] ? Bag.getCountByItem(boxes[0].target_prop) : 0;
    // With 60 points and boxes at 20, 40 and 100, of which 20 is claimed, the box at 40 lights the
    // badge.
    return boxes.some(({ target_value }) => target_value <= points && !this.taskProRewardBeenGet(target_value));
  }

  private sortListHolding(row: TaskSvrData, lists: ReadonlyMap<number, TaskSvrData[]> | undefined): void {
    // Looks for the row object itself, so a copy would find no list and leave the order unchanged.
    for (const rows of lists?.values() ?? []) if (rows.includes(row)) this.sortTaskSvrData(rows);
  }
}

function listUnder(lists: Map<number, TaskSvrData[]>, key: number): TaskSvrData[] {
  const rows = lists.get(key) ?? [];
  // The stored array is returned, so what a caller pushes lands in the map. Setting a key again
  // keeps its place, and the map stays in order of first appearance.
  lists.set(key, rows);
  return rows;
}
