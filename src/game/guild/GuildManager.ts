/*
 * Holds the guild's last known donations, gifts, flower houses and black market, and answers from
 * them what the badges ask. A request method awaits the inherited `req`, stores what it keeps of
 * the reply, either here or in `guildData`, and then runs `done`; if the awaited call rejects,
 * none of that happens. The badge tests ask the server nothing, so those on fetched data answer
 * false until it is there. `forgetGuild` and `__CatchUp__` drop this data, so code that resumes
 * after an await has to expect it gone.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { SECONDS_PER_DAY } from '@/base/time';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { BLACK_MARKET_TYPES } from '@/core/redpoint/redDotTypes';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import type { BlackMarketUserInfo } from '@/game/guildeco/BlackMarketUserInfo';
import type { GuildGiftReqInfo } from '@/game/guildeco/GuildGiftReqInfo';
import { type FlowerHouseData, type FlowerHousePlantInfo, plantRewardOf } from '@/game/guildeco/GuildPlant';
import {
  type BlackMarketState,
  GIFT_PACKAGES,
  type GiftPackage,
  type GiftSenderRecord,
  type HouseOpenType,
  type HouseRecord,
  HouseState,
  SETTLEMENT_PERIOD,
} from '@/game/guildeco/guildecoApi';
import { ProgressRewardManager } from '@/game/items/ProgressRewardManager';
import type { PublicClaim } from '@/game/items/ProgressRewardRequest';
import { PropUtil } from '@/game/items/PropUtil';
import { BonusID } from '@/game/player/BonusID';
import { BonusManager } from '@/game/player/BonusManager';
import type { PlayerRecord } from '@/game/player/playerApi';
import { ZqCore } from '@/launcher/ZqCore';
import type { ApiReply } from '@/net/ApiMap';
import { ViewType } from '@/ui/ViewType';
import { type Done, GuildMembership } from './GuildMembership';
import type { OnFail } from './GuildRequest';

/**
 * With 12 houses, `GetFlowerHouseMap` makes pages 1, 2 and 3 with 5, 5 and 2 houses.
 */
const HOUSES_PER_PAGE = 5;

/**
 * `forgetGuild` sets these to 0. A new guild badge whose mark must not outlive the membership has
 * to be added here.
 */
const GUILD_RED_DOTS = [
  RedDotType.guildApply,
  RedDotType.guildDonate,
  RedDotType.guildGift,
  RedDotType.guildPlant,
  RedDotType.guildBargain,
  RedDotType.guildCompetition,
];

/** The player's guild: to its membership this adds its economy, and the tests behind its badges. */
export class GuildManager extends GuildMembership {
  /** Rare gifts opened today. */
  GiftDrawCnt = 0;
  /**
   * Undefined until `req_gift` succeeds and again once it is dropped; the gift tests then find
   * nothing to open.
   */
  GuildGiftInfo: GuildGiftReqInfo | undefined;
  /** The flower houses by page, from 1. */
  readonly allPlantHouse = new Map<number, FlowerHouseData[]>();
  /**
   * Undefined means not fetched, which is not the same as "has not bargained": both
   * `isMeCanBargain` and `isAllBargainNoBuy` answer false then.
   */
  BlackMarketInfo: (BlackMarketState & { readonly isOpen: true }) | undefined;
  /** The members who have bargained. */
  BlackMarketUserInfoList: BlackMarketUserInfo[] = [];

  static get Instance(): GuildManager {
    return GuildManager.GetInstance();
  }

  /**
   * Lookups such as `houseOf` and `GuildInfo.currentLvCfg` read their tables synchronously and get
   * undefined for a row that is not there.
   */
  override __start_async_cb_(): Promise<void> {
    return this.loadTables(
      'guild_donate',
      'guild_flag',
      'guild_gift_gradient',
      'guild_gift',
      'guild_lv',
      'guild_member_power',
      'flower_house',
    );
  }

  // Donations

