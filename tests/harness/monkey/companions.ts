import { FLOWERS } from '@content/flowers/catalogue';
import { BRICK } from '@content/teams/catalogue';
import { setting } from '@server/rules/settings';
import { listingLimits } from '@server/rules/stalls';
import { Global_Const } from '@/core/Global_Const';
import { GuildJobTitle } from '@/game/guild/guildApi';
import { friendOf, withFriendRequests, withFriends, withWelcomeMails } from '../arrange/friends';
import { inGuildOf } from '../arrange/guild';
import { withBargainers, withDonors } from '../arrange/guildeco';
import { onTourLevel } from '../arrange/pve';
import { withGiftToPick } from '../arrange/teams';
import { wealthyLoner, wealthyPlayer } from '../arrange/wealthy';
import type { Arrangement } from '../Hands';
import { owning } from '../players';

const HARD_LEVEL = 10001012;
const POSTS = [GuildJobTitle.Member, GuildJobTitle.ViceChairman] as const;

/** Too dear for the neighbours to snap up. */
const withGoodsOnSale: Arrangement = (player, ctx) => {
  for (const { position } of player.market.stalls) {
    const itemId = FLOWERS[position]?.id ?? 0;
    ctx.items.give(itemId, 50);
    if (position === 1) ctx.call('tradeItem.onSell', position, itemId, 3, listingLimits(ctx, itemId).highest);
  }
};

const outgoing: readonly Arrangement[] = [
  withFriends(2),
  withFriendRequests(2),
  withWelcomeMails,
  withGoodsOnSale,
  owning({ [BRICK]: 2000 }),
  (_player, ctx) => ctx.items.give(setting(ctx, Global_Const.StepPropID), 5),
];

/** The first of two random players: the president of their guild. */
export const host: readonly Arrangement[] = [
  ...wealthyPlayer,
  ...outgoing,
  withGiftToPick,
  withDonors(3),
  withBargainers(2),
];

/** The host's friend, who loses on the tour. For one seed in six they have yet to find a guild, else they share one. */
export function companionOf(hostId: number, seed: number): Arrangement[] {
  const guild = seed % 6 === 0 ? [] : [inGuildOf(hostId, POSTS[seed % POSTS.length])];
  return [...wealthyLoner, friendOf(hostId), ...guild, onTourLevel(HARD_LEVEL), ...outgoing];
}
