import type { Function_ID } from '@/core/unlock/Function_ID';
import type { Context } from '../kit';
import { requireFeature } from './features';
import { type Guild, guildOf } from './guilds';
import { someNeighbour } from './neighbours';

/** The player's guild, if it has opened this feature. */
export function guildOffering(ctx: Context, feature: Function_ID): Guild {
  const guild = guildOf(ctx);
  requireFeature(ctx, feature);
  return guild;
}

/** A neighbour in the player's guild, by chance. Refuses when none fits, which ends a habit quietly. */
export function someGuildMate(ctx: Context, fits: (userId: number) => boolean = () => true): Context {
  const { id } = guildOf(ctx);
  return someNeighbour(ctx, ({ membership, account }) => membership.guildId === id && fits(account.userId));
}
