/*
 * Lets a player sign today or pay for a missed day, each giving that day's reward and one step of
 * progress for the boxes. Both routes end in sign, which refuses a day already in signedDays. A
 * new month empties that list together with the box progress, since day numbers repeat.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { dayOfMonth } from '../rules/calendar';
import { requireFeature } from '../rules/features';
import { claimedBoxes, resetMilestones } from '../rules/milestones';
import { payForNext } from '../rules/purchases';
import { pushRedDot } from '../rules/redDots';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    /** Days of this month. */
    signedDays: number[];
  }
}

const FEATURE = Function_ID.DailySignIn_1017;

/** The item whose count is the progress of the boxes. */
const dayToken = (ctx: Context) => setting(ctx, Global_Const.DailySignIn_Progress_ItemID);

function sign(ctx: Context, day: number): void {
  const { player, tables, items } = ctx;
  requireFeature(ctx, FEATURE);
  // The checks precede the changes: a day signed before, or one without a row in the table, is
  // refused before anything is recorded or given.
  if (player.signedDays.includes(day)) refuse('AlreadySigned');
  const { reward } = tables.rows('stick').find(({ count }) => count === day) ?? refuse('NotFound', `day ${day}`);
  player.signedDays.push(day);
  items.give(reward);
  items.give(dayToken(ctx));
  ctx.announce('signedIn');
}

/** The monthly sign-in. Its boxes are claimed like all others; see `rules/milestones`. */
export default defineModule({
  state: { signedDays: () => [] },

  routes: [
    route('attendance.dailyInfo', noArgs, (ctx) => {
      return { info: ctx.player.signedDays, hasReward: claimedBoxes(ctx, FEATURE) };
    }),
    route('attendance.dailyAttendance', noArgs, (ctx) => sign(ctx, dayOfMonth(ctx.now))),
    route('attendance.dailyCompensate', z.tuple([z.int().min(1)]), (ctx, day) => {
      // On the 10th, days 1 to 9 can be made up; the 10th itself belongs to the daily route.
      if (day >= dayOfMonth(ctx.now)) refuse('NotAMissedDay');
      // Before the day's reward, which must not help to pay.
      payForNext(ctx, FEATURE);
      sign(ctx, day);
    }),
  ],

  fields: {
    'redDot.getRedDot': ({ player, now }) => ({
      dailyAttendance: Number(!player.signedDays.includes(dayOfMonth(now))),
    }),
  },

  on: {
    // Pushed without a check, as a new day cannot have been signed yet.
    dayBegan: (ctx) => pushRedDot(ctx, 'dailyAttendance'),
    monthBegan(ctx) {
      ctx.player.signedDays = [];
      // Token count and claimed boxes go back together; otherwise old progress would open the new
      // month's boxes, or old claims would block them.
      ctx.items.set(dayToken(ctx), 0);
      resetMilestones(ctx, FEATURE);
    },
  },
});
