/*
 * Keeps the server's calendar of activities as a map of ActivityData, and passes calls on to the
 * objects that hold the records of orders, gifts, cards, draws, sign-in and teams. refreshCalendar
 * fills the map and announces it; the lookups filter that map anew on each call, so they follow
 * the clock and the unlocks without being told. On each second loop the held activities compare
 * their state with their last one and announce a change themselves. The helpers share one
 * ActivityRequest, and start-up data reaches two of them through the enter-game and catch-up
 * hooks.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_pay, CJ_pay_multiple_collection } from '@/config/CJ_ConfigFile';
import type { StartUpData } from '@/core/CatchUp';
import { PopupUtil } from '@/core/entry/PopupUtil';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UnlockType } from '@/core/unlock/UnlockType';
import { ActionID } from '@/game/guide/ActionID';
import { ActivityShopData } from '@/game/purchase/ActivityShopData';
import { FirstChargeGifts } from '@/game/purchase/FirstChargeGifts';
import { OrderFlow } from '@/game/purchase/OrderFlow';
import type { PayState } from '@/game/purchase/PayState';
import type { FirstChargeRecord } from '@/game/purchase/purchaseApi';
import { ZqCore } from '@/launcher/ZqCore';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { ActivityData } from './ActivityData';
import { ActivityRequest } from './ActivityRequest';
import type { ActivityShowType } from './activityApi';
import { FreeDraws } from './freeDraws/FreeDraws';
import type { RealFlowerWinners } from './realFlower/realFlowerApi';
import { DailySignIn } from './signIn/DailySignIn';
import { SoloTeam } from './soloTeam/SoloTeam';
import { TeamBuilding } from './teams/TeamBuilding';

/**
 * The screen that each feature opens. OpenUnlock silently passes over a feature that is absent, so
 * a new activity with a screen needs an entry here.
 */
const SCREENS: ReadonlyMap<number, ViewType> = new Map([
  [Function_ID.sevenDayTask_1018, ViewType.SevenDayTaskView],
  [Function_ID.FlowerWish_1041, ViewType.FlowerWishView],
  [Function_ID.FirstChargeGift_1042, ViewType.FirstChargeGiftView],
  [Function_ID.GrowPath_1044, ViewType.GrowPathView],
  [Function_ID.VIP_1048, ViewType.VIPView],
  [Function_ID.CrazyGacha_1050, ViewType.ActivityCrazyGachaView],
  [Function_ID.WinRealFlower_1051, ViewType.ActivityWinRealFlowerView],
  [Function_ID.SoloTeam_2101, ViewType.SoloTeamView],
  [Function_ID.MultipleTeam_2102, ViewType.MultipleTeamView],
]);

/** The calendar of activities, fetched at each map entry, and the way to the records of the single activities. */
export class ActivityManager extends ModuleManagerBase {
  /**
   * Must stay above the fields that take it: class fields are initialised in the order they are
   * written, so a helper built earlier would be given undefined.
   */
  private readonly _req = new ActivityRequest();
  private hasTables = false;
  /** The text of the calendar that is held. */
  private calendar = '';
  /** By id, in the server's order. */
  private readonly _activityMap = new Map<number, ActivityData>();
  private readonly orders = new OrderFlow(this._req);
  private readonly firstCharge = new FirstChargeGifts(this._req);
  readonly ActivityShopDt = new ActivityShopData(this._req);
  readonly freeDraws = new FreeDraws(this._req);
  readonly signIn = new DailySignIn(this._req);
  readonly soloTeam = new SoloTeam(this._req);
  readonly teams = new TeamBuilding(this._req);

  static get Instance(): ActivityManager {
    return ActivityManager.GetInstance();
  }

  override async __start_async_cb_(): Promise<void> {
    await this.loadTables(
      'activity',
      'privilege_card',
      'pay',
      'stick',
      'pay_multiple_collection',
      'draw',
      'solo_score_event',
    );
    // Stands after the await, so the shop is rebuilt from loaded tables, and at each load rather
    // than just the first.
    this.ActivityShopDt.rebuild();
    // Read before the flag is set: only the first load can find a calendar that was announced
    // without its tables. If the map is still empty then, refreshCalendar makes the announcement
    // when the reply arrives.
    const isFirstLoad = !this.hasTables;
    this.hasTables = true;
    // On a slow network the calendar may come before the tables that name its activities.
    if (isFirstLoad && this._activityMap.size > 0) EventMgr.emit(EventID.ACTIVITY_TOTAL_INIT);
  }

