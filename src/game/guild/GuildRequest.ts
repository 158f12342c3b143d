/*
 * Wraps the server calls of the guild in typed methods. Questions go out through ask, while
 * actions use succeed, confirm or act, and many replies are reshaped into GuildInfo, GuildData or
 * similar objects before they are returned. A promise from ask or act stays pending after a
 * failure, so the lines after a caller's await do not run, and a caller that must react hands in
 * onFail. The subjects table pairs groups of actions with the questions whose answers they change.
 * The class itself keeps no guild data; it all goes back to the caller.
 */
import { BlackMarketUserInfo } from '@/game/guildeco/BlackMarketUserInfo';
import { GuildGiftInfo, UNKNOWN_SENDER } from '@/game/guildeco/GuildGiftInfo';
import { GuildGiftReqInfo } from '@/game/guildeco/GuildGiftReqInfo';
import { FlowerHousePlantInfo } from '@/game/guildeco/GuildPlant';
import type { GiftSenderRecord, HouseOpenType } from '@/game/guildeco/guildecoApi';
import type { DrawResult, PlantingResult } from '@/game/guildeco/guildecoEvents';
import { PropUtil } from '@/game/items/PropUtil';
import type { PlayerRecord } from '@/game/player/playerApi';
import type { ApiArgs, ApiName, ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { type IsStillWanted, NetRequestBase, type Subject } from '@/net/NetRequestBase';
import { GuildData } from './GuildData';
import { GuildInfo } from './GuildInfo';
import { BLANK_NAME_CARD, GuildRankInfo, GuildRankViewReqInfo } from './GuildRankViewReqInfo';
import type { DealType, Guild_ReviewType, GuildJobTitle, GuildNameCard, MemberRecord } from './guildApi';
import { guildOrder } from './guildOrder';

/** Runs when a request fails. A screen that waits for data passes its `FailP`. */
export type OnFail = () => void;

/**
 * Named fields for founding, because the call itself takes three positional arguments, two of them
 * strings that are easily swapped.
 */
export interface GuildCreateInfo {
  readonly guildName: string;
  readonly guildFlag: number;
  readonly notice: string;
}

/**
 * Shared by two subjects, since opening a house and working in one both alter the same three
 * answers.
 */
const HOUSE_QUESTIONS = [NetApi.Guild_flowerHouseList, NetApi.Guild_flowerHouse, NetApi.Guild_flowerHousePlantInfo];

/** The calls of guild membership and of the guild's economy. All but one settle only on success. */
export class GuildRequest extends NetRequestBase {
  /**
   * A new action belongs in the entry whose data it touches, with every question it makes stale
   * under changes. Where perTarget is 1, the first argument of each action is the id of the guild
   * or house it acts on, so keep that argument first.
   */
  protected override readonly subjects: readonly Subject[] = [
    {
      inTurn: [NetApi.Guild_ApplyJoin, NetApi.Guild_cancleApply],
      perTarget: 1,
      changes: [NetApi.Guild_applyGuildList],
    },
    { alone: [NetApi.Guild_Found] },
    { alone: [NetApi.Guild_ModifyName], changes: [NetApi.Guild_Info] },
    {
      inTurn: [NetApi.Guild_ModifyFlag, NetApi.Guild_changeNotice, NetApi.Guild_ApplyCondition],
      changes: [NetApi.Guild_Info],
    },
    { inTurn: [NetApi.Guild_setPassword, NetApi.Guild_checkPassword], changes: [NetApi.Guild_Info] },
    {
      inTurn: [NetApi.Guild_dealAppy, NetApi.Guild_modifyPower, NetApi.Guild_kickOut],
      changes: [NetApi.Guild_Info, NetApi.Guild_ApplyList, NetApi.Guild_memberList, NetApi.Guild_memberUidList],
    },
    {
      inTurn: [NetApi.Guild_draw, NetApi.Guild_batchDraw, NetApi.Guild_drawGradient],
      changes: [NetApi.Guild_Info, NetApi.Guild_getGiftIdList, NetApi.Guild_getGiftInfo],
    },
    // Each reply has the totals of all donations.
    { inTurn: [NetApi.Guild_donate], changes: [NetApi.Guild_Info, NetApi.Guild_DonateInfo, NetApi.Guild_memberList] },
    // A house is opened in one of two ways.
    { alone: [NetApi.Guild_OpenFlowerHouse], perTarget: 1, changes: [NetApi.Guild_Info, ...HOUSE_QUESTIONS] },
    {
      inTurn: [NetApi.Guild_flowerHousePlant, NetApi.Guild_PlantTimeReward, NetApi.Guild_flowerHouseReward],
      perTarget: 1,
      changes: HOUSE_QUESTIONS,
    },
    {
      inTurn: [NetApi.Guild_blackMarketKan, NetApi.Guild_blackMarketBuy],
      changes: [NetApi.Guild_blackMarketInfo, NetApi.Guild_blackMarketKanList, NetApi.Guild_blackMarketNotKanList],
    },
  ];
  protected override readonly order = guildOrder;
  protected override readonly awaited = [NetApi.Guild_find];

  // Finding, joining and founding

  async req_GuildList(page = 0, onFail?: OnFail): Promise<GuildInfo[]> {
    // The page travels as the single argument; without one the first request is for page 0.
    const { list } = await this.ask(NetApi.Guild_List, [page], onFail);
    return list.map((record) => new GuildInfo(record));
  }

  async req_findGuildList(text: string): Promise<GuildInfo[]> {
    const { list } = await this.ask(NetApi.Guild_find, [text]);
    return list.map((record) => new GuildInfo(record));
  }

  async req_ApplyJoin(guildId: number): Promise<number> {
    // The id comes from the reply, not from the parameter, so the caller gets the guild the server
    // names.
    return (await this.succeed(NetApi.Guild_ApplyJoin, guildId)).guildId;
  }

  req_cancelJoin(guildId: number): Promise<true> {
    return this.confirm(NetApi.Guild_cancleApply, guildId);
  }

  req_applyGuildList(onFail?: OnFail) {
    return this.ask(NetApi.Guild_applyGuildList, [], onFail);
  }

  req_createGuild({ guildName, guildFlag, notice }: GuildCreateInfo) {
    // The order name, flag, notice is the order of the call's arguments and must stay so.
    return this.succeed(NetApi.Guild_Found, guildName, guildFlag, notice);
  }

  async req_guildInfo(onFail?: OnFail): Promise<GuildData> {
    return new GuildData(await this.ask(NetApi.Guild_Info, [], onFail));
  }

  // Managing the player's guild

  async req_ModifyFlag(flagId: number): Promise<number> {
    // Returns the flag in the reply, so a caller that stores the result stores the server's value
    // and not merely what was asked for.
    return (await this.succeed(NetApi.Guild_ModifyFlag, flagId)).flagId;
  }

  async req_ModifyName(name: string): Promise<string> {
    return (await this.succeed(NetApi.Guild_ModifyName, name)).guildName;
  }

  req_changeGuildNotice(text: string, onFail?: OnFail) {
    // Goes through act and not succeed because the caller may want to hear of a failure, for
    // example to leave a waiting state.
    return this.act(NetApi.Guild_changeNotice, [text], onFail);
  }

  req_applyJoinGuildCondition(reviewType: Guild_ReviewType, level: number, prosperity: number) {
    return this.succeed(NetApi.Guild_ApplyCondition, reviewType, level, prosperity);
  }

  req_setHomePassword(guildId: number, text: string) {
    return this.succeed(NetApi.Guild_setPassword, guildId, text);
  }

  req_checkHomePassword(guildId: number, text: string) {
    return this.succeed(NetApi.Guild_checkPassword, guildId, text);
  }

  async req_ApplyList(page: number, onFail?: OnFail): Promise<number[]> {
    return (await this.ask(NetApi.Guild_ApplyList, [page], onFail)).list;
  }

  req_dealAppy(userId: number, dealType: DealType, isStillWanted?: IsStillWanted): Promise<unknown> {
    // Calls sendRequest directly, since act has no way to pass isStillWanted on. No failure
    // callback is given, so the promise settles only when resolve is called.
    return new Promise((resolve) =>
      this.sendRequest(NetApi.Guild_dealAppy, [userId, dealType], resolve, undefined, false, isStillWanted),
    );
  }

  async req_memberList(page = 0, onFail?: OnFail): Promise<MemberRecord[]> {
    return (await this.ask(NetApi.Guild_memberList, [page], onFail)).members;
  }

  async req_memberUidList(guildId: number): Promise<number[]> {
    return (await this.ask(NetApi.Guild_memberUidList, [guildId])).listUid;
  }

  req_modifyPower(userId: number, post: GuildJobTitle): Promise<true> {
    return this.confirm(NetApi.Guild_modifyPower, userId, post);
  }

  req_kickOut(userId: number): Promise<true> {
    return this.confirm(NetApi.Guild_kickOut, userId);
  }

  /** Leaves the guild. */
  req_quitguild() {
    // Mind the spelling: this name differs from the next method's only in the case of one letter,
    // yet the two send different calls.
    return this.succeed(NetApi.Guild_quit);
  }

  /** Disbands the guild. */
  req_quitGuild() {
    return this.succeed(NetApi.Guild_QuitGuild);
  }

  // The ranking

  async req_guildRank(onFail?: OnFail): Promise<GuildRankViewReqInfo> {
    const { list, myRank } = await this.ask(NetApi.Guild_guildRank, [], onFail);
    // The rows carry scores but no names yet. GuildRankViewReqInfo sorts them and adds the
    // player's own guild from the guild module, so that data should be current when this runs;
    // loadUserMsg fills in the names later.
    const ranked = list.map((row) => new GuildRankInfo(row));
    return new GuildRankViewReqInfo(ranked, myRank);
  }

  async req_guildRankInfos(guildIds: readonly number[] = []): Promise<GuildNameCard[]> {
    // The outer brackets are the argument list and the inner ones the single argument: ids 4 and 9
    // go out as [[4, 9]], one array and not two numbers. The spread also turns the readonly input
    // into a plain array.
    const { list } = await this.ask(NetApi.Guild_guildRankInfos, [[...guildIds]]);
    // The blank card is spread first, so a field the row lacks keeps its default. A row with only
    // guildId 4 and a name ends up with flagId 0 and ismy false.
    return list.map((card) => ({ ...BLANK_NAME_CARD, ...card }));
  }

  // Gifts

  async req_gift(onFail?: OnFail): Promise<GuildGiftReqInfo> {
    // The three counters fall back to 0 when the reply leaves them out, so the gift object has
    // numbers in all of them.
    const {
      list,
      rareNum = 0,
      gradientCnt = 0,
      giftScore = 0,
    } = await this.ask(NetApi.Guild_getGiftIdList, [], onFail);
    const gifts = new GuildGiftReqInfo(list.map((row) => new GuildGiftInfo(row)));
    // Object.assign writes into gifts and returns that same object, which therefore keeps its
    // class and methods; a spread would lose the methods.
    return Object.assign(gifts, { rareNum, gradientCnt, giftScore });
  }

  async req_getGiftInfo(giftIds: readonly number[]): Promise<GiftSenderRecord[]> {
    // The ids are joined into one string, so [3, 8] is sent as '3,8'. An empty list sends no
    // argument at all rather than an empty string.
    const { list } = await this.ask(NetApi.Guild_getGiftInfo, giftIds.length > 0 ? [giftIds.join(',')] : []);
    return list.map((row) => ({ ...UNKNOWN_SENDER, ...row }));
  }

  async req_Guild_draw(giftId: number): Promise<DrawResult> {
    // A draw that brings no items may omit deltaItems; the empty array keeps the merge below from
    // receiving undefined.
    const { deltaItems = [], drawCnt, giftScore, rareNum } = await this.succeed(NetApi.Guild_draw, giftId);
    // The same items are returned twice: merged under items, and as the reply listed them under
    // reward.
    return { d: drawCnt, items: PropUtil.MergePropItemArray(deltaItems), g: giftScore, r: rareNum, reward: deltaItems };
  }

  req_Guild_BatchDraw() {
    return this.succeed(NetApi.Guild_batchDraw);
  }

  req_drawGradient() {
    return this.succeed(NetApi.Guild_drawGradient);
  }

  // Donations

  req_donateInfo(onFail?: OnFail) {
    return this.ask(NetApi.Guild_DonateInfo, [], onFail);
  }

  req_donate(donateId: number) {
    return this.succeed(NetApi.Guild_donate, donateId);
  }

  // Flower houses

  req_flowerHouseList(onFail?: OnFail) {
    return this.ask(NetApi.Guild_flowerHouseList, [], onFail);
  }

  req_flowerHouse(houseId: number) {
    return this.ask(NetApi.Guild_flowerHouse, [houseId]);
  }

  req_flowerHouseOpen(houseId: number, openType: HouseOpenType) {
    return this.succeed(NetApi.Guild_OpenFlowerHouse, houseId, openType);
  }

  async req_flowerHouseInfo(houseId: number, onFail?: OnFail): Promise<FlowerHousePlantInfo> {
    return new FlowerHousePlantInfo(await this.ask(NetApi.Guild_flowerHousePlantInfo, [houseId], onFail));
  }

  async req_flowerHousePlant(houseId: number, slots: string, onFail?: OnFail): Promise<PlantingResult> {
    // The slots go out as the ready-made string of the caller. The house id in the result is the
    // parameter, as only plantData and myReward are taken from the reply.
    const { plantData, myReward } = await this.act(NetApi.Guild_flowerHousePlant, [houseId, slots], onFail);
    return { houseId, plantData: [...plantData], userData: myReward };
  }

  req_flowerHousePlantReward(houseId: number) {
    return this.succeed(NetApi.Guild_PlantTimeReward, houseId);
  }

  async req_otherUserPlantInfo(userIds: readonly number[]): Promise<PlayerRecord[]> {
    // As with the rank cards, all ids form one array argument. The result is a fresh array, so the
    // caller may reorder it without touching the reply.
    return [...(await this.ask(NetApi.Guild_otherUserPlantInfo, [[...userIds]])).userList];
  }

  req_flowerHouseReward(houseId: number) {
    return this.succeed(NetApi.Guild_flowerHouseReward, houseId);
  }

  // The black market

  /** Null after a failure. */
  async req_blackMarketInfo() {
    // Uses sendShared without ask, so this promise does settle after a failure. The ?? turns an
    // undefined reply into null, and callers must check for it.
    return (await this.sendShared(NetApi.Guild_blackMarketInfo)) ?? null;
  }

  req_blackMarketKan() {
    return this.succeed(NetApi.Guild_blackMarketKan);
  }

  req_blackMarketBuy() {
    return this.succeed(NetApi.Guild_blackMarketBuy);
  }

  async req_blackMarketKanList(page: number, onFail?: OnFail): Promise<BlackMarketUserInfo[]> {
    // The two lists of the market arrive under different field names, kanList here and notKan in
    // the next method, though their rows become the same class.
    const { kanList } = await this.ask(NetApi.Guild_blackMarketKanList, [page], onFail);
    return kanList.map((row) => new BlackMarketUserInfo(row));
  }

  async req_blackMarketNotKanList(page: number, onFail?: OnFail): Promise<BlackMarketUserInfo[]> {
    const { notKan } = await this.ask(NetApi.Guild_blackMarketNotKanList, [page], onFail);
    return notKan.map((row) => new BlackMarketUserInfo(row));
  }

  /** For a question. */
  private ask<A extends ApiName>(api: A, args: ApiArgs<A>, onFail?: OnFail): Promise<ApiReply<A>> {
    // The request is started before the new promise is built. sendShared reports a failure as an
    // empty reply, not as a rejection, which is why the next line tests the reply.
    const answer = this.sendShared(api, ...args);
    // On a failure resolve is never called: onFail runs if there is one, and the awaiting code
    // stays suspended.
    return new Promise((resolve) => void answer.then((reply) => (reply ? resolve(reply) : onFail?.())));
  }

  /** For an action whose caller hears of a failure too. */
  private act<A extends ApiName>(api: A, args: ApiArgs<A>, onFail?: OnFail): Promise<ApiReply<A>> {
    // Here success and failure arrive as two callbacks, so resolve and onFail can be handed over
    // as they are. A failure leaves the promise pending, just as in ask.
    return new Promise((resolve) => this.sendRequest(api, args, resolve, onFail));
  }

  /**
   * For actions whose reply holds nothing the caller needs. The reply is dropped, and true is
   * returned only once succeed has settled.
   */
  private async confirm<A extends ApiName>(api: A, ...args: ApiArgs<A>): Promise<true> {
    await this.succeed(api, ...args);
    return true;
  }
}
