import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { LvRewardStatus } from '@/game/mainui/level/lvReward/lvRewardApi';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { requireFeature } from '../rules/features';

declare module '../core/state' {
  interface PlayerState {
    /** The levels whose reward on the growth path was claimed. */
    claimedLevels: number[];
  }
}

/** The level that everybody starts on pays nothing. */
const FIRST_LEVEL = 1;

function statusOf({ player }: Context, level: number): LvRewardStatus {
  if (level === FIRST_LEVEL || player.claimedLevels.includes(level)) return LvRewardStatus.Claimed;
  return level <= player.level ? LvRewardStatus.Claimable : LvRewardStatus.NotReached;
}

/** The rewards of the player levels. The client works out their badge from the claimed levels. */
export default defineModule({
  state: { claimedLevels: () => [] },

  routes: [
    route('growthRode.getReceivedReward', noArgs, ({ player }) => ({ levelIds: player.claimedLevels })),

    route('growthRode.rewardCollection', z.tuple([z.array(z.int()).min(1)]), (ctx, levels) => {
      requireFeature(ctx, Function_ID.GrowPath_1044);
      for (const level of levels) {
        const status = statusOf(ctx, level);
        if (status !== LvRewardStatus.Claimable)
          refuse(status === LvRewardStatus.Claimed ? 'AlreadyClaimed' : 'LevelTooLow');
        ctx.player.claimedLevels.push(level);
        ctx.items.give(ctx.tables.row('player_level', level).level_reward);
      }
    }),

    route('lvReward_info', noArgs, (ctx) => ({
      rewardInfo: Object.fromEntries(ctx.tables.rows('player_level').map(({ id }) => [id, statusOf(ctx, id)])),
    })),
  ],
});
