/*
 * Loads the signed-in player's data with two start-up requests, spreads it over the modules that
 * need it, and then keeps it current. RequestUser must complete before the getters for the replies
 * and the water model are read, as those throw until then. Changes arrive as socket pushes, as
 * fresh data in __CatchUp__, or as answers to requests sent from here. They all follow the same
 * path: the held state is changed first and the event is emitted afterwards, so listeners that
 * read this manager find the new values.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { ItemAmount } from '@/config/ConfigUtil';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { Function_ID } from '@/core/unlock/Function_ID';
import { WaterModel } from '@/game/farm/WaterModel';
import { MoneyType } from '@/game/items/Money';
import { PropUtil } from '@/game/items/PropUtil';
import { GameCtrl } from '@/launcher/GameCtrl';
import type { Account } from '@/net/Account';
import type { ApiReply } from '@/net/ApiMap';
import { SDKThinkUtil } from '@/net/sdk/SDKThinkUtil';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { GameRequest } from './GameRequest';
import { ProfileModel } from './ProfileModel';
import { DECORATION_ROWS, type DecorationRow, EventTimeType, NO_TIME, ProfileType } from './ProfileType';
import { PurchaseModel } from './PurchaseModel';
import { type GameInitOtherReply, type GameInitReply, WaterSource } from './playerApi';
import { RoleInfoRequest } from './RoleInfoRequest';
import { ShowUserInfo_Data } from './ShowUserInfo_Data';
import { UserInfo } from './UserInfo';

/**
 * The currencies that __CatchUp__ compares before and after a correction; it pairs them with the
 * old counts by index.
 */
const CURRENCIES = [MoneyType.bonusMoney, MoneyType.freeMoney, MoneyType.water, MoneyType.exp];

/** The signed-in player: fetches the start-up data and hands it out, and keeps the record, profile and currencies. */
export class UserManager extends ModuleManagerBase {
  readonly userInfo = new UserInfo();
  readonly profileInfo = new ProfileModel();
  readonly purchase = new PurchaseModel();
  /** Shares the player's live record and profile; its VIP level stays that of the start. */
  readonly myselfBaseData = new ShowUserInfo_Data();
  /**
   * Set by req_Init and later by OnVipUpdate, always as an absolute level.
   */
  VipLevel = 0;
  private readonly gameRequest = new GameRequest();
  private readonly rolerequest = new RoleInfoRequest();
  /**
   * Both replies also mark their request as done: req_Init and req_InitOther return at once when
   * theirs is set.
   */
  private initReply: GameInitReply | undefined;
  private otherReply: GameInitOtherReply | undefined;
  private waterModel: WaterModel | undefined;
  /**
   * The player asked for last, against which ShowUserInfo checks late answers.
   */
  private wantedCard = 0;

  static get Instance(): UserManager {
    return UserManager.GetInstance();
  }

  static isMe(userId: number): boolean {
    return userId === UserManager.Instance.UserID;
  }

  get Account(): Account {
    return GameCtrl.Instance.account;
  }

  /**
   * Falls back to 0 while the account has no id, so isMe(0) holds during that time.
   */
  get UserID(): number {
    return this.Account.userId ?? 0;
  }

  /** The reply itself, for the modules that read their share later. Loading goes on only once it is here. */
  get initData(): GameInitReply {
    return arrived(this.initReply);
  }

  get initData_Other(): GameInitOtherReply {
    return arrived(this.otherReply);
  }

  get water(): WaterModel {
    return arrived(this.waterModel);
  }

  get progressRewards(): GameInitReply['progressReward'] {
    return this.initData.progressReward;
  }

  /**
   * The level and VIP pushes carry the new value itself, while the fighting push carries a
   * difference that is added.
   */
  override __OnEnterGame__(): void {
    const sockets = WssManager.Instance;
    sockets.onMsg(Wss_NotifyType.T2_LevelUpgrade, ({ msgData }) => this.OnLevelUpgrade(msgData.level), this);
    sockets.onMsg(
      Wss_NotifyType.T4_FightingUpdate,
      ({ msgData }) => this.OnFightingUpdate(msgData.FightingChange),
      this,
    );
    sockets.onMsg(Wss_NotifyType.T17_VipLevel, ({ msgData }) => this.OnVipUpdate(msgData.vipLevel), this);
  }

