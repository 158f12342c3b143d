/*
 * Pays out rewarded adverts and keeps two counts in the player's state: a tally of views by advert
 * id, and the number of videos watched since the day began. A recorded view is counted and
 * rewarded, then announced so that the feature offering the advert can extend the reply. The video
 * count is what milestone questions about this feature are answered with, and both counts go to
 * the client with the game's initial data.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ADGiftType } from '@/game/purchase/advertApi';
import { defineModule, noArgs, type Reply, route } from '../kit';
import { countView } from '../rules/adverts';
import { requireFeature } from '../rules/features';
import { renewing, type Tally } from '../rules/limits';
import { claimedBoxes, resetMilestones } from '../rules/milestones';

declare module '../core/state' {
  interface PlayerState {
    /** `watched` counts the day's videos, for the milestones. */
    adverts: { views: Tally; watched: number };
  }
  interface Announcements {
    /** The feature that offers the advert does its part, and may add to the reply. */
    advertWatched: { functionId: number; reply: Reply<'advertising.recordAdvertisingView'> };
  }
}

const viewLimits = renewing(
  ({ player }) => player.adverts.views,
  ({ tables }, id) => tables.find('advertising', id)?.limitation_type,
);

/** Rewarded adverts, and the milestones of watched videos. The client's word that a video was watched is taken. */
export default defineModule({
  state: { adverts: () => ({ views: {}, watched: 0 }) },

  routes: [
    route('advertising.recordAdvertisingView', z.tuple([z.int()]), (ctx, adId) => {
      const advert = ctx.tables.row('advertising', adId);
      const { function_id, gift_type, reward } = advert;
      requireFeature(ctx, function_id);
      countView(ctx, advert);
      if (gift_type === ADGiftType.Video) ctx.player.adverts.watched++;
      ctx.items.give(reward);
      // The announcement and the return share this one object, so whatever a listener writes into
      // it reaches the client.
      const reply = {};
      ctx.announce('advertWatched', { functionId: function_id, reply });
      return reply;
    }),

    route('advertising.advertisingRewardInit', noArgs, (ctx) => ({
      advertisingProcessReward: claimedBoxes(ctx, Function_ID.AD_1047),
    })),
  ],

  fields: {
    'game.initOther': ({ player: { adverts }, tables }) => ({
      advertising: tables.rows('advertising').map(({ id }) => `${id}#${adverts.views[id] ?? 0}`),
      advertisingProgress: adverts.watched,
    }),
  },

  on: {
    ...viewLimits,
    // This handler replaces the one spread in from `viewLimits`, so it must call that one itself
    // and has to stay below the spread. Without the call, the day's renewal of the view tally
    // would be lost.
    dayBegan(ctx) {
      viewLimits.dayBegan(ctx);
      ctx.player.adverts.watched = 0;
      resetMilestones(ctx, Function_ID.AD_1047);
    },
    milestoneProgressAsked(ctx, question) {
      if (question.functionId !== Function_ID.AD_1047) return;
      requireFeature(ctx, Function_ID.AD_1047);
      question.progress = ctx.player.adverts.watched;
    },
  },
});
