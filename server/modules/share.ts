/*
 * Pays the reward for a share and keeps one record per share id, holding how often and when it was
 * last paid. The same records go out with the reply to game.initOther.
 */
import { z } from 'zod';
import type { ShareRecord } from '@/game/flowers/flowersApi';
import { defineModule, refuse, route } from '../kit';

declare module '../core/state' {
  interface PlayerState {
    shares: ShareRecord[];
  }
}

/** The rewards for sharing. Whether a share really went out is known to the host app alone. */
export default defineModule({
  state: { shares: () => [] },

  routes: [
    route('sundry.getShareReward', z.tuple([z.int()]), ({ player, tables, items, now }, shareId) => {
      const { share_reward, max_reward_limit, reward_get_interval } = tables.row('share', shareId);
      const last = player.shares.find((entry) => entry.shareId === shareId);
      if (last && last.times >= max_reward_limit) refuse('AlreadyClaimed');
      // A first share has no record and skips both limits. With an interval of 60, one paid at 100
      // is refused until 160.
      if (last && now < last.shareTime + reward_get_interval) refuse('NotReady');
      const record = { shareId, times: (last?.times ?? 0) + 1, shareTime: now };
      player.shares = [...player.shares.filter((entry) => entry !== last), record];
      items.give(share_reward);
      return record;
    }),
  ],

  fields: { 'game.initOther': ({ player }) => ({ share: player.shares }) },
});
