import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, defineModule, type ItemAmount, itemAmounts, itemText, noArgs, refuse, route } from '../kit';
import { rollDrop } from '../rules/drops';
import { requireFeature } from '../rules/features';
import { requireRunning } from '../rules/schedule';
import { setting } from '../rules/settings';

type Pool = TableRow<'draw'>;

declare module '../core/state' {
  interface PlayerState {
    /** The draws since each pool's guaranteed reward last came. They outlast a limited pool's period. */
    drawsSincePrize: Record<number, number>;
  }
}

const FEATURE = Function_ID.FlowerWish_1041;

const timesOf = ({ player }: Context, { id }: Pool) => player.drawsSincePrize[id] ?? 0;

/** One roll of the pool's drop, unless the guarantee is due. Winning the prize by luck also starts the count afresh. */
function drawOnce(ctx: Context, pool: Pool): ItemAmount {
  const [prize] = itemAmounts(pool.pool_guaranteed_reward_item);
  const times = timesOf(ctx, pool) + 1;
  const isDue = pool.pool_guarantee_draw_count > 0 && times >= pool.pool_guarantee_draw_count;
  const won = (isDue && prize) || (rollDrop(ctx, pool.pool_drop_group_id).at(-1) ?? refuse('NotFound', 'empty pool'));
  ctx.player.drawsSincePrize[pool.id] = won.itemId === prize?.itemId ? 0 : times;
  return won;
}

/** A flower's card is never used up, so a second one is paid in the pool's points, by its grade. */
function pay(ctx: Context, pool: Pool, won: ItemAmount): void {
  const flower = ctx.tables.rows('flowers').find(({ need_flower_cardId }) => need_flower_cardId === won.itemId);
  if (!flower || !ctx.items.has(won.itemId)) ctx.items.give([won]);
  else ctx.items.give(pool.pool_draw_score, flower.flower_grade_id * setting(ctx, 'draw_spare_card_points'));
}

/** The draw pools. Each is open while the activity that names it runs. */
export default defineModule({
  state: { drawsSincePrize: () => ({}) },

  routes: [
    route('draw.info', noArgs, (ctx) => ({
      drawList: ctx.tables.rows('draw').map((pool) => ({ drawId: pool.id, times: timesOf(ctx, pool) })),
    })),

    route('draw.draw', z.tuple([z.int(), z.int()]), (ctx, drawId, count) => {
      const pool = ctx.tables.row('draw', drawId);
      requireFeature(ctx, FEATURE);
      requireRunning(ctx, FEATURE, drawId);
      if (!pool.pool_draw_count.includes(count)) refuse('BadArguments', `${count} draws at once`);
      ctx.items.take(itemAmounts(pool.pool_draw_consumable_item).slice(0, 1), count);
      ctx.items.give(pool.pool_draw_score, count);
      const rewards = Array.from({ length: count }, () => drawOnce(ctx, pool));
      for (const won of rewards) pay(ctx, pool, won);
      ctx.announce('drew', { count });
      return { times: timesOf(ctx, pool), getReward: rewards.map((won) => itemText([won])) };
    }),
  ],
});