  override __OnEnterGame__(): void {
    const { crazySendInit, paymentLimit } = GameLogic.Modules.User.initData_Other;
    this.freeDraws.init(crazySendInit);
    this.orders.giftLimitDataList = paymentLimit;
  }

  /**
   * Sets the same two records as entering the game, but from the data it is handed instead of the
   * user module. A value added to one of the two hooks has to be added to the other to stay
   * current in both cases.
   */
  override __CatchUp__({ crazySendInit, paymentLimit }: StartUpData): void {
    this.freeDraws.init(crazySendInit);
    this.orders.giftLimitDataList = paymentLimit;
  }

  override __OnEnterMap__(): void {
    const { teams } = this;
    WssManager.Instance.onMsg(
      Wss_NotifyType.T16_AddTeamScore,
      ({ msgData }) => teams.OnRefreshTeamScore_EventCallBack(msgData),
      this,
    );
    EventMgr.on(EventID.MAIN_TASK_CHANGE, this.onMainTaskChange, this);
    // A repeating activity gets its next windows at midnight.
    EventMgr.on(EventID.RENEW_ANSWERS, this.refreshCalendar, this);
  }

  override __OnQuitMap__(): void {
    // These are the same pairs of method and target that __OnEnterMap__ puts on, so the two places
    // have to be changed together.
    EventMgr.off(EventID.MAIN_TASK_CHANGE, this.onMainTaskChange, this);
    EventMgr.off(EventID.RENEW_ANSWERS, this.refreshCalendar, this);
  }

  override __SecondLoop__(): void {
    // An activity that has passed stays silent for good, even if the server gives it new windows.
    // Those take effect through the new ActivityData that refreshCalendar builds.
    for (const activity of this._activityMap.values()) activity.SecondLoop();
  }

  req_all_activity(): Promise<void> {
    // The text is emptied along with the map: if it were kept, an equal reply would count as no
    // change and leave the map empty. Until the reply comes the lookups find nothing, and after a
    // failed call they go on finding nothing.
    this._activityMap.clear();
    this.calendar = '';
    return this.refreshCalendar();
  }

  /** The present calendar serves until the new one has come, and goes on serving if it never does. */
  async refreshCalendar(): Promise<void> {
    const reply = await this._req.req_time();
    // The whole list is compared as text, so a mere change of order counts as a new calendar too.
    // Without a reply this is undefined, and the next test leaves the held map alone.
    const calendar = JSON.stringify(reply?.times);
    // Icon columns that are filled anew fold up.
    if (!reply || calendar === this.calendar) return;
    this.calendar = calendar;
    // No await stands between here and the event, so its listeners find the full map. The new
    // objects take their present state as their last one, so a change that falls between old and
    // new objects is covered by ACTIVITY_TOTAL_INIT and not by ACTIVITY_STATE_CHANGE.
    this._activityMap.clear();
    for (const activity of reply.times.map((record) => new ActivityData(record))) {
      // The first record with an id wins. Of two records with id 7 the second is dropped; a plain
      // set would keep the first one's place in the order but take the second one's windows.
      if (!this._activityMap.has(activity.id)) this._activityMap.set(activity.id, activity);
    }
    EventMgr.emit(EventID.ACTIVITY_TOTAL_INIT);
    RedPointUtil.Check(RedpointID.RD_Activity);
  }

  /**
   * An activity counts when it has a config row, its feature is unlocked and the clock is inside
   * its advance, during or settle window. One without a row is left out.
   */
  getAllActiveDatas(): ActivityData[] {
    return [...this._activityMap.values()].filter(({ IsActive }) => IsActive);
  }

  getActiveDatasbyShowType(showType: ActivityShowType): ActivityData[] {
    return this.getAllActiveDatas().filter((activity) => activity.isIncludeShowType(showType));
  }

  /** The feature's activity, even if it is locked or outside its windows. */
  GetActivityData(feature: Function_ID): ActivityData | undefined {
    return [...this._activityMap.values()].find(({ unlockId }) => unlockId === feature);
  }

  /**
   * Differs from GetActivityData when a feature has several activities: if the first has passed
   * and the second is running, this finds the second, while GetActivityData gives the first.
   */
  activeDataByUnlockId(feature: number): ActivityData | undefined {
    return this.getAllActiveDatas().find(({ unlockId }) => unlockId === feature);
  }

