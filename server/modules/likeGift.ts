/*
 * Turns the day's visits into a score that opens gift stages for the host. Guestbook records
 * collect in `goodwill`, and the score is worked out from that list whenever it is needed, so it
 * is stored nowhere. A claim reads it through `milestoneProgressAsked`, and a new day clears the
 * list and the claims together.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { VisitDeed, type VisitorRecord } from '@/game/characters/charactersApi';
import { type Context, defineModule, noArgs, route } from '../kit';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { claimedMilestones, claimMilestone, type Milestone, resetMilestones } from '../rules/milestones';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    /** Today's steps and likes, the newest first. Deleting the visitors' history leaves them. */
    goodwill: VisitorRecord[];
  }
}

const FULL_SCORE = 100;

/**
 * With 5 for a like and 2 for a step, three likes and four steps make 23. Whatever is not a like
 * is paid as a step, which holds because thefts are kept out of the list.
 */
function score(ctx: Context): number {
  const worth = ({ b }: VisitorRecord) =>
    b === VisitDeed.Like ? setting(ctx, 'dianzan_score') : setting(ctx, 'caiyicai_score');
  return Math.min(
    FULL_SCORE,
    ctx.player.goodwill.reduce((sum, record) => sum + worth(record), 0),
  );
}

/**
 * The stages whose target lies within `upTo` and that have no claim yet, in table order.
 */
function unclaimedStages(ctx: Context, upTo: number): Milestone[] {
  const claimedIds = claimedMilestones(ctx, Function_ID.GoodLike).map(({ id }) => id);
  return ctx.tables
    .rows('public_progress_reward')
    .filter(
      (row) => row.function_id === Function_ID.GoodLike && row.target_value <= upTo && !claimedIds.includes(row.id),
    );
}

function isGiftWaiting(ctx: Context): boolean {
  return isFeatureOpen(ctx, Function_ID.GoodLike) && unclaimedStages(ctx, score(ctx)).length > 0;
}

/** The daily gift that visitors' steps and likes earn their host. */
export default defineModule({
  state: { goodwill: () => [] },

  routes: [
    route('friend.rewardInit', noArgs, (ctx) => ({
      score: score(ctx),
      status: Number(isGiftWaiting(ctx)),
      visitorRecordList: ctx.player.goodwill,
    })),
  ],

  fields: { 'game.init': (ctx) => ({ visitLikeReward: Number(isGiftWaiting(ctx)) }) },

  on: {
    // Added at the front, since the list is sent to the client as it stands, newest first.
    guestbookSigned({ player }, record) {
      if (record.b !== VisitDeed.Steal) player.goodwill.unshift(record);
    },
    // The answer goes into the question object itself; questions about other features are left
    // untouched for their own modules.
    milestoneProgressAsked(ctx, question) {
      if (question.functionId !== Function_ID.GoodLike) return;
      requireFeature(ctx, Function_ID.GoodLike);
      question.progress = score(ctx);
    },
    // The screen claims only the last stage reached, so each claim brings the stage below with it.
    milestoneClaimed(ctx, { functionId, target }) {
      // The stage just claimed must already count as claimed here, or it would be picked again.
      // The last match is the nearest stage below only while the rows run by rising target.
      const below = functionId === Function_ID.GoodLike ? unclaimedStages(ctx, target).at(-1) : undefined;
      if (below) claimMilestone(ctx, below);
    },
    dayBegan(ctx) {
      // Claims left over from yesterday would keep today's stages shut, so both are cleared.
      ctx.player.goodwill = [];
      resetMilestones(ctx, Function_ID.GoodLike);
    },
  },
});
