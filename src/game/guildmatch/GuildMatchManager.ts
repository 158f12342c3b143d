/*
 * Keeps the client's copy of the competition and routes its requests. Replies are written into
 * matchData, selfTaskSvrData or the ranking arrays before the caller's callback runs, so a
 * callback can read the new state from here. Status, filters and badge tests are worked out from
 * those fields at the moment of asking, and until matchData is fetched the board counts as empty.
 * Socket notices leave the records alone and just announce a red dot. Handlers are attached on
 * entering a map and detached on quitting it.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_rank } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { ActivityData } from '@/game/activity/ActivityData';
import type { PublicClaim } from '@/game/items/ProgressRewardRequest';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { TaskSvrData_1 } from '@/game/mainui/task/Task_Model';
import { TaskStatus } from '@/game/mainui/task/taskApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { GuildMatch_svrMatchData } from './GuildMatch_svrMatchData';
import { BoardTaskStatus, type GuildMatch_svrMatchItemData } from './GuildMatch_svrMatchItemData';
import { GuildMatchRequest } from './GuildMatchRequest';
import {
  type BoardTaskRecord,
  type CompetitionReply,
  GUILD_MATCH_LV,
  type GuildPlaceRecord,
  isOpenToTier,
  type MemberPlaceRecord,
  type RewardKind,
  rankRewardId,
  specialBonus,
} from './guildmatchApi';
import { type GuildMatch_memberRankItemData, GuildMatch_svrGuildRankItemData } from './rankRows';

/**
 * What matchStatus answers. The calendar decides Announced and Settling; the join flags of
 * matchData decide the other three.
 */
export enum MatchStatus {
  Announced = 0,
  GuildIsOut = 1,
  /** The player may look, but neither compete nor claim. */
  JoinedLate = 2,
  Competing = 3,
  Settling = 4,
}

/** The star filter that lets every task through. */
export const ANY_GRADE = 0;

/**
 * In the order of the tiers, starting at COPPER, because getTxtByLv turns a tier into an index by
 * subtracting COPPER.
 */
const TIER_NAMES = ['青铜联赛', '白银联赛', '黄金联赛', '钻石联赛'];

/**
 * The numbers of matchData that takeFigures may overwrite from a reply.
 */
type Figure = 'rankNum' | 'score' | 'oddTaskCnt';

/** The guild competition: its records, its requests, and the tests behind its badges. */
export class GuildMatchManager extends ModuleManagerBase {
  /** Unset until the competition's screen has fetched it. */
  matchData: GuildMatch_svrMatchData | undefined;
  selfTaskSvrData: TaskSvrData_1 | undefined;
  guildRankArr: GuildMatch_svrGuildRankItemData[] = [];
  memberRankArr: GuildMatch_memberRankItemData[] = [];
  /**
   * The board tasks read their configuration from guildTask, and isSelfTaskOpen reads
   * guildSelfTask.
   */
  private readonly needConfigs = ['guildTask', 'guildSelfTask'] as const;
  private readonly request = new GuildMatchRequest();
  private _flushCost: PropCount_Model | null = null;

  static get Instance(): GuildMatchManager {
    return GuildMatchManager.GetInstance();
  }

  override __start_async_cb_(): Promise<void> {
    return this.protected_LoadConfigs(this.needConfigs);
  }

  override __OnEnterMap__(): void {
    const socket = WssManager.Instance;
    socket.onMsg(Wss_NotifyType.T21_GuildMatch_SelfTask, this.raiseMatchFlag, this);
    socket.onMsg(Wss_NotifyType.T22_GuildMatch_Progress, this.raiseMatchFlag, this);
    socket.onMsg(Wss_NotifyType.T24_GuildPlant, this.raiseGiftFlag, this);
    // The badges ask whether a competition is on, and load before the calendar that says so.
    EventMgr.on(EventID.ACTIVITY_TOTAL_INIT, this.checkBadges, this);
  }