  async req_GuildDonateInfo(done?: Done, onFail?: OnFail): Promise<void> {
    const { donate, donateLimit, donateRewardIds, guildDonate, exp, gold } = await this.req.req_donateInfo(onFail);
    // Read after the await, since the player may have left meanwhile. The reply is then stored
    // nowhere, but `done` still runs.
    const data = this.guildData;
    if (data) {
      data.donateInfo = { donate, donateLimit };
      data.donateRewardIds = donateRewardIds ?? data.donateRewardIds;
      data.guildDonate = guildDonate;
      // `changeGuild` copies even undefined fields, so values the reply lacks are filled from the
      // old ones. A 0 from the server is kept.
      this.changeGuild({ exp: exp ?? data.guild.exp, gold: gold ?? data.guild.gold });
    }
    RedPointUtil.ChangeRedDotState(RedDotType.guildDonate, 0);
    EventMgr.emit(EventID.GUILD_MONEY_UPDATE);
    done?.();
  }

  /**
   * Applies the reply at once, then fetches the whole donation state without waiting for it.
   * `GUILD_DONATE_PROGRESS_UPDATE` therefore comes once before `done` and again when the second
   * answer arrives.
   */
  async req_donate(id: number, done?: Done): Promise<void> {
    const { guildDonate, donateId, cnt, donateLimit, deltaItems } = await this.req.req_donate(id);
    const data = this.guildData;
    // Finds nothing if the donation info has not been fetched; the new count is then left to the
    // fetch below.
    const entry = data?.donateInfo?.donate.find((donation) => donation.id === donateId);
    if (entry) entry.cnt = cnt;
    if (data) data.guildDonate = guildDonate;
    if (data?.donateInfo) data.donateInfo.donateLimit = donateLimit;
    GameLogic.Modules.Bag.UpdateItems_ByPC_arr(PropUtil.MergePropItemArray(deltaItems));
    EventMgr.emit(EventID.GUILD_DONATE_PROGRESS_UPDATE);
    done?.();
    // Only the server knows what the day's cap has let through, and what others have given meanwhile.
    void this.req_GuildDonateInfo(() => EventMgr.emit(EventID.GUILD_DONATE_PROGRESS_UPDATE));
  }

  /** Claims a donation box by its row's id. */
  req_PublicProgressReward(key: number, complete?: Done<PublicClaim>): Promise<void> {
    return ProgressRewardManager.Instance.req_commonProgressReward(key, (claim) => {
      // The claim carries the whole list, which replaces the old one. `hasDailyRewardBoxCanGet`
      // reads it, so this must come before the badges are checked.
      if (this.guildData) this.guildData.donateRewardIds = claim.rewardIds;
      this.CheckGuildRedPointState();
      complete?.(claim);
    });
  }

  /** Whether the donation box with this `target_value` has been claimed. */
  getPublicProgressRewardStatu(targetValue: number): boolean {
    // Without guild data no box counts as claimed, which is why `hasDailyRewardBoxCanGet` tests
    // for the data first.
    return this.guildData?.donateRewardIds.includes(targetValue) ?? false;
  }

  // Gifts

  get HasGiftDraw(): boolean {
    // One allowance serves every gift package. With a limit of 20, a count of 19 still allows a
    // draw and 20 does not.
    return this.GiftDrawCnt < BonusManager.Instance.GetBonusTotalValue(BonusID.B9_RareGiftLimit);
  }

  async req_gift(done?: Done<GuildGiftReqInfo>, onFail?: OnFail): Promise<void> {
    const gifts = await this.req.req_gift(onFail);
    this.GiftDrawCnt = gifts.rareNum;
    this.GuildGiftInfo = gifts;
    RedPointUtil.ChangeRedDotState(RedDotType.guildGift, 0);
    done?.(gifts);
  }

  async req_getGiftInfo(giftIds: readonly number[], done: Done<GiftSenderRecord[]>): Promise<void> {
    done(await this.req.req_getGiftInfo(giftIds));
  }

  /** `done` gets the number of members who have opened the gift. */
  async req_Guild_draw(giftId: number, done?: Done<number>): Promise<void> {
    const result = await this.req.req_Guild_draw(giftId);
    this.guild?.setGiftScore(result.g);
    // A count of 0 or a missing one leaves the old value. Going back to 0 is left to `req_gift`
    // and `forgetGuild`.
    if (result.r) this.GiftDrawCnt = result.r;
    // Runs before the badge check, so that a gift which the caller marks as drawn in `done` is no
    // longer counted by it.
    done?.(result.d);
    this.CheckGuildRedPointState();
    PropUtil.ShowRewardPanel_AddBag(result.items);
    EventMgr.emit(EventID.GUILD_GIFT_SCORE_UPDATE, { Params1: result });
  }

