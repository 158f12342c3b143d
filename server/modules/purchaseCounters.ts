import { Function_ID } from '@/core/unlock/Function_ID';
import { NO_TIME } from '@/game/player/ProfileType';
import { defineModule } from '../kit';

/** These counts last until the month's end, and all others until midnight. */
const MONTHLY: readonly number[] = [Function_ID.DailySignIn_1017];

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
      player.purchases = Object.fromEntries(
        Object.entries(player.purchases).filter(([id]) => MONTHLY.includes(Number(id))),
      );
    },
    monthBegan({ player }) {
      player.purchases = {};
    },
  },
});