  /**
   * Mirrors __OnEnterMap__ line by line, with the same handlers and the same `this`. A
   * subscription added there needs its removal here.
   */
  override __OnQuitMap__(): void {
    const socket = WssManager.Instance;
    socket.offMsg(Wss_NotifyType.T21_GuildMatch_SelfTask, this.raiseMatchFlag, this);
    socket.offMsg(Wss_NotifyType.T22_GuildMatch_Progress, this.raiseMatchFlag, this);
    socket.offMsg(Wss_NotifyType.T24_GuildPlant, this.raiseGiftFlag, this);
    EventMgr.off(EventID.ACTIVITY_TOTAL_INIT, this.checkBadges, this);
  }

  /** So that the old guild's score and tasks light no badge in the next. */
  forgetGuild(): void {
    this.matchData = undefined;
    this.selfTaskSvrData = undefined;
    this.memberRankArr = [];
  }

  // Status and settings

  get activityData(): ActivityData | undefined {
    return GameLogic.Modules.Activity.activeDataByUnlockId(Function_ID.Guild_match_1026);
  }

  /** None while no competition is announced, running or being settled. */
  get matchStatus(): MatchStatus | undefined {
    // The calendar is asked before matchData, so Announced and Settling hold even when the records
    // have not been fetched.
    const { activityData, matchData } = this;
    if (!activityData) return undefined;
    if (activityData.IsAdvanceTime) return MatchStatus.Announced;
    if (activityData.IsSettleTime) return MatchStatus.Settling;
    // Also the answer during a running competition for as long as matchData is unset.
    if (!matchData?.join) return MatchStatus.GuildIsOut;
    return matchData.memberJoinStatus ? MatchStatus.Competing : MatchStatus.JoinedLate;
  }

  /** Also when the take has run out, until the server sends that task again. */
  get ownIsTasking(): boolean {
    return this.board.some(({ isMe }) => isMe);
  }

  get flushCost(): PropCount_Model | null {
    const { Global } = GameLogic.Modules;
    // A parsed cost is kept for later reads, but a null result is not: the next read parses the
    // setting again.
    this._flushCost ??= PropUtil.GetPropCount_ByString(
      Global.getNeirong2ByIdKey(Global_Const.competition_flush_task_cost),
    );
    return this._flushCost;
  }

  /** The bonus of the special flowers, in ten-thousandths. */
  get specialRate(): number {
    return GameLogic.Modules.Global.getNeirong1ByIdKey(Global_Const.COMPETITION_HOT_FLOWER_RATE);
  }

  /** Rich text. */
  rateTxt(score: number): string {
    return `+<color=#53bb4b>${specialBonus(score, this.specialRate)}</color>`;
  }

  getTxtByLv(lv: GUILD_MATCH_LV): string {
    return localize(TIER_NAMES[lv - GUILD_MATCH_LV.COPPER] ?? '');
  }

  /**
   * The tier and the kind of reward together give one rank id, and the rows that share it form the
   * reward list. An id that no row carries gives an empty list.
   */
  rewardCfgArrByIndexAndLv(index: RewardKind, lv: GUILD_MATCH_LV): CJ_rank[] {
    const rankId = rankRewardId(index, lv);
    return CJTable.Instance.Config_rank_map.values().filter(({ rank_id }) => toInt(rank_id) === rankId);
  }

  sortType_taskArr(type: number): GuildMatch_svrMatchItemData[] {
    // ANY_GRADE hands out the taskList of matchData itself, not a copy, so a caller that sorts or
    // edits the result changes the board. Another grade gives a new array.
    return type === ANY_GRADE ? this.board : this.board.filter(({ grade }) => grade === type);
  }

  /** A task that opens with a tier is locked for as long as the guild's tier is unknown. */
  isSelfTaskOpen(id: number): boolean {
    const row = CJTable.Instance.Config_guildSelfTask_map.get(id);
    // An id without a configuration row counts as open.
    return !row || isOpenToTier(row, this.matchData?.matchLv ?? GUILD_MATCH_LV.NONE);
  }

  // What the badges ask

  GetSelfTaskDone(): boolean {
    // Claimable implies that the task is the player's own and its time has not run out. Since the
    // status is computed on reading, a finished task stops counting here once its limit passes,
    // without a new reply.
    return this.board.some(({ status }) => status === BoardTaskStatus.Claimable);
  }

