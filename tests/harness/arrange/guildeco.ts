import { Donation } from '@content/guildeco/catalogue';
import type { Context } from '@server/kit';
import { guildOf, membersOf } from '@server/rules/guilds';
import { isNeighbour } from '@server/rules/neighbours';
import type { Arrangement } from '../Hands';

export const guildMates = (ctx: Context) => membersOf(ctx, guildOf(ctx)).filter(isNeighbour);

/** So many neighbours in the player's guild have made a donation, and each has sent its gift. */
export function withDonors(count: number, donateId: number = Donation.Coins): Arrangement {
  return (_player, ctx) => {
    for (const mate of guildMates(ctx).slice(0, count)) {
      mate.items.give(ctx.tables.row('guild_donate', donateId).donate_cost);
      mate.call('guild.donate', donateId);
    }
  };
}

/** So many neighbours in the player's guild have cut today's price. */
export function withBargainers(count: number): Arrangement {
  return (_player, ctx) => {
    for (const mate of guildMates(ctx).slice(0, count)) mate.call('guild.kan');
  };
}
