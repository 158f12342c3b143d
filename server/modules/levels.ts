/*
 * Turns gained experience into levels and keeps prosperity in step with them. A gain of the
 * experience currency starts the threshold loop, which writes back the unspent rest and hands the
 * new level to `raiseLevelTo`. The handlers for levels reached and lost move prosperity by one
 * fixed amount per level.
 */
import { type Context, Currency, cellNumbers, defineModule, type Tables } from '../kit';
import { addProsperity, raiseLevelTo } from '../rules/levels';
import { setting } from '../rules/settings';

const PROSPERITY_PER_LEVEL = 20;
const BEST_SAMPLE_VIP_LEVEL = 5;

const maxLevel = (tables: Tables) => setting({ tables }, 'max_level');

/** Spends the experience on levels. It goes without a delta, because the client pays the same thresholds itself. */
function spendExperience(ctx: Context): void {
  let { level } = ctx.player;
  let exp = ctx.items.count(Currency.exp);
  // If levels 1 and 2 cost 10 and 20, then 35 experience at level 1 ends at level 3 with 5 left.
  // At the maximum level nothing is spent, so further experience piles up.
  for (; level < maxLevel(ctx.tables); level++) {
    const needed = ctx.tables.row('player_level', level).exp;
    if (exp < needed) break;
    exp -= needed;
  }
  ctx.items.set(Currency.exp, exp);
  raiseLevelTo(ctx, level);
}

function entries(totals: Record<number, number>): [id: number, total: number][] {
  return Object.entries(totals).map(([id, total]) => [Number(id), total]);
}

/** Experience and levels, and what grows with them: entitlements and prosperity. */
export default defineModule({
  state: {
    level: () => 1,
    // The starting level counts too, although no level was reached to add its share.
    prosperity: () => PROSPERITY_PER_LEVEL,
    vipLevel: () => 0,
    bonuses: ({ tables }) => ({
      gains: Object.fromEntries(cellNumbers(tables.row('player_level', 1).level_bonuses)),
      buffs: {},
    }),
  },

  fields: {
    'game.init': ({ player: { bonuses } }) => ({
      userBonuses: entries(bonuses.gains).map(([bonusesId, total]) => ({
        bonusesId,
        bonuses: total,
        bonusesLimit: '',
      })),
      buff: entries(bonuses.buffs).map(([buffId, buff]) => ({ buffId, buff, limitBuff: '', design: '' })),
    }),
  },

  on: {
    itemGained(ctx, { itemId }) {
      if (itemId === Currency.exp) spendExperience(ctx);
    },
    levelReached: (ctx) => addProsperity(ctx, PROSPERITY_PER_LEVEL),
    levelsLost: (ctx, { count }) => addProsperity(ctx, -count * PROSPERITY_PER_LEVEL),
    sampleSeeded(ctx, { progress }) {
      // Progress 0 gives level 1 and progress 1 the maximum; with a maximum of 61, progress 0.5
      // gives 31.
      raiseLevelTo(ctx, 1 + Math.round(progress * (maxLevel(ctx.tables) - 1)));
      // Squaring holds the middle down: progress 0.5 gives floor(1.25) = 1, and 5 takes progress
      // 1.
      ctx.player.vipLevel = Math.floor(progress ** 2 * BEST_SAMPLE_VIP_LEVEL);
    },
  },
});
