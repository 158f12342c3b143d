/*
 * Holds the friends, the received requests and the block list, and sends the player's changes to
 * them. Lists are filled by fetching; each change waits for the server's answer, then moves
 * players between the lists, refreshes the request badge where needed, emits an event and calls
 * back. The arrays are never replaced, so a screen may hold one and see it change. Friends arrive
 * in pages, so their total is counted apart from the list.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { BonusID } from '@/game/player/BonusID';
import type { PlayerRecord } from '@/game/player/playerApi';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { ApiReply } from '@/net/ApiMap';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { WssManager } from '@/net/socket/WssManager';
import { FriendRequest } from './FriendRequest';

/** The player's friends, the requests received and the block list. Nothing changes before the server has agreed. */
export class FriendManager extends ModuleManagerBase {
  /** The pages fetched so far, and those accepted since. */
  readonly friendDataArr: ShowUserInfo_Data[] = [];
  readonly applyDataArr: ShowUserInfo_Data[] = [];
  readonly blackDataArr: ShowUserInfo_Data[] = [];
  /** All friends, also those of the pages not fetched. */
  friendCnt = 0;

  private readonly request = new FriendRequest();
  /** Those who were asked during this run. */
  private readonly sendAddFriendTag = new Set<number>();

  static get Instance(): FriendManager {
    return FriendManager.GetInstance();
  }

  get applyCnt(): number {
    return this.applyDataArr.length;
  }

  get blackCnt(): number {
    return this.blackDataArr.length;
  }

  get maxFriendCnt(): number {
    return GameLogic.Modules.Bonus.GetBonusTotalValue(BonusID.B7_FriendsNum);
  }

  get maxApplyCnt(): number {
    return GameLogic.Modules.Global.getNeirong1ByIdKey(Global_Const.friend_applyLimit);
  }

  get maxBlackCnt(): number {
    return GameLogic.Modules.Global.getNeirong1ByIdKey(Global_Const.friend_blackLimit);
  }

  get isFull(): boolean {
    // Compares the total and not the list's length, which would be too small while pages are still
    // to be fetched.
    return this.friendCnt >= this.maxFriendCnt;
  }

  /**
   * A pushed request lights the badge and no more; the request itself enters applyDataArr with the
   * next reqApplyList.
   */
  override __AfterStart__(): void {
    WssManager.Instance.onMsg(Wss_NotifyType.T1_FriendsRequest, this.OnApplyFriend_EventCallBack, this);
  }

  // What is held

  findFriendById(userId: number): ShowUserInfo_Data | undefined {
    return this.friendDataArr.find((player) => player.userId === userId);
  }

  findBlackById(userId: number): ShowUserInfo_Data | undefined {
    return this.blackDataArr.find((player) => player.userId === userId);
  }

  checkIsFriend(userId: number): boolean {
    return this.findFriendById(userId) !== undefined;
  }

  checkIsBlack(userId: number): boolean {
    return this.findBlackById(userId) !== undefined;
  }

  HasApplyAddFriend(userId: number): boolean {
    return this.sendAddFriendTag.has(userId);
  }

  /** So that the pages can be fetched again from the first. */
  forgetFriendPages(): void {
    // Empties the array but keeps friendCnt, which also covers friends who are not listed.
    this.friendDataArr.length = 0;
  }

  // Fetching

  async reqFriendList(page: number, complete: () => void): Promise<void> {
    const reply = await this.request.reqFriendList(page);
    // Without a reply, complete is not called and the list stays as it was.
    if (!reply) return;
    this.listPage(reply);
    complete();
  }

  /** Fetches the first pages again, in place of all that are held. */
  async reloadFriendList(pages: number, complete: () => void): Promise<void> {
    // Pages count from 1, so 3 pages ask for 1, 2 and 3.
    const numbers = Array.from({ length: pages }, (_, index) => index + 1);
    // Promise.all returns the replies in page order, whichever arrives first, so the list keeps
    // the server's order.
    const replies = await Promise.all(numbers.map((page) => this.request.reqFriendList(page)));
    // All or nothing: one failed page leaves the old list standing.
    if (!replies.every((reply) => reply !== undefined)) return;
    // Must come before the listing, as listFriend skips anyone still held. No await lies between,
    // so no other code sees the list half filled.
    this.forgetFriendPages();
    for (const reply of replies) this.listPage(reply);
    complete();
  }

  async reqApplyList(): Promise<ApiReply<'friend.applyList'> | undefined> {
    const reply = await this.request.reqApplyList();
    if (!reply) return undefined;
    // A reply without a list empties the held one, since refill then takes no records.
    refill(this.applyDataArr, reply.applyList);
    RedPointUtil.noteFetched(RedDotType.friendApply);
    return reply;
  }

  async reqBlackList(): Promise<ApiReply<'friend.blackList'> | undefined> {
    const reply = await this.request.reqBlackList();
    if (reply) refill(this.blackDataArr, reply.blackList);
    return reply;
  }