  GetSelfTaskDoneByTaskID(taskId: number): boolean {
    // Also false when no task on the board has this taskId, because undefined differs from
    // Claimable.
    return this.board.find((task) => task.taskId === taskId)?.status === BoardTaskStatus.Claimable;
  }

  GetTaskProgressDone(): boolean {
    const boxes = GameLogic.Modules.ProgressReward.getPublicProgressRewardArray(Function_ID.Guild_match_1026) ?? [];
    return boxes.some(({ id }) => this.GetTaskProgressDoneByID(id));
  }

  GetTaskProgressDoneByID(id: number): boolean {
    if (!this.matchData) return false;
    const { score, rewardIds } = this.matchData;
    const box = CJTable.Instance.Config_public_progress_reward_map.get(id);
    // Reaching the target exactly is enough: with a target of 300, a score of 300 passes and 299
    // does not. Once the id is in rewardIds the box no longer counts.
    return box !== undefined && box.target_value <= score && !rewardIds.includes(id);
  }

  GetMatchTaskCanGetReward(): boolean {
    const tasks = this.selfTaskSvrData?.taskList ?? [];
    return tasks.some(({ id, status }) => status === TaskStatus.Claimable && this.isSelfTaskOpen(id));
  }

  // The overview and the board

  async reqMathInfo(): Promise<CompetitionReply | undefined> {
    // The red dot state is cleared after the reply has been parsed. A failed request leaves both
    // the old matchData and the red dot as they were.
    const reply = await this.request.reqMathInfo();
    if (!reply) return undefined;
    this.parseMatchInfo(reply);
    RedPointUtil.ChangeRedDotState(RedDotType.guildCompetition, 0);
    return reply;
  }

  parseMatchInfo(reply: CompetitionReply): void {
    // A new object replaces the old one together with its tasks, so task records that a screen
    // still holds may no longer belong to the board. That is why takeTask looks the position up
    // again.
    this.matchData = new GuildMatch_svrMatchData();
    this.matchData.parse(reply);
  }

  reqTaskByPos(pos: number, complete?: () => void): void {
    this.request.reqTaskByPos(pos, ({ taskList }) => {
      // No tapped record is passed, so a reply for a position that the board lacks is dropped.
      for (const record of taskList) this.takeTask(record);
      complete?.();
    });
  }

  reqAcceptTask(task: GuildMatch_svrMatchItemData, complete?: () => void): void {
    this.request.reqAcceptTask(task.pos, task.id, (reply) => {
      this.takeTask(reply.task, task);
      this.takeFigures(reply, 'oddTaskCnt');
      complete?.();
    });
  }

  /**
   * The order matters: the task and the figures are stored first, so that listeners of the score
   * event and the badge tests see the handed-in task and the new score instead of the old ones.
   */
  reqSubmitTask(task: GuildMatch_svrMatchItemData, complete?: () => void): void {
    this.request.reqSubmitTask(task.pos, task.id, (reply) => {
      this.takeTask(reply.task, task);
      PropUtil.showSvrReward_open(reply.deltaItems);
      this.takeFigures(reply, 'rankNum', 'score', 'oddTaskCnt');
      EventMgr.emit(EventID.GUILD_MATCH_GUILD_SCORE_CHANGE);
      this.checkBadges();
      complete?.();
    });
  }

  /**
   * The reply describes the task that now holds the position. It is parsed into the existing
   * record, so a view holding that record shows the new task on its next update.
   */
  reqRefreshTask(task: GuildMatch_svrMatchItemData, complete?: () => void): void {
    this.request.reqRefreshTask(task.pos, task.id, (reply) => {
      this.takeTask(reply.task, task);
      PropUtil.showSvrReward_open(reply.deltaItems);
      complete?.();
    });
  }

  reqGuildProReward(id: number, complete?: (claim: PublicClaim) => void): void {
    void GameLogic.Modules.ProgressReward.req_commonProgressReward(id, (claim) => {
      // The claimed box is noted locally before the badges are checked; otherwise
      // GetTaskProgressDoneByID would still find it claimable.
      this.matchData?.rewardIds.push(claim.pr);
      this.checkBadges();
      complete?.(claim);
    });
  }

