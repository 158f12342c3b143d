import { Currency } from '@server/kit';
import { raiseLevelTo } from '@server/rules/levels';
import { RookieStep } from '@/game/guide/RookieStep';
import type { Arrangement } from './Hands';

/** Where a browser keeps the id that it logs in with. */
export const OPEN_ID_KEY = 'OPENIDKEY';

export const SETTLED = { level: 10, gold: 20_000, diamonds: 1000 } as const;

/** Past the newcomer script and every tutorial, with the single-player features open and nothing popping up. */
export const settledPlayer: Arrangement = (player, ctx) => {
  player.profile.guideId = RookieStep.Step3Finish;
  // Features open along the main chain. Its last step is one that a test hardly finishes by accident.
  player.mainTask.id = ctx.tables.rows('taskmain').at(-1)?.id ?? 0;
  atLevel(SETTLED.level)(player, ctx);
  ctx.items.set(Currency.gold, SETTLED.gold);
  ctx.items.set(Currency.diamonds, SETTLED.diamonds);
};

/** Raises the player to the start of a level, with its entitlements. */
export function atLevel(level: number): Arrangement {
  return (_player, ctx) => raiseLevelTo(ctx, level);
}

/** Adds items, by item id. */
export function owning(counts: Readonly<Record<number, number>>): Arrangement {
  return (_player, ctx) => {
    for (const [itemId, count] of Object.entries(counts)) ctx.items.give(Number(itemId), count);
  };
}
