/*
 * Adds up VIP experience from credited products, raises the level when a threshold is reached, and
 * hands out each level's gift once on request. Privileges are written into the shared bonus
 * totals, so the level must change through `raiseVipTo` for the two to agree.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, cellNumbers, defineModule, itemAmounts, noArgs, refuse, route } from '../kit';
import { raiseBonuses } from '../rules/bonuses';
import { requireFeature } from '../rules/features';

declare module '../core/state' {
  interface PlayerState {
    vip: { exp: number; claimed: number[] };
  }
}

const privilegesAt = ({ tables }: Context, level: number) =>
  cellNumbers(tables.find('vip_level', level)?.level_bonuses ?? '');

/** A level's privileges replace those of the level before. */
function raiseVipTo(ctx: Context, level: number): void {
  // Read while `vipLevel` is still the old one. If the old level gave 10 of an entitlement and the
  // new one gives 15, `raiseBonuses` sums -10 and 15 to a single increase of 5.
  const before = privilegesAt(ctx, ctx.player.vipLevel).map(([id = 0, value = 0]) => [id, -value]);
  raiseBonuses(ctx, [...privilegesAt(ctx, level), ...before]);
  ctx.player.vipLevel = level;
  ctx.push(Wss_NotifyType.T17_VipLevel, { vipLevel: level });
}

/** VIP levels, which follow from the experience that products bring, and their gifts. */
export default defineModule({
  state: { vip: () => ({ exp: 0, claimed: [] }) },

  routes: [
    route('roleInfo.vipInfo', noArgs, ({ player: { vip, vipLevel } }) => ({
      vipInfo: { level: vipLevel, exp: vip.exp, rewardId: vip.claimed },
    })),

    route('roleInfo.vipLvReward', z.tuple([z.int()]), (ctx, level) => {
      const { vip, vipLevel } = ctx.player;
      const { level_reward } = ctx.tables.row('vip_level', level);
      requireFeature(ctx, Function_ID.VIP_1048);
      if (level > vipLevel) refuse('LevelTooLow');
      if (vip.claimed.includes(level)) refuse('AlreadyClaimed');
      vip.claimed.push(level);
      ctx.items.give(level_reward);
    }),
  ],

  on: {
    productCredited(ctx, { product }) {
      const { vip, vipLevel } = ctx.player;
      vip.exp += itemAmounts(product.vip_exp)[0]?.count ?? 0;
      const reached = ctx.tables.rows('vip_level').filter(({ exp }) => exp <= vip.exp);
      // Takes the last row reached, so the table must run from the lowest level to the highest. A
      // big purchase may skip levels: only the final level's privileges are added, but the skipped
      // gifts stay claimable.
      const level = reached.at(-1)?.id ?? 0;
      if (level > vipLevel) raiseVipTo(ctx, level);
    },
  },
});