  /**
   * The water model exists only after req_Init has built it, hence the optional call.
   */
  override __SecondLoop__(): void {
    this.profileInfo.onSecondLoop();
    this.waterModel?.onSecondLoop();
  }

  /**
   * Brings a running game in line with fresh data. Level, fighting and currency counts are read
   * before anything is corrected, as the comparisons below need the old values, and the update
   * handlers run only for what differs.
   */
  override __CatchUp__(data: StartUpData): void {
    const { userInfo, vipLevel } = data;
    const { level, fighting } = this.userInfo;
    const held = CURRENCIES.map((id) => this.GetCountByItemId(id));
    this.initReply = data;
    this.otherReply = data;
    this.userInfo.correct(userInfo);
    this.profileInfo.catchUp(data);
    this.purchase.InitPurchase(data.purchaseFrequency);
    if (userInfo.level !== level) this.OnLevelUpgrade(userInfo.level);
    // OnFightingUpdate adds to the held value, so it needs the difference: 500 before and 620 in
    // the data gives 120.
    if (userInfo.fighting !== fighting) this.OnFightingUpdate(userInfo.fighting - fighting);
    if (vipLevel !== this.VipLevel) this.OnVipUpdate(vipLevel);
    // Must come after both the record and the profile are updated, since water is counted in the
    // profile and the other three currencies in the record.
    const changed = CURRENCIES.filter((id, index) => this.GetCountByItemId(id) !== held[index]);
    if (changed.length > 0) EventMgr.emit(EventID.USER_MONEY_UPDATE, { Params1: changed });
  }

  // Start-up

  /** Ends in exactly one of its callbacks, once both requests are over. A retry asks only for what is missing. */
  RequestUser(complete: () => void, fail: (reason: unknown) => void): void {
    // Waiting for both to settle means that no retry starts while one of them is still running. If
    // both fail, the reason passed on is that of req_Init, which comes first in the list.
    void Promise.allSettled([this.req_Init(), this.req_InitOther()]).then((outcomes) => {
      const failure = outcomes.find((outcome) => outcome.status === 'rejected');
      if (failure) fail(failure.reason);
      else complete();
    });
  }

  /**
   * Fetches the main reply and deals it out. The record and profile are filled first because the
   * later steps read from them.
   */
  private async req_Init(): Promise<void> {
    if (this.initReply) return;
    const reply = await this.gameRequest.RequestInit();
    const { Bag, Flowers, Bonus } = GameLogic.Modules;
    this.userInfo.setInfo(reply.userInfo);
    this.profileInfo.InitProfile(reply.profileInfo);
    this.profileInfo.InitEventTime(reply.eventTimes);
    this.VipLevel = reply.vipLevel;
    Bag.InitPropData(reply.bag, reply.timeBag);
    Flowers.InitFlowerData(reply.flowerUnlockList, reply.flowerVaseRewardList);
    Bonus.InitBonuses(reply.userBonuses);
    Bonus.InitBuffs(reply.buff);
    // Comes after InitProfile, as the water info is taken from the profile.
    this.waterModel = new WaterModel();
    this.waterModel.setProfileInfo(this.profileInfo.waterInfo);
    this.purchase.InitPurchase(reply.purchaseFrequency);
    // Decorations may have run out while the player was away.
    this.profileInfo.onSecondLoop();
    // These two are references, so later changes to the record and profile show here too; the VIP
    // level is a plain number and is copied.
    this.myselfBaseData.userInfo = this.userInfo;
    this.myselfBaseData.profileInfo = this.profileInfo;
    this.myselfBaseData.VIPLevel = this.VipLevel;
    SDKThinkUtil.UserLv_UserSet(this.userInfo.level);
    SDKThinkUtil.UserVipLv_UserSet(this.VipLevel);
    // Set last, so that an error in any step above leaves it empty and a retry fetches and deals
    // out everything again.
    this.initReply = reply;
  }

  private async req_InitOther(): Promise<void> {
    if (this.otherReply) return;
    const reply = await this.gameRequest.req_InitOther();
    GameLogic.Modules.AD.InitAllInfo(reply.advertising, reply.advertisingProgress);
    // As in req_Init, kept only once the module has taken its share.
    this.otherReply = reply;
  }

  // Currencies

