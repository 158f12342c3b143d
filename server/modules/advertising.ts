import { z } from 'zod';
import { ADGiftType } from '@/game/purchase/advertApi';
import { defineModule, type Reply, route } from '../kit';
import { countView } from '../rules/adverts';

declare module '../core/state' {
  interface PlayerState {
    /** Today's views by ad id, and the videos watched in all. */
    adverts: { views: Record<number, number>; watched: number };
  }
  interface Announcements {
    /** The feature that offers the advert does its part, and may add to the reply. */
    advertWatched: { functionId: number; reply: Reply<'advertising.recordAdvertisingView'> };
  }
}

/** Rewarded adverts. TODO(purchase): limits by week, month and lifetime, and the milestones of watched videos. */
export default defineModule({
  state: { adverts: () => ({ views: {}, watched: 0 }) },

  routes: [
    route('advertising.recordAdvertisingView', z.tuple([z.int()]), (ctx, adId) => {
      const advert = ctx.tables.row('advertising', adId);
      const { function_id, gift_type, reward } = advert;
      countView(ctx, advert);
      if (gift_type === ADGiftType.Video) ctx.player.adverts.watched++;
      ctx.items.give(reward);
      const reply = {};
      ctx.announce('advertWatched', { functionId: function_id, reply });
      return reply;
    }),
  ],

  fields: {
    'game.initOther': ({ player: { adverts }, tables }) => ({
      advertising: tables.rows('advertising').map(({ id }) => `${id}#${adverts.views[id] ?? 0}`),
      advertisingProgress: adverts.watched,
    }),
  },

  on: {
    dayBegan({ player }) {
      player.adverts.views = {};
    },
  },
});
