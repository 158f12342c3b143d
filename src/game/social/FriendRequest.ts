/*
 * Sends the calls behind friend lists, friend requests and the block list. Reading a list gives
 * back a promise, while actions report through a callback. Accepting and refusing go through one
 * shared method, which leaves out players whose answer is still on its way, holds the rest as
 * marked until the call ends, and tells its caller which ids were really sent.
 */
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';

/** The calls about friends, friend requests and the block list. */
export class FriendRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { atOnce: [NetApi.friendAgreeApply, NetApi.friendRefuseApply] },
    {
      inTurn: [NetApi.friendApply, NetApi.friendDeleteFriend, NetApi.friendAddBlack, NetApi.friendUnBlack],
      perTarget: 1,
    },
  ];
  protected override readonly awaited = [NetApi.friendSearch];
  /** Those to whom an answer is on its way. */
  private readonly answered = new Set<number>();

  reqFriendList(page: number) {
    return this.sendShared(NetApi.friendList, page);
  }

  reqApplyList(): Promise<ApiReply<'friend.applyList'> | undefined> {
    return this.sendAnew(NetApi.friendApplyList);
  }

  reqBlackList(): Promise<ApiReply<'friend.blackList'> | undefined> {
    return this.sendShared(NetApi.friendBlackList);
  }

  addFriend(userId: number, complete: () => void): void {
    this.sendRequest(NetApi.friendApply, [userId], complete);
  }

  agreeApply(idArr: number[], complete: OnReply<'friend.agreeApply'>): void {
    this.answer(NetApi.friendAgreeApply, idArr, complete);
  }

  /**
   * The reply to a refusal names nobody, so the ids that were sent are passed on in its place.
   */
  refuseApply(idArr: number[], complete: (refusedIds: number[]) => void): void {
    this.answer(NetApi.friendRefuseApply, idArr, (_, refusedIds) => complete(refusedIds));
  }

  deleteFriend(friendId: number, complete: () => void): void {
    this.sendRequest(NetApi.friendDeleteFriend, [friendId], complete);
  }

  addToBlack(userId: number, complete: () => void): void {
    this.sendRequest(NetApi.friendAddBlack, [userId], complete);
  }

  findSearch(userId: number, complete: OnReply<'friend.search'>): void {
    this.askShared(NetApi.friendSearch, [userId], complete);
  }

  friendUnBlack(userId: number, complete: () => void): void {
    this.sendRequest(NetApi.friendUnBlack, [userId], complete);
  }

  /** The first answer to somebody stands, so one to all leaves them out. */
  private answer(
    api: typeof NetApi.friendAgreeApply | typeof NetApi.friendRefuseApply,
    askerIds: readonly number[],
    complete: (reply: ApiReply<'friend.agreeApply'>, userIds: number[]) => void,
  ): void {
    // With 7 and 8 named while 7 is still marked, only 8 is sent. If nobody is left, nothing is
    // sent and `complete` is not called.
    const userIds = askerIds.filter((userId) => !this.answered.has(userId));
    if (userIds.length === 0) return;
    const end = () => {
      for (const userId of userIds) this.answered.delete(userId);
    };
    // Marked before the call goes out, so that a second tap meanwhile finds these ids taken.
    for (const userId of userIds) this.answered.add(userId);
    // The marks are lifted before `complete` runs, so an answer sent from inside that callback is
    // not filtered out.
    const onReply: OnReply<typeof api> = (reply) => {
      end();
      complete(reply, userIds);
    };
    this.sendRequest(api, [userIds], onReply, end);
  }
}