  /** Nothing for an item that is no currency. */
  GetCountByItemId(itemId: number): number | undefined {
    // Water lives in the profile, the other currencies in the record.
    switch (itemId) {
      case MoneyType.bonusMoney:
        return this.userInfo.bonusMoney;
      case MoneyType.freeMoney:
        return this.userInfo.freeMoney;
      case MoneyType.water:
        return this.profileInfo.waterCount;
      case MoneyType.exp:
        return this.userInfo.exp;
      default:
        return undefined;
    }
  }

  GetMoneyCount(itemId: number): number | undefined {
    return this.GetCountByItemId(itemId);
  }

  /** Items that are no currency are passed over. */
  AddMoneyByPC_arr(items: readonly ItemAmount[]): void {
    const currencies = items.filter(({ itemId }) => PropUtil.CheckIsMoney(itemId));
    if (currencies.length === 0) return;
    for (const { itemId, count } of currencies) this.addCurrency(itemId, count);
    EventMgr.emit(EventID.USER_MONEY_UPDATE, { Params1: currencies.map(({ itemId }) => itemId) });
  }

  /**
   * Does no filtering, unlike AddMoneyByPC_arr, so the caller must pass a currency id.
   */
  AddOneMoney(itemId: number, count: number): void {
    this.addCurrency(itemId, count);
    EventMgr.emit(EventID.USER_MONEY_UPDATE, { Params1: [itemId] });
  }

  AddMoneyByItemId(itemId: number, count: number): void {
    this.AddOneMoney(itemId, count);
  }

  private addCurrency(itemId: number, count: number): void {
    // The water getter throws before start-up is over, so water can't be added earlier than that.
    if (itemId === MoneyType.water) this.water.addWaterCount(count);
    else this.userInfo.AddMoney(itemId, count);
  }

  // Pushes

  private OnLevelUpgrade(level: number): void {
    // Only whole levels from 1 up are taken; any other value is dropped without an event.
    if (!Number.isSafeInteger(level) || level < 1) return;
    this.userInfo.setLevel(level);
    SDKThinkUtil.UserLv_UserSet(level);
    EventMgr.emit(EventID.USER_LV_UPDATE, { Params1: level });
    EventMgr.emit(EventID.USER_INFO_UPDATE);
  }

  private OnFightingUpdate(delta: number): void {
    // Drops NaN and infinities, which would spoil the sum for good. A negative difference is
    // allowed.
    if (!Number.isFinite(delta)) return;
    this.userInfo.addFighting(delta);
    EventMgr.emit(EventID.USER_INFO_UPDATE);
    EventMgr.emit(EventID.USER_FIGHTING_CHANGED, { Params1: this.userInfo.changeInfo });
  }

  private OnVipUpdate(vipLevel: number): void {
    // Unlike the player's level, 0 is valid here.
    if (!Number.isSafeInteger(vipLevel) || vipLevel < 0) return;
    this.VipLevel = vipLevel;
    SDKThinkUtil.UserVipLv_UserSet(vipLevel);
    EventMgr.emit(EventID.USER_VIP_UPDATE);
  }

  // Profile

  /** Fetches a player's record and opens their card, unless another player has been asked for since. */
  ShowUserInfo(userId: number): void {
    this.wantedCard = userId;
    void this.rolerequest.send_RequestRoleInfo(userId).then((record) => {
      // After asking for player 7 and then 9, the answer for 7 finds 9 wanted and opens nothing. A
      // request that gives no record opens nothing either.
      if (record && this.wantedCard === userId)
        UIManager.Instance.Open(ViewType.UserInfoView, { params: new ShowUserInfo_Data(record) });
    });
  }

  send_ChangeUserName(name: string, complete?: () => void, isRookie = false): void {
    // Stores the name that the answer carries, not the one typed in, and updates the bag before
    // listeners and the caller are told.
    const onRenamed = (playerName: string, items: ItemAmount[]) => {
      this.profileInfo.SetProfile(ProfileType.UserName, playerName);
      GameLogic.Modules.Bag.UpdateItems_ByPC_arr(items);
      EventMgr.emit(EventID.USER_NAME_CHANGED);
      complete?.();
    };
    this.rolerequest.send_Request_ChangeName(name, isRookie, onRenamed);
  }

