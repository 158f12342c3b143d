import { stepThatOpens } from '@content/mainui/mainChain';
import type { Context } from '@server/kit';
import { befriend } from '@server/rules/friends';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Arrangement } from '../Hands';

/** The ids of the first made-up neighbours. */
export function neighbourIds(ctx: Context, count: number): number[] {
  return ctx.userIds.filter((userId) => ctx.other(userId).player.account.isSample).slice(0, count);
}

/** Makes the player and another one friends of each other. */
export function friendOf(userId: number): Arrangement {
  return (_player, ctx) => befriend(ctx, userId);
}

/** Makes the first made-up neighbours the player's friends. */
export function withFriends(count: number): Arrangement {
  return (_player, ctx) => {
    for (const userId of neighbourIds(ctx, count)) befriend(ctx, userId);
  };
}

/** The last made-up neighbours have asked to be the player's friends. */
export function withFriendRequests(count: number): Arrangement {
  return (_player, ctx) => {
    for (const userId of ctx.neighbourIds.slice(-count)) ctx.other(userId).call('friend.apply', ctx.userId);
  };
}

/** The four mails that come when the mailbox opens: on each tab a text, and then one with attachments. */
export const withWelcomeMails: Arrangement = (_player, ctx) => {
  const { id = 0, taskId = 0 } = stepThatOpens(Function_ID.Email_1052) ?? {};
  ctx.announce('mainTaskClaimed', { id, taskId });
};
