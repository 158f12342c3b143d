/*
 * Manages a player's friends, incoming requests and block list. An ask writes the asker's id into
 * the other player's `friendRequests`, notifies them and announces it in their context, and the id
 * waits there for an answer. Accepting picks from the waiting ids and hands them to `befriend`,
 * and blocking calls `unfriend` before the id goes on the list. Ids of accounts that no longer
 * exist are left out of the listed records and dropped on `catchUp`.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { requireFeature } from '../rules/features';
import { areFriends, befriend, hasBlocked, hasRoomForFriend, recordOfOther, unfriend } from '../rules/friends';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface Announcements {
    /** Heard by the one who is asked. */
    friendshipAsked: { askerId: number };
  }
}

const PAGE_SIZE = 20;
const LONGEST_LIST = 200;

const playerArg = z.tuple([z.int()]);
const playersArg = z.tuple([z.array(z.int()).min(1).max(LONGEST_LIST)]);

/**
 * The result can be shorter than the ids given, since ids without an account are left out before
 * their record is read.
 */
function recordsOf(ctx: Context, userIds: readonly number[]) {
  return userIds.filter((userId) => ctx.exists(userId)).map((userId) => recordOfOther(ctx, userId));
}

function somebodyElse(ctx: Context, userId: number): Context {
  return userId === ctx.userId ? refuse('NotAllowed', 'this is the own id') : ctx.other(userId);
}

/** Asking again is no error, since a client forgets whom it asked; the other one just doesn't hear it twice. */
function ask(ctx: Context, userId: number): void {
  requireFeature(ctx, Function_ID.Friend_1012);
  const asked = somebodyElse(ctx, userId);
  const { friendRequests } = asked.player;
  if (areFriends(ctx, userId)) refuse('AlreadyFriends');
  if (hasBlocked(ctx, userId)) refuse('PlayerBlocked');
  // The same check from the other side: here the list of the one asked is searched for the asker.
  if (hasBlocked(asked, ctx.userId)) refuse('NoRequestsWanted');
  if (!hasRoomForFriend(ctx)) refuse('FriendsFull');
  // Comes before the limit, so that a repeated ask passes quietly even when the list is full.
  if (friendRequests.includes(ctx.userId)) return;
  if (friendRequests.length >= setting(ctx, Global_Const.friend_applyLimit)) refuse('RequestsFull');
  friendRequests.push(ctx.userId);
  asked.push(Wss_NotifyType.T1_FriendsRequest, {});
  asked.announce('friendshipAsked', { askerId: ctx.userId });
}

/** As many as there is room for, on both sides; the others go on waiting. */
function accept(ctx: Context, askerIds: readonly number[]): number[] {
  requireFeature(ctx, Function_ID.Friend_1012);
  // Ids without a waiting request drop out here, so a client cannot befriend someone who did not
  // ask.
  const waiting = ctx.player.friendRequests.filter((userId) => askerIds.includes(userId));
  if (waiting.length === 0) refuse('RequestGone');
  if (!hasRoomForFriend(ctx)) refuse('FriendsFull');
  for (const userId of waiting) {
    // Checked anew in each turn, as a new friend uses up room: with two places left, three askers
    // who have room themselves give two friends.
    if (hasRoomForFriend(ctx) && hasRoomForFriend(ctx.other(userId))) befriend(ctx, userId);
  }
  const accepted = waiting.filter((userId) => areFriends(ctx, userId));
  // The player had room at the start, so an empty result means that the askers had none.
  return accepted.length > 0 ? accepted : refuse('TheirFriendsFull');
}

function block(ctx: Context, userId: number): void {
  const { blocked } = ctx.player;
  // Called for its refusal of the player's own id; the context it returns is not needed.
  somebodyElse(ctx, userId);
  if (hasBlocked(ctx, userId)) refuse('PlayerBlocked');
  if (blocked.length >= setting(ctx, Global_Const.friend_blackLimit)) refuse('BlockListFull');
  unfriend(ctx, userId);
  blocked.push(userId);
}

/** Friendships, the requests that lead to them, and the block list. */
export default defineModule({
  state: { friends: () => [], friendRequests: () => [], blocked: () => [] },

  routes: [
    route('friend.list', z.tuple([z.int().min(1)]), (ctx, page) => {
      const { friends } = ctx.player;
      // Page 2 covers places 20 to 39 of the array, and a page past the end is empty.
      const friendList = recordsOf(ctx, friends.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE));
      return { friendCnt: friends.length, friendList };
    }),
    route('friend.applyList', noArgs, (ctx) => ({ applyList: recordsOf(ctx, ctx.player.friendRequests) })),
    route('friend.blackList', noArgs, (ctx) => ({ blackList: recordsOf(ctx, ctx.player.blocked) })),
    route('friend.search', z.tuple([z.number()]), (ctx, userId) => ({ friendList: recordsOf(ctx, [userId])[0] ?? {} })),

    route('friend.apply', playerArg, ask),
    route('friend.agreeApply', playersArg, (ctx, askerIds) => ({ userIds: accept(ctx, askerIds) })),
    route('friend.refuseApply', playersArg, ({ player }, askerIds) => {
      player.friendRequests = player.friendRequests.filter((userId) => !askerIds.includes(userId));
    }),
    route('friend.delete', playerArg, (ctx, userId) => {
      if (!areFriends(ctx, userId)) refuse('NotFriends');
      unfriend(ctx, userId);
    }),

    route('friend.black', playerArg, block),
    route('friend.unBlack', playerArg, (ctx, userId) => {
      if (!hasBlocked(ctx, userId)) refuse('NotFound');
      ctx.player.blocked = ctx.player.blocked.filter((id) => id !== userId);
    }),
  ],

  fields: { 'redDot.getRedDot': ({ player }) => ({ friendApply: Number(player.friendRequests.length > 0) }) },

  on: {
    // A lost account would keep its place on a list for good.
    catchUp(ctx) {
      // Limits and `friendCnt` go by the length of the lists, so merely hiding such ids in answers
      // would not free their places.
      for (const list of ['friends', 'friendRequests', 'blocked'] as const)
        ctx.player[list] = ctx.player[list].filter((userId) => ctx.exists(userId));
    },
  },
});