  async req_GuildBatchDraw(done?: Done): Promise<void> {
    const { deltaItems, giftScore } = await this.req.req_Guild_BatchDraw();
    // A missing or zero score leaves the stored one. The gift list and `GiftDrawCnt` are not
    // changed here.
    if (giftScore) this.guild?.setGiftScore(giftScore);
    PropUtil.ShowRewardPanel_AddBag(PropUtil.MergePropItemArray(deltaItems));
    done?.();
  }

  /** `done` gets the number of score boxes claimed. */
  async req_drawGradient(done?: Done<number>): Promise<void> {
    const { deltaItems, gradientCnt } = await this.req.req_drawGradient();
    PropUtil.ShowRewardPanel_AddBag(PropUtil.MergePropItemArray(deltaItems));
    done?.(gradientCnt);
  }

  // Flower houses

  async req_flowerHouseList(done: Done<ApiReply<'guild.flowerHouseList'>>, onFail?: OnFail): Promise<void> {
    done(await this.req.req_flowerHouseList(onFail));
  }

  /**
   * Refills the one map in place, so whoever holds `allPlantHouse` sees the new pages. It is
   * cleared only once the reply has come; a failed request leaves the old pages.
   */
  GetFlowerHouseMap(done?: Done<Map<number, FlowerHouseData[]>>, onFail?: OnFail): Promise<void> {
    return this.req_flowerHouseList(({ flowerHouseList }) => {
      const houses = flowerHouseList.map(houseOf);
      this.allPlantHouse.clear();
      // `splice` takes the houses off the front, so the loop ends when none are left. An empty
      // list makes no page at all.
      for (let page = 1; houses.length > 0; page++) this.allPlantHouse.set(page, houses.splice(0, HOUSES_PER_PAGE));
      RedPointUtil.ChangeRedDotState(RedDotType.guildPlant, 0);
      done?.(this.allPlantHouse);
    }, onFail);
  }

  async req_flowerHouse(houseId: number): Promise<void> {
    this.announceHouse((await this.req.req_flowerHouse(houseId)).houseData);
  }

  async req_flowerHouseOpen(houseId: number, openType: HouseOpenType, done?: Done<FlowerHouseData>): Promise<void> {
    const { deltaItems = [], flowerHouse } = await this.req.req_flowerHouseOpen(houseId, openType);
    // The items are added to the bag without a reward panel; a reply without items shows a
    // floating tip instead.
    if (deltaItems.length > 0) GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
    else TipsUtil.ShowFloat(tlan('guild_planting_open_tip'));
    const house = this.announceHouse(flowerHouse);
    done?.(house);
  }

  async req_flowerHouseInfo(houseId: number, done: Done<FlowerHousePlantInfo>, onFail?: OnFail): Promise<void> {
    done(await this.req.req_flowerHouseInfo(houseId, onFail));
  }

  async req_flowerHousePlant(houseId: number, slots: string, onFail?: OnFail): Promise<void> {
    const result = await this.req.req_flowerHousePlant(houseId, slots, onFail);
    // `houses` is a new array, but its elements are the objects in `allPlantHouse`, so this write
    // reaches the pages. It has to precede the check, because `GetPlantHouseState` looks for
    // running houses without `isPlant`.
    for (const house of this.houses) if (house.id === houseId) house.isPlant = true;
    this.CheckGuildRedPointState();
    EventMgr.emit(EventID.GUILD_PLANTHOUSE_ALLPLANTPOS_UPDATE, { Params1: result });
  }

  async req_flowerHousePlantReward(houseId: number, done?: Done): Promise<void> {
    const { deltaItems = [] } = await this.req.req_flowerHousePlantReward(houseId);
    // An empty reward opens no panel, but `done` runs all the same.
    if (deltaItems.length > 0) PropUtil.ShowRewardPanel_AddBag(deltaItems);
    done?.();
  }

  async req_flowerHouseReward(houseId: number): Promise<void> {
    const { deltaItems, houseData } = await this.req.req_flowerHouseReward(houseId);
    PropUtil.ShowRewardPanel_AddBag(deltaItems);
    this.announceHouse(houseData);
  }

