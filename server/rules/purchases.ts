import type { TableRow } from '@/config/tables';
import { type Context, refuse } from '../kit';

declare module '../core/state' {
  interface PlayerState {
    /** Today's purchases by feature id. */
    purchases: Record<number, number>;
  }
}

/** The rung of a feature's price ladder for the purchase with this number. */
export function priceRung({ tables }: Context, functionId: number, count: number): TableRow<'purchase_frequency'> {
  const rungs = tables
    .rows('purchase_frequency')
    .filter((row) => row.function_id === functionId)
    .sort((a, b) => a.purchase_count - b.purchase_count);
  const rung = rungs.filter((row) => row.purchase_count <= count).at(-1) ?? rungs[0];
  return rung ?? refuse('NotFound', `feature ${functionId} has no prices`);
}

/** Charges and counts today's next purchase. Handing over what it buys is left to the caller. */
export function payForNext(ctx: Context, functionId: number, dailyLimit = Infinity): TableRow<'purchase_frequency'> {
  const count = (ctx.player.purchases[functionId] ?? 0) + 1;
  if (count > dailyLimit) refuse('LimitReached');
  const rung = priceRung(ctx, functionId, count);
  ctx.items.take(rung.cost);
  ctx.player.purchases[functionId] = count;
  return rung;
}
