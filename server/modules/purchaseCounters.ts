import { NO_TIME } from '@/game/player/ProfileType';
import { defineModule } from '../kit';

/** Keeps the counts behind the rising prices; features buy through `payForNext`. */
export default defineModule({
  state: { purchases: () => ({}) },

  fields: {
    'game.init': ({ player }) => ({
      purchaseFrequency: Object.entries(player.purchases).map(([id, info]) => ({
        infoType: Number(id),
        info,
        time: NO_TIME,
      })),
    }),
  },

  on: {
    dayBegan({ player }) {
      player.purchases = {};
    },
  },
});
