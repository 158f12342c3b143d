/*
 * Pays the first-charge gift in daily parts: a credited purchase adds a record to the player's
 * state, and the claim route finds that record through the `pay_id` of the requested row, then
 * marks the day and gives the reward.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { FirstChargeRecord } from '@/game/purchase/purchaseApi';
import { defineModule, noArgs, refuse, route } from '../kit';
import { CLIENT_LEAD_SECONDS, dayNumber } from '../rules/calendar';

declare module '../core/state' {
  interface PlayerState {
    firstCharge: FirstChargeRecord[];
  }
}

/** The first-charge gift. Day 1 is that of the purchase, and a day waits until it is claimed. */
export default defineModule({
  state: { firstCharge: () => [] },

  routes: [
    route('recharge.rewardMultipleInit', noArgs, ({ player }) => ({ gift: player.firstCharge })),

    route('recharge.rewardMultiple', z.tuple([z.int()]), (ctx, rowId) => {
      const { pay_id, count: day, reward } = ctx.tables.row('pay_multiple_collection', rowId);
      const { claimed, time } = ctx.player.firstCharge.find(({ payId }) => payId === pay_id) ?? refuse('NotBought');
      if (claimed.includes(day)) refuse('AlreadyClaimed');
      // Day 1 adds nothing, so it opens on the day of the purchase itself. For a purchase on day
      // 100, the part with `count` 3 needs day 102.
      if (dayNumber(ctx.now + CLIENT_LEAD_SECONDS) < dayNumber(time) + day - 1) refuse('NotReady');
      claimed.push(day);
      ctx.items.give(reward);
    }),
  ],

  on: {
    productCredited({ player, now }, { product }) {
      if (product.pay_shop !== Function_ID.FirstChargeGift_1042) return;
      player.firstCharge.push({ payId: product.id, claimed: [], time: now });
    },
  },
});