  // Personal tasks

  /** Gives nothing after a failure. */
  async req_jingsaiTask(): Promise<TaskSvrData_1 | undefined> {
    const reply = await this.request.reqjingsaiTask();
    if (!reply) return undefined;
    this.selfTaskSvrData = new TaskSvrData_1(reply);
    return this.selfTaskSvrData;
  }

  /**
   * The callback form of req_jingsaiTask: both ask for the same list and replace selfTaskSvrData
   * with it.
   */
  reqSelfTask(complete?: () => void): void {
    this.request.reqSelfTask((reply) => {
      this.selfTaskSvrData = new TaskSvrData_1(reply);
      complete?.();
    });
  }

  reqSelfTaskReward(id: number, complete?: () => void): void {
    this.request.reqSelfTaskReward(id, ({ deltaItems }) => {
      // The claim goes into the local list before checkBadges, since GetMatchTaskCanGetReward
      // judges by that list.
      this.selfTaskSvrData?.getItemReward(id);
      PropUtil.showSvrReward_open(deltaItems);
      this.checkBadges();
      complete?.();
    });
  }

  // Rankings

  reqGuildRankInfo(complete?: () => void): void {
    this.request.reqGuildRankInfo(({ rankList }) => {
      this.parseGuildRank(rankList);
      complete?.();
    });
  }

  reqMemberRankInfo(complete?: () => void): void {
    this.request.reqMemberRankInfo(({ rankList }) => {
      this.parseMemberRankInfo(rankList);
      complete?.();
    });
  }

  /**
   * Rows stay in the order of the reply, unlike the member ranking, which is sorted here.
   */
  parseGuildRank(records: readonly GuildPlaceRecord[]): void {
    this.guildRankArr = records.map((record) => {
      const row = new GuildMatch_svrGuildRankItemData();
      row.parse(record);
      return row;
    });
  }

  /**
   * The map builds new rows from four fields, so the sort leaves the reply's own array untouched.
   * Ranks arriving as 3, 1, 2 end up as 1, 2, 3.
   */
  parseMemberRankInfo(records: readonly MemberPlaceRecord[]): void {
    this.memberRankArr = records
      .map(({ userId, rankNum, score, taskCnt }) => ({ userId, rankNum, score, taskCnt }))
      .sort((a, b) => a.rankNum - b.rankNum);
  }

  /** The competition's own badges, and the entrances that lead to them. */
  checkBadges(): void {
    RedPointUtil.Check([RedpointID.RD_Guild, RedpointID.RD_GuildMatch]);
  }

  private get board(): GuildMatch_svrMatchItemData[] {
    return this.matchData?.taskList ?? [];
  }

  /** The board may have been fetched anew since the tap, into other objects than the `tapped` one. */
  private takeTask(record: BoardTaskRecord, tapped?: GuildMatch_svrMatchItemData): void {
    // Matched by pos, because a refresh may put another id in the same position. The tapped record
    // is updated when the board lacks the position, and without either the record is dropped.
    (this.board.find(({ pos }) => pos === record.pos) ?? tapped)?.parse(record);
  }

  /** A figure that the reply lacks stays as it is. */
  private takeFigures(reply: Partial<Record<Figure, number>>, ...figures: readonly Figure[]): void {
    for (const figure of figures) {
      // NaN stands for a missing figure, so that a real 0 still gets through. A reply with score
      // 120 and no oddTaskCnt sets the score to 120 and keeps the old count.
      const value = Number(reply[figure] ?? Number.NaN);
      if (this.matchData && !Number.isNaN(value)) this.matchData[figure] = value;
    }
  }

  /**
   * Serves both the personal task notice and the progress notice. The content of the message is
   * not read; matchData changes when a screen next asks for it.
   */
  private raiseMatchFlag(): void {
    RedPointUtil.announce(RedDotType.guildCompetition);
  }

  private raiseGiftFlag(): void {
    RedPointUtil.announce(RedDotType.guildGift);
  }
}
