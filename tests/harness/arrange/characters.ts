import type { Arrangement } from '../Hands';

/** Makes the player and another one friends of each other. */
export function friendOf(userId: number): Arrangement {
  return (player, ctx) => {
    player.friends.push(userId);
    ctx.other(userId).player.friends.push(ctx.userId);
  };
}
