import type { Context } from '@server/kit';
import { befriend } from '@server/rules/friends';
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
