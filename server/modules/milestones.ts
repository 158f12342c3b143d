import { z } from 'zod';
import { type Context, defineModule, refuse, route } from '../kit';
import { claimedBoxes, claimMilestone, type Milestone } from '../rules/milestones';

/** One cycle of a repeating row is as long as its feature's highest target. */
function progressBefore(ctx: Context, row: Milestone, round: number): number {
  if (round <= 1) return 0;
  if (!row.is_repeatable) refuse('BadArguments', `milestone ${row.id} does not repeat`);
  const boxes = ctx.tables.rows('progress_reward').filter(({ function_id }) => function_id === row.function_id);
  return (round - 1) * Math.max(...boxes.map(({ target_value }) => target_value));
}

/** Gives back all claimed boxes of the features concerned. */
function claimPublic(ctx: Context, keys: readonly number[]): number[] {
  const rows = keys.map((key) => ctx.tables.row('public_progress_reward', key));
  for (const row of rows) claimMilestone(ctx, row);
  const features = new Set(rows.map(({ function_id }) => function_id));
  return [...features].flatMap((functionId) => claimedBoxes(ctx, functionId));
}

/** The claims of reward boxes. Their features supply the progress; see `rules/milestones`. */
export default defineModule({
  state: { milestones: () => ({}) },

  routes: [
    route('game.progress', z.tuple([z.int(), z.int().min(0)]), (ctx, id, round) => {
      const row = ctx.tables.row('progress_reward', id);
      claimMilestone(ctx, row, progressBefore(ctx, row, round));
      return { id };
    }),
    route('game.commonProgressReward', z.tuple([z.int()]), (ctx, pr) => ({ pr, rewardIds: claimPublic(ctx, [pr]) })),
    route('game.batchCommonProgressReward', z.tuple([z.array(z.int()).min(1)]), (ctx, pr) => ({
      pr,
      rewardIds: claimPublic(ctx, pr),
    })),
  ],
});