  /** Does not complete when nobody has that id. */
  findSearch(userId: number, complete?: (player: ShowUserInfo_Data) => void): void {
    // Here friendList carries a single record, unlike the array of the same name in a page of
    // friends.
    this.request.findSearch(userId, ({ friendList: record }) => {
      if (record?.userInfo) complete?.(new ShowUserInfo_Data(record));
    });
  }

  // Changing

  addFriend(userId: number, complete?: () => void): void {
    this.request.addFriend(userId, () => {
      // Noted once the request has succeeded, so a failed one does not count as asked.
      this.sendAddFriendTag.add(userId);
      complete?.();
    });
  }

  agreeApply(idArr: number[], complete?: () => void): void {
    // The ids come from the reply, not from idArr, so just those the server accepted become
    // friends.
    this.request.agreeApply(idArr, ({ userIds }) => {
      if (userIds) this.welcome(userIds);
      complete?.();
    });
  }

  refuseApply(idArr: number[], complete?: () => void): void {
    this.request.refuseApply(idArr, (refusedIds) => {
      for (const userId of refusedIds) takeOut(this.applyDataArr, userId);
      this.CheckFriendApplyRedPointState();
      EventMgr.emit(EventID.FRIEND_AGREE_OR_REFUSE_APPLY);
      complete?.();
    });
  }

  deleteFriend(friendId: number, complete?: () => void): void {
    this.request.deleteFriend(friendId, () => {
      this.unlistFriend(friendId);
      // Clears the mark of having asked, so HasApplyAddFriend is false for this player again.
      this.sendAddFriendTag.delete(friendId);
      EventMgr.emit(EventID.FRIEND_DEL_FRIEND);
      complete?.();
    });
  }

  /** The block list shows the player only after its next fetch. */
  addToBlack(userId: number, complete?: () => void): void {
    this.request.addToBlack(userId, () => {
      // A blocked player may be a friend or an applicant, so both lists are searched; a list
      // without that player is left unchanged.
      this.unlistFriend(userId);
      takeOut(this.applyDataArr, userId);
      this.CheckFriendApplyRedPointState();
      EventMgr.emit(EventID.FRIEND_ADD_BLACK_LIST);
      complete?.();
    });
  }

  friendUnBlack(userId: number, complete: () => void): void {
    this.request.friendUnBlack(userId, () => {
      // Calls back only if the player was in the held block list.
      if (takeOut(this.blackDataArr, userId)) complete();
    });
  }

  CheckFriendApplyRedPointState(): void {
    RedPointUtil.followList(RedDotType.friendApply, this.applyCnt > 0);
  }

  private OnApplyFriend_EventCallBack(): void {
    RedPointUtil.announce(RedDotType.friendApply);
  }

  private welcome(userIds: readonly number[]): void {
    // Moves the applicants out of their list. An id that is not held yields an empty array, which
    // flatMap drops: with ids 5 and 8 accepted and only 5 held, one player goes on.
    for (const player of userIds.flatMap((userId) => takeOut(this.applyDataArr, userId) ?? [])) {
      // A friend listed already is not counted twice: from 20, two accepted players of whom one is
      // listed give 21.
      if (this.listFriend(player)) this.friendCnt++;
    }
    this.CheckFriendApplyRedPointState();
    EventMgr.emit(EventID.FRIEND_AGREE_OR_REFUSE_APPLY);
    if (userIds.length > 0) TipsUtil.ShowFloat(localize('添加成功!'));
  }

  private listPage({ friendCnt, friendList = [] }: ApiReply<'friend.list'>): void {
    // The server's total replaces the local count; a reply without a number keeps it.
    if (typeof friendCnt === 'number') this.friendCnt = friendCnt;
    for (const record of friendList) this.listFriend(new ShowUserInfo_Data(record));
  }

  /** False for a friend who is listed already. */
  private listFriend(player: ShowUserInfo_Data): boolean {
    // Pages can overlap with friends accepted since, so the id is checked before adding. The first
    // entry stays, and the cache is written just for new ones.
    if (this.checkIsFriend(player.userId)) return false;
    GameLogic.Modules.UserInfoCache.SetNewData(player);
    this.friendDataArr.push(player);
    return true;
  }

  private unlistFriend(userId: number): void {
    // The count falls together with the list, so a second call for the same player changes
    // nothing.
    if (takeOut(this.friendDataArr, userId)) this.friendCnt--;
  }
}

/** In place, as the screens hold the lists themselves. */
function refill(players: ShowUserInfo_Data[], records: readonly PlayerRecord[] = []): void {
  // One splice removes the old entries and inserts the new ones, keeping the array itself.
  players.splice(0, players.length, ...records.map((record) => new ShowUserInfo_Data(record)));
}

function takeOut(players: ShowUserInfo_Data[], userId: number): ShowUserInfo_Data | undefined {
  const index = players.findIndex((player) => player.userId === userId);
  // The test for a negative index matters: splice(-1, 1) would remove the last player. The removed
  // player is returned, so callers can move it elsewhere or tell whether anything was removed.
  return index < 0 ? undefined : players.splice(index, 1)[0];
}
