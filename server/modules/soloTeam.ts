/*
 * Runs the solo team event: while its period lasts, finished orders earn points, held as the count
 * of an item. Other modules drive it through events: they ask for the ladder's progress, which is
 * capped here, and announce a new period, which clears points and claims.
 */
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, defineModule, noArgs, route } from '../kit';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { claimedBoxes, resetMilestones } from '../rules/milestones';
import { periodOf } from '../rules/schedule';
import { setting } from '../rules/settings';

const FEATURE = Function_ID.SoloTeam_2101;

const pointsItem = (ctx: Context) => setting(ctx, Global_Const.SoloTeam_Progress_ItemID);

/** The last target of the last cycle. */
function topOfLadder(ctx: Context): number {
  const steps = ctx.tables.rows('progress_reward').filter(({ function_id }) => function_id === FEATURE);
  // With a last target of 500 and 3 rounds the top is 1500. A setting of 0 counts as one round,
  // and a ladder without steps gives 0. The last row must hold the highest target.
  return (steps.at(-1)?.target_value ?? 0) * Math.max(1, setting(ctx, Global_Const.SoloTeam_Round_MaxNum));
}

/** The solo team event. Its ladder is claimed like all boxes; see `rules/milestones`. */
export default defineModule({
  routes: [
    route('teamUp.info', noArgs, (ctx) => {
      requireFeature(ctx, FEATURE);
      return { hasReward: claimedBoxes(ctx, FEATURE) };
    }),
  ],

  on: {
    orderDone(ctx) {
      if (!isFeatureOpen(ctx, FEATURE) || periodOf(ctx, FEATURE).phase !== 'during') return;
      // Draws one row, weighted by its probability, and that row decides the points.
      const { event_points } = ctx.random.weighted(ctx.tables.rows('solo_score_event'), (event) => event.probability);
      ctx.items.give(pointsItem(ctx), event_points);
    },
    milestoneProgressAsked(ctx, question) {
      // The answer is given by changing the question itself.
      if (question.functionId === FEATURE) question.progress = Math.min(question.progress, topOfLadder(ctx));
    },
    periodBegan(ctx, { unlockId }) {
      if (unlockId !== FEATURE) return;
      ctx.items.set(pointsItem(ctx), 0);
      resetMilestones(ctx, FEATURE);
    },
  },
});
