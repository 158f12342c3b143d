import { NEWCOMER_LEVEL, RookieStep } from '@/game/guide/RookieStep';
import type { Context } from '../core/Context';
import { defineModule } from '../kit';

function reach({ player: { profile } }: Context, step: RookieStep): void {
  profile.guideId = Math.max(profile.guideId, step);
}

/** Records how far a newcomer has come, so that a reload takes up their script at a point from which it can go on. */
export default defineModule({
  on: {
    renamed(ctx, { isRookie }) {
      if (isRookie) reach(ctx, RookieStep.Step2Guide);
    },
    cultivationStarted: (ctx) => reach(ctx, RookieStep.Step3Finish),
    // A developer who skipped ahead never plays the script, and the client keeps events and pop-ups for its end.
    loggedIn(ctx) {
      if (ctx.player.level > NEWCOMER_LEVEL) reach(ctx, RookieStep.Step3Finish);
    },
  },
});