  async req_otherUserPlantInfo(userIds: readonly number[], done: Done<PlayerRecord[]>): Promise<void> {
    done(await this.req.req_otherUserPlantInfo(userIds));
  }

  /** For a house that came by itself, which is never a locked one: there a status of 0 means running. */
  GetFlowerHouse(record: HouseRecord): FlowerHouseData {
    // `||` catches both a missing status, which `houseOf` would read as locked, and 0. Any other
    // status passes unchanged.
    return { ...houseOf(record), state: record.status || HouseState.Running };
  }

  /**
   * Settling is derived from the period of the reward and overrides the stored state. Code that
   * reads `state` directly does not see it.
   */
  GetHouseState({ reward, state }: FlowerHouseData): HouseState {
    return reward?.period === SETTLEMENT_PERIOD ? HouseState.Settling : state;
  }

  // The black market

  /** Null after a failure. */
  async req_blackMarketInfo(): Promise<ApiReply<'guild.kanInfo'> | null> {
    const reply = await this.req.req_blackMarketInfo();
    // After a failure the previous `BlackMarketInfo` stays and the red dots are not touched.
    if (!reply) return null;
    const { haveKan, kanPrice, haveBuy, kanCnt, guildLevel } = reply;
    this.BlackMarketInfo = { isOpen: true, haveKan, kanPrice, haveBuy, kanCnt, guildLevel };
    for (const type of BLACK_MARKET_TYPES) RedPointUtil.ChangeRedDotState(type, 0);
    return reply;
  }

  /**
   * Hands the reply to the caller and leaves `BlackMarketInfo`, which `isMeCanBargain` reads, as
   * it was.
   */
  async req_blackMarketKan(done: Done<ApiReply<'guild.kan'>>): Promise<void> {
    done(await this.req.req_blackMarketKan());
  }

  async req_blackMaretBuy(done?: Done<ApiReply<'guild.kanBuy'>>): Promise<void> {
    const reply = await this.req.req_blackMarketBuy();
    PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
    done?.(reply);
  }

  /**
   * Each page replaces the stored list instead of adding to it, so a caller that shows several
   * pages has to gather them itself.
   */
  async req_blackMaretKanList(page: number, done?: Done<BlackMarketUserInfo[]>, onFail?: OnFail): Promise<void> {
    this.BlackMarketUserInfoList = await this.req.req_blackMarketKanList(page, onFail);
    done?.(this.BlackMarketUserInfoList);
  }

  /**
   * Unlike the list above, this one is not stored.
   */
  async req_blackMaretNotKanList(page: number, done: Done<BlackMarketUserInfo[]>, onFail?: OnFail): Promise<void> {
    done(await this.req.req_blackMarketNotKanList(page, onFail));
  }

  // What the badges ask

  /** Has every guild badge look again, so that none stays lit for what has just been dealt with. */
  CheckGuildRedPointState(): void {
    RedPointUtil.Check(RedpointID.RD_Guild);
  }

  /** Whether a running house has none of the player's flowers yet. */
  GetPlantHouseState(): boolean {
    return this.houses.some(({ state, isPlant }) => state === HouseState.Running && !isPlant);
  }

  /** Only the server knows. */
  hasPlantReward(): boolean {
    return false;
  }

  isMeCanBargain(): boolean {
    return this.BlackMarketInfo !== undefined && !this.BlackMarketInfo.haveKan;
  }

  isAllBargainNoBuy(): boolean {
    return this.BlackMarketInfo !== undefined && !this.BlackMarketInfo.haveBuy;
  }

  isBargainPrice0NoBuy(): boolean {
    return this.isAllBargainNoBuy();
  }

  /**
   * Applicants who have been answered may stay on the list, so its length alone would not do.
   */
  isGuildApplyListHas(): boolean {
    return this.ApplyList.some(({ isPending }) => isPending);
  }

  /**
   * With 500 donated, boxes at 200, 500 and 800 and only the first claimed, the box at 500 makes
   * this true: reaching the target exactly is enough.
   */
  hasDailyRewardBoxCanGet(): boolean {
    if (!this.guildData) return false;
    const { guildDonate } = this.guildData;
    const boxes = ProgressRewardManager.Instance.getPublicProgressRewardArray(Function_ID.Guild_donate_1021) ?? [];
    return boxes.some(
      ({ target_value }) => target_value <= guildDonate && !this.getPublicProgressRewardStatu(target_value),
    );
  }

