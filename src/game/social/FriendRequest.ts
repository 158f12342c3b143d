import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';

/** The calls about friends, friend requests and the block list. */
export class FriendRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { alone: [NetApi.friendAgreeApply, NetApi.friendRefuseApply], perTarget: true },
    { inTurn: [NetApi.friendApply, NetApi.friendDeleteFriend, NetApi.friendAddBlack, NetApi.friendUnBlack] },
  ];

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
    this.sendRequest(NetApi.friendAgreeApply, [idArr], complete);
  }

  refuseApply(idArr: number[], complete: () => void): void {
    this.sendRequest(NetApi.friendRefuseApply, [idArr], complete);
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
}