  /** The seconds until the running window ends: negative after it, and 0 without such an activity. */
  GetActivityTime(feature: Function_ID): number {
    const activity = this.GetActivityData(feature);
    // Measured to the end of the `during` window. With that end at 1000, a clock at 940 gives 60
    // and one at 1010 gives -10, even if the settle window is still open.
    return activity ? activity.during[1] - ZqCore.now : 0;
  }

  /**
   * Whether the activity is active is not asked here, so a caller that wants only running ones
   * takes them from getAllActiveDatas.
   */
  Open(activity: ActivityData, weakGuide = false): void {
    this.OpenUnlock(activity.unlockId, activity.featureConfig, weakGuide);
  }

  /** A feature without a screen of its own opens nothing. */
  OpenUnlock(unlockId: number, featureConfig = 0, weakGuide = false): void {
    const screen = SCREENS.get(unlockId);
    if (screen) UIManager.Instance.Open<ViewType>(screen, { params: featureConfig, weakGuide });
  }

  // The order flow

  GetGiftLimit(payId: number): number {
    return this.orders.countOf(payId);
  }

  SetGiftLimit(payId: number): void {
    this.orders.countPurchase(payId);
  }

  /**
   * The promise is dropped, as in the next two methods, so a caller has nothing to await and can
   * follow up only through `done`.
   */
  req_Recharge_FreeGiftDraw(payId: number, done?: () => void): void {
    void this.orders.claimFree(payId, done);
  }

  req_RechargeCreate(payId: number, product: CJ_pay, done?: () => void): void {
    void this.orders.buy(payId, product, done);
  }

  RefreshPaymentOrder(orderId: string, payId: number, done?: () => void): void {
    void this.orders.confirm(orderId, payId, done);
  }

  // The recharge shop and its cards

  /** The feature whose tab the last jump asked for, or 0. */
  get ActivityShopTabID(): number {
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_ChargeVIew)?.Params1 ?? 0;
  }

  /** Gives nothing after a failure. */
  async req_Game_FirstDoubleInit(): Promise<number[] | undefined> {
    const reply = await this._req.req_Game_FirstDouble();
    // Keeps two cases apart: undefined means that there was no reply, while a reply without the
    // field becomes an empty list.
    return reply && (reply.firstDouble ?? []);
  }

  req_ActivityShop_BonusCardInit(): ReturnType<ActivityShopData['load']> {
    return this.ActivityShopDt.load();
  }

  req_ActivityShop_BonusCardReward(cardId: number, done: () => void): void {
    void this.ActivityShopDt.claim(cardId, done);
  }

  CheckBonusCard(): void {
    this.ActivityShopDt.checkBadge();
  }

  GetBonusCardProgressState(target: number): boolean {
    return this.ActivityShopDt.bonusCardReward.includes(target);
  }

  // The first-charge gift

  get FirstChargeList(): readonly FirstChargeRecord[] {
    return this.firstCharge.firstChargeList;
  }

  GetFitstChargeState(payId: number, dayIndex: number): PayState {
    return this.firstCharge.stateOf(payId, dayIndex);
  }

  SetFirshChargeGiftData(payId: number): void {
    this.firstCharge.noteBought(payId);
  }

  req_FirstChargeGift_Init(done: () => void, failed?: () => void): void {
    void this.firstCharge.load(done, failed);
  }

  req_FirstChargeGift_DrawReward(day: CJ_pay_multiple_collection, done: () => void): void {
    void this.firstCharge.claim(day, done);
  }

  // The draws and the real-flower event

  req_WinRealFlowerInit(): Promise<RealFlowerWinners | undefined> {
    return this._req.req_WinRealFlowerInit();
  }

  private onMainTaskChange({ Params1 }: { readonly Params1: number }): void {
    this.checkFlowerWishIsUnlock(Params1);
  }

  /** The task that opens the draws is followed by the pop-up of the limited pool. */
  private checkFlowerWishIsUnlock(claimedTaskId: number): void {
    const row = GameLogic.Modules.Unlock.getUnlockConfig(Function_ID.FlowerWish_1041);
    // The number is compared with a task id only when the unlock is of the main-task kind. If the
    // row names task 30, claiming 30 brings the pop-up and claiming 31 does not; without a row
    // nothing happens.
    if (row?.unlock_type === UnlockType.MainTask && row.number === claimedTaskId) PopupUtil.Pop_LimitCardFaceView();
  }
}