  send_ChangeUserSign(sign: string, complete?: () => void): void {
    this.rolerequest.send_ChangeUserSign(sign, (personalSignature) => {
      this.profileInfo.SetProfile(ProfileType.UserSignature, personalSignature);
      EventMgr.emit(EventID.USER_SIGN_CHANGED);
      complete?.();
    });
  }

  /** Each entry is a slot number, "#" and a flower id. */
  send_changeShowFlower(slots: string[]): void {
    this.rolerequest.send_Request_changeShowFlower(slots, () => EventMgr.emit(EventID.USER_SHOWFLOWER_CHANGED));
  }

  send_changeDecoration(type: number, itemId: number, complete?: (wornId: number) => void, fail?: () => void): void {
    // Works with the type and item that the answer names, not with those asked for.
    const onChanged = (changedType: number, wornId: number) => {
      // Widened to number keys because the type arrives as a plain number, which may have no row.
      const rows: Readonly<Record<number, DecorationRow>> = DECORATION_ROWS;
      const key = rows[changedType];
      // An item that isn't in the bag, or has no expiry there, is stored with NO_TIME.
      const expiry = GameLogic.Modules.Bag.GetItemDataByItemID(wornId)?.expireTime ?? NO_TIME;
      if (key) this.profileInfo.SetProfile(key, wornId, expiry);
      // Sent even for a type without a row; the profile is then unchanged and the event carries
      // None.
      EventMgr.emit(EventID.ROLE_EQUIP_CHANGED, { Params1: key ?? ProfileType.None });
      complete?.(wornId);
    };
    this.rolerequest.send_Request_changeDecoration(type, itemId, onChanged, fail);
  }

  /** Whether a feature is unlocked, and not closed for this player by the server. */
  isShowFunction(id: Function_ID): boolean {
    if (!GameLogic.Modules.Unlock.checkIsUnlock(id)) return false;
    // The closed features form one text of ids joined by "#": "12#30" closes 12 and 30. A piece
    // that is no number parses to NaN, which equals no id and so closes nothing.
    const closed = String(this.profileInfo.GetProfile(ProfileType.Function_close).info).split('#');
    return !closed.some((piece) => Number.parseInt(piece, 10) === id);
  }

  // Claims

  /** `index` is 1 or 2 for the first or second free claim of the day. */
  send_receiveWater(type: WaterSource, index = 0, complete?: () => void, fail?: () => void): void {
    // Counts the claim only once it has succeeded. A positive index takes precedence over the type
    // and is itself the counter's key, so index 2 adds one to counter 2.
    const onReceived = (items: ItemAmount[]) => {
      PropUtil.ShowRewardPanel_AddBag(items);
      if (index > 0) this.profileInfo.AddEventTime(index, 1);
      else if (type === WaterSource.Advert) this.profileInfo.AddEventTime(EventTimeType.ADWater, 1);
      else if (type === WaterSource.Diamonds) this.purchase.AddPurchase(Function_ID.BuyWaterCostBunus_1008, 1);
      complete?.();
    };
    // A purchase on its way may raise the price that the player has seen.
    const price = () => this.purchase.GetPurchase(Function_ID.BuyWaterCostBunus_1008)?.NextPurchaseCfg;
    // The price at the time of the call. isStillWanted reads it again when asked and answers false
    // if it has changed in between; for sources other than Diamonds it is always true.
    const shown = price();
    const isStillWanted = () => type !== WaterSource.Diamonds || price() === shown;
    this.gameRequest.send_receiveWater(type, index, onReceived, fail, isStillWanted);
  }

  req_GrowPathInit(): Promise<ApiReply<'growthRode.getReceivedReward'> | undefined> {
    return this.gameRequest.req_GrowPathInit();
  }

  req_GrowPathDraw(levels: number[], complete?: () => void): void {
    void this.gameRequest.req_GrowPathDraw(levels).then((reply) => {
      // Without a reply nothing is granted and complete is not called.
      if (!reply) return;
      PropUtil.ShowRewardPanel_AddBag(PropUtil.GetPropCount_ByString_Array(reply.deltaItems));
      complete?.();
    });
  }
}

/**
 * Narrows a field filled during start-up to a definite value, so that reading it too early fails
 * here and not somewhere further on.
 */
function arrived<T>(data: T | undefined): T {
  if (!data) throw new Error('The start-up data has not arrived yet');
  return data;
}
