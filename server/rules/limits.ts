import { LimitPeriod } from '@/game/purchase/LimitPeriod';
import { type Context, refuse } from '../kit';

/** How often each thing was had in its current limit period, by the id of its row. */
export type Tally = Record<number, number>;

/** Counts what is about to be had, or refuses when it would pass the limit. */
export function countWithin(tally: Tally, id: number, limit: number, count = 1): void {
  const total = (tally[id] ?? 0) + count;
  if (total > limit) refuse('LimitReached');
  tally[id] = total;
}

/** The listeners that clear a tally's entries when their period has passed. Spread them into a module's `on`. */
export function renewing(
  tallyOf: (ctx: Context) => Tally,
  periodOf: (ctx: Context, id: number) => LimitPeriod | undefined,
) {
  const renew = (period: LimitPeriod) => (ctx: Context) => {
    const tally = tallyOf(ctx);
    for (const id of Object.keys(tally).map(Number)) if (periodOf(ctx, id) === period) delete tally[id];
  };
  return { dayBegan: renew(LimitPeriod.Day), weekBegan: renew(LimitPeriod.Week), monthBegan: renew(LimitPeriod.Month) };
}
