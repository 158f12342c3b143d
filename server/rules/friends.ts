import { BonusID } from '@/game/player/BonusID';
import type { PlayerRecord } from '@/game/player/playerApi';
import type { Context } from '../kit';
import { bonusTotal } from './bonuses';
import { playerRecord } from './profiles';

declare module '../core/state' {
  interface PlayerState {
    /** User ids, the oldest friendship first. Always mutual: change it with `befriend` and `unfriend`. */
    friends: number[];
    /** The user ids of those who wait for an answer, the earliest first. */
    friendRequests: number[];
    blocked: number[];
  }
}

export function areFriends({ player }: Context, userId: number): boolean {
  return player.friends.includes(userId);
}

/** Whether this player has blocked that one. For the other way round, ask with the other's `ctx`. */
export function hasBlocked({ player }: Context, userId: number): boolean {
  return player.blocked.includes(userId);
}

export function hasRoomForFriend(ctx: Context): boolean {
  return ctx.player.friends.length < bonusTotal(ctx, BonusID.B7_FriendsNum);
}

/** Makes two players friends, whatever their limits, and settles the requests between them. */
export function befriend(ctx: Context, userId: number): void {
  unfriend(ctx, userId);
  ctx.player.friends.push(userId);
  ctx.other(userId).player.friends.push(ctx.userId);
}

/** Ends the friendship and the requests between two players, on both sides. */
export function unfriend(ctx: Context, userId: number): void {
  forget(ctx, userId);
  forget(ctx.other(userId), ctx.userId);
}

/** Another player's record, with how they stand to this one. */
export function recordOfOther(ctx: Context, userId: number): PlayerRecord {
  const record = playerRecord(ctx.other(userId));
  const standing = { isFriend: Number(areFriends(ctx, userId)), inBlack: Number(hasBlocked(ctx, userId)) };
  return { ...record, userInfo: record.userInfo && { ...record.userInfo, ...standing } };
}

function forget({ player }: Context, userId: number): void {
  player.friends = player.friends.filter((id) => id !== userId);
  player.friendRequests = player.friendRequests.filter((id) => id !== userId);
}
