import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { RequestGuide, VisitGuide } from '@/game/social/friendGuides';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, defineModule, type PlayerState, refuse } from '../kit';
import { requireFeature } from '../rules/features';
import { canStealFrom, findField } from '../rules/fields';
import { areFriends, befriend, hasBlocked, hasRoomForFriend } from '../rules/friends';
import { isNeighbour, later, someNeighbour } from '../rules/neighbours';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface Announcements {
    /** A neighbour gets round to answering. */
    friendRequestRead: { askerId: number };
  }
}

type Fits = (neighbour: Readonly<PlayerState>) => boolean;

const ANSWER_SECONDS = 6;
/** Neighbours stop asking a player who has this many friends and requests together. */
const ENOUGH_COMPANY = 12;
const MOST_REQUESTS_WAITING = 3;
/** The field on which the guide of the first visit has the player tap. */
const GUIDED_FIELD = 1;

const without = (userIds: readonly number[], userId: number) => userIds.filter((id) => id !== userId);

/** Somebody whom the player has not blocked. To act, they come online for a moment. */
function neighbourWho(ctx: Context, fits: Fits): Context {
  const neighbour = someNeighbour(ctx, (player) => !hasBlocked(ctx, player.account.userId) && fits(player));
  neighbour.player.account.lastLoginTime = ctx.now;
  return neighbour;
}

function askToBeFriends(ctx: Context): void {
  const { friends, friendRequests } = ctx.player;
  requireFeature(ctx, Function_ID.Friend_1012);
  if (friendRequests.length >= MOST_REQUESTS_WAITING) refuse('RequestsFull');
  if (friends.length + friendRequests.length >= ENOUGH_COMPANY) refuse('FriendsFull');
  const isStranger: Fits = ({ account }) => ![...friends, ...friendRequests].includes(account.userId);
  neighbourWho(ctx, isStranger).call('friend.apply', ctx.userId);
}

/** A neighbour comes to the player's home, does one thing and leaves. */
function dropBy(ctx: Context, fits: Fits, deed: (guest: Context) => void): void {
  requireFeature(ctx, Function_ID.GoodLike);
  const guest = neighbourWho(ctx, fits);
  guest.call('game.visit', ctx.userId);
  deed(guest);
  guest.call('sundry.leaveHomeGroup', ctx.userId);
}

function likeTheHome(ctx: Context): void {
  const isNewToday: Fits = ({ account }) => !ctx.player.goodwill.some(({ uid }) => uid === account.userId);
  dropBy(ctx, isNewToday, (guest) => guest.call('friend.visitorLike', ctx.userId));
}

function stepOnTheHome(ctx: Context): void {
  const mayStep: Fits = ({ vipLevel }) => vipLevel >= ctx.player.vipLevel;
  dropBy(ctx, mayStep, (guest) => {
    guest.items.give(setting(ctx, Global_Const.StepPropID));
    guest.call('friend.visitorStep', ctx.userId);
  });
}

function stealAFlower(ctx: Context): void {
  const isFriend: Fits = ({ account }) => areFriends(ctx, account.userId);
  dropBy(ctx, isFriend, (guest) => {
    const field = ctx.player.plants.find((plant) => canStealFrom(ctx, plant, guest.userId)) ?? refuse('NothingToSteal');
    guest.call('plant.stealFlower', ctx.userId, Number(field.plantId));
  });
}

// The two guides cannot be left, and the player may have done anything before them.

/** A neighbour who can be the first friend: one the player may step on, if there is any, and with the finest garden. */
function guideFriend(ctx: Context): Context {
  const candidates = ctx.neighbourIds.filter((userId) => !areFriends(ctx, userId) && !hasBlocked(ctx, userId));
  const hasRoom = (userId: number) => hasRoomForFriend(ctx.other(userId));
  const isEqual = (userId: number) => ctx.peek(userId).vipLevel <= ctx.player.vipLevel && hasRoom(userId);
  return ctx.other(
    [...candidates].reverse().find(isEqual) ?? candidates.find(hasRoom) ?? ctx.random.pick(ctx.neighbourIds),
  );
}

function prepareRequestGuide(ctx: Context): void {
  const { userId, player } = guideFriend(ctx);
  player.account.lastLoginTime = ctx.now;
  ctx.player.friendRequests = [userId, ...without(ctx.player.friendRequests, userId)];
  ctx.push(Wss_NotifyType.T1_FriendsRequest, {});
}

/** The first friend is a neighbour with a ripe field, and the player has a like and a steal left for them. */
function prepareVisitGuide(ctx: Context): void {
  const { player } = ctx;
  const known = player.friends.find((userId) => ctx.neighbourIds.includes(userId));
  const host = known === undefined ? guideFriend(ctx) : ctx.other(known);
  const leaveRoom = (hostIds: readonly number[], cap: string) =>
    without(hostIds, host.userId).slice(0, setting(ctx, cap) - 1);
  befriend(ctx, host.userId);
  player.friends = [host.userId, ...without(player.friends, host.userId)];
  player.blocked = without(player.blocked, host.userId);
  player.outings.liked = leaveRoom(player.outings.liked, Global_Const.GoodLike_Max_Count);
  player.outings.stoleFrom = leaveRoom(player.outings.stoleFrom, Global_Const.StealFlower_Max_Count);
  Object.assign(findField(host, GUIDED_FIELD) ?? {}, { harvestTime: ctx.now, stealInfo: [] });
}

/** What the made-up players do as friends and visitors, and their part in the guides about friends. */
export default defineModule({
  habits: {
    askToBeFriends: { everySeconds: 240, act: askToBeFriends },
    likeTheHome: { everySeconds: 180, act: likeTheHome },
    stepOnTheHome: { everySeconds: 400, act: stepOnTheHome },
    stealAFlower: { everySeconds: 300, act: stealAFlower },
  },

  on: {
    friendshipAsked(ctx, details) {
      if (isNeighbour(ctx)) later(ctx, ANSWER_SECONDS, 'friendRequestRead', details);
    },
    friendRequestRead(ctx, { askerId }) {
      const canAccept = hasRoomForFriend(ctx) && hasRoomForFriend(ctx.other(askerId));
      ctx.player.account.lastLoginTime = ctx.now;
      ctx.call(canAccept ? 'friend.agreeApply' : 'friend.refuseApply', [askerId]);
    },
    mainTaskClaimed(ctx, { taskId }) {
      const starts = (guideId: number) => ctx.tables.find('guide', guideId)?.trigger_param === taskId;
      if (starts(RequestGuide.id)) prepareRequestGuide(ctx);
      if (starts(VisitGuide.id)) prepareVisitGuide(ctx);
    },
  },
});