  hasGuildGiftCanGet(): boolean {
    return GIFT_PACKAGES.some((giftPackage) => this.hasGuildGiftCanGetbyType(giftPackage));
  }

  /**
   * A gift counts while it is undrawn and has time left. Once the day's allowance is spent the
   * answer is false, however many gifts wait.
   */
  hasGuildGiftCanGetbyType(giftPackage: GiftPackage): boolean {
    const gifts = this.GuildGiftInfo?.GetPackgeGiftList(giftPackage) ?? [];
    return this.HasGiftDraw && gifts.some(({ id_msg, lastTime }) => !id_msg.draw && lastTime > 0);
  }

  /** Whether the competition runs and the player has not looked at its special flowers for a day. */
  isMatchTodayActive(): boolean {
    if (!GameLogic.Modules.guildMatchManager.activityData) return false;
    // A rolling span, not a calendar day: 86,399 seconds after the saved time this is false, at
    // 86,400 it is true. The saved time must be in seconds, like the clock.
    return ZqCore.now - ZqLocalSave.GetNumber(ZqLocalSaveKey.GuildMatchOpenTime) >= SECONDS_PER_DAY;
  }

  isMatchMissionHasReward(): boolean {
    return GameLogic.Modules.guildMatchManager.GetSelfTaskDone();
  }

  hasMatchProgressReward(): boolean {
    return GameLogic.Modules.guildMatchManager.GetTaskProgressDone();
  }

  hasMatchMissionCanGet(): boolean {
    return GameLogic.Modules.guildMatchManager.GetMatchTaskCanGetReward();
  }

  /**
   * Runs on leaving and on changing guilds. Any new field that belongs to one guild must be reset
   * here, or the next guild would inherit it.
   */
  protected override forgetGuild(): void {
    super.forgetGuild();
    this.GiftDrawCnt = 0;
    this.GuildGiftInfo = undefined;
    this.allPlantHouse.clear();
    this.BlackMarketInfo = undefined;
    this.BlackMarketUserInfoList = [];
    GameLogic.Modules.guildMatchManager.forgetGuild();
    for (const type of GUILD_RED_DOTS) RedPointUtil.ChangeRedDotState(type, 0);
  }

  /** What no open screen will ask for is forgotten, as after a reload: the server's flags are fresh, and serve again. */
  override __CatchUp__(data: StartUpData): void {
    const { UI, guildMatchManager } = GameLogic.Modules;
    // Comes first because it may find that the guild has changed and forget everything. If the
    // guild is the same, the lines below drop only part, and data behind an open screen stays.
    super.__CatchUp__(data);
    this.allPlantHouse.clear();
    this.BlackMarketInfo = undefined;
    if (!UI.checkIsOpened(ViewType.GuildApplyListView)) this.ApplyList = [];
    if (!UI.checkIsOpened(ViewType.GuildGiftView)) this.GuildGiftInfo = undefined;
    if (!UI.checkIsOpened(ViewType.GuildMatchView)) guildMatchManager.forgetGuild();
  }

  private get houses(): FlowerHouseData[] {
    return [...this.allPlantHouse.values()].flat();
  }

  /**
   * Builds the house anew and sends it to the listeners; the entry in `allPlantHouse` is not
   * replaced here.
   */
  private announceHouse(record: HouseRecord): FlowerHouseData {
    const house = this.GetFlowerHouse(record);
    EventMgr.emit(EventID.GUILD_SINGLEPLANTHOUSE_UPDATE, { Params1: house });
    return house;
  }
}

/**
 * The default applies only to a missing status. A house without a row in the table gets an
 * undefined `cfg`, and one without a reward keeps none.
 */
function houseOf({ houseId, status = HouseState.Locked, isPlant, reward, startTime, endTime }: HouseRecord) {
  const cfg = CJTable.Instance.Config_flower_house_map.get(houseId);
  const house = { id: houseId, state: status, isPlant, startTime, endTime, cfg };
  return { ...house, reward: reward && plantRewardOf(reward, reward.period) } satisfies FlowerHouseData;
}
