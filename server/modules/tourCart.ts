/*
 * Lets the player collect what the cart earned while idle, claim a reward for each cart level and
 * pay for the next level. The routes that change the cart start from settledCart, so that time
 * already passed is counted before the level or the start time changes. The red dot follows from
 * the same state.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { cartEarnings, cartIntervals, cartRecord, settledCart } from '../rules/cart';
import { rollDrop } from '../rules/drops';
import { isFeatureOpen } from '../rules/features';
import { pushRedDot } from '../rules/redDots';

const firstYieldAt = (ctx: Context) => ctx.player.cart.startTime + Math.min(...cartIntervals(ctx));

function hasSomethingToClaim(ctx: Context): boolean {
  const { level, claimedLevels } = ctx.player.cart;
  // Claimed levels are distinct and none exceeds the cart's level, so comparing counts is enough:
  // at level 3 with two claimed, one reward is left.
  return isFeatureOpen(ctx, Function_ID.PVE_1039) && (claimedLevels.length < level || ctx.now >= firstYieldAt(ctx));
}

/** The tour's flower cart: its idle earnings, its levels and their rewards. */
export default defineModule({
  state: { cart: () => ({ level: 1, claimedLevels: [], startTime: 0, countedSeconds: 0, earnings: {} }) },

  routes: [
    route('cruise.carInfo', noArgs, (ctx) => ({ cruiseCar: cartRecord(ctx) })),

    route('cruise.getAfkReward', noArgs, (ctx) => {
      const cart = settledCart(ctx);
      const earnings = cartEarnings(cart);
      if (earnings.length === 0) refuse('CartEmpty');
      ctx.items.give(earnings);
      // The three fields are reset together, since leftover seconds or earnings would count
      // towards the next claim.
      Object.assign(cart, { startTime: ctx.now, countedSeconds: 0, earnings: {} });
      return { startTime: cart.startTime };
    }),

    route('cruise.cruiseCarLvReward', z.tuple([z.int()]), (ctx, level) => {
      const cart = settledCart(ctx);
      const row = ctx.tables.row('cruise_car', level);
      if (level > cart.level) refuse('CartLevelTooLow');
      if (cart.claimedLevels.includes(level)) refuse('AlreadyClaimed');
      cart.claimedLevels.push(level);
      ctx.items.give(rollDrop(ctx, row.level_reward));
    }),

    route('cruise.upgradeCruiseCar', noArgs, (ctx) => {
      const cart = settledCart(ctx);
      // Checked before the payment, so a cart at the top level costs the player nothing.
      if (!ctx.tables.find('cruise_car', cart.level + 1)) refuse('MaxLevel');
      ctx.items.take(ctx.tables.row('cruise_car', cart.level).upgrade_cost);
      cart.level++;
      return { cruiseCar: cartRecord(ctx) };
    }),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ pve: Number(hasSomethingToClaim(ctx)) }) },

  on: {
    secondPassed(ctx) {
      // Equality makes the push happen at the one second the yield falls due; later requests learn
      // of it from redDot.getRedDot.
      if (ctx.now === firstYieldAt(ctx)) pushRedDot(ctx, 'pve');
    },
  },
});
