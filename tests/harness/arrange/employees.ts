import { setFavourLevel } from '@server/rules/employees';
import type { Arrangement } from '../Hands';

/** Hires an employee at a favour level, with the break-throughs and skills that go with it. */
export function withEmployee(id: number, level = 1): Arrangement {
  return (_player, ctx) => {
    ctx.items.give(id);
    setFavourLevel(ctx, id, level);
  };
}

export function benchIdleFor(seconds: number): Arrangement {
  return (player, ctx) => {
    player.workBench.startTime = ctx.now - seconds;
  };
}
