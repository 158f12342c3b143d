import type { res_activityTime } from '@/game/activity/activityApi';
import { defineModule, noArgs, route } from '../kit';
import { type Activity, type Period, periodAt, periodNumber } from '../rules/schedule';

declare module '../core/state' {
  interface PlayerState {
    /** The period in which the player was last seen, by activity id. */
    periods: Record<number, number>;
  }
}

const isOver = ({ during, settle }: Period, now: number) => now >= Math.max(during[1], settle[1]);

/** The run that is on or, when that is over, the next one if there is any. */
function scheduleOf(activity: Activity, now: number): res_activityTime[] {
  const present = periodAt(activity, now);
  const period = isOver(present, now) ? periodAt(activity, now, present.number + 1) : present;
  if (isOver(period, now)) return [];
  const { number, advance, during, settle } = period;
  const { id, unlockId } = activity;
  return [{ peroid: number, stage: 1, unlockId, timeRange: { id, advance, during, settle } }];
}

/** The calendar of the `activity` table; see `rules/schedule`. */
export default defineModule({
  state: { periods: () => ({}) },

  routes: [
    route('activity.times', noArgs, ({ tables, now }) => ({
      times: tables.rows('activity').flatMap((activity) => scheduleOf(activity, now)),
    })),
  ],

  on: {
    catchUp(ctx) {
      const { periods } = ctx.player;
      for (const activity of ctx.tables.rows('activity')) {
        const { id: activityId, unlockId } = activity;
        const number = periodNumber(activity, ctx.now);
        const previous = periods[activityId] ?? number;
        periods[activityId] = number;
        if (number !== previous) ctx.announce('periodBegan', { unlockId, activityId, number, previous });
      }
    },
  },
});
