import { NO_RED_DOTS } from '@/core/redpoint/redPointApi';
import { defineModule, noArgs, route } from '../kit';
import { pushRedDot } from '../rules/redDots';

const GUILD_FLAGS = ['guildApply', 'guildDonate', 'guildGift', 'guildPlant', 'guildBargain'] as const;

/** The flags are not stored: each feature works out its own from its state, as `fields` of this reply. */
export default defineModule({
  routes: [route('redDot.getRedDot', noArgs, (ctx) => ({ ...NO_RED_DOTS, ...ctx.collect('redDot.getRedDot') }))],

  on: {
    // What waits in the guild has been told to its members alone.
    guildJoined(ctx) {
      const flags = ctx.isOnline ? ctx.collect('redDot.getRedDot') : {};
      for (const flag of GUILD_FLAGS) if (flags[flag]) pushRedDot(ctx, flag);
    },
  },
});
