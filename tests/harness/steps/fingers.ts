import type { Game } from '../Game';
import type { Target } from '../Hands';

/** Taps each target with a finger of its own, all at the same time. */
export async function tapTogether(game: Game, ...targets: readonly Target[]): Promise<void> {
  const points = [];
  for (const target of targets) points.push((await game.waitFor(target)).point);
  for (const phase of ['down', 'up'] as const)
    for (const [finger, point] of points.entries()) await game.pointer(phase, point, finger);
  await game.advance({ seconds: 0.15 });
}
