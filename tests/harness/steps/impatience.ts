import type { Game } from '../Game';

const REPLY_MS = 1500;

/**
 * Taps for a refusal, and then twice while one reply is awaited. Gives back how many calls have gone out: two, for a
 * button that works again after the refusal and is ignored while it waits.
 */
export async function tapImpatiently(game: Game, api: string, tap: () => Promise<void>, again = tap): Promise<number> {
  const earlier = game.requests(api).length;
  game.server.faults.fail(api);
  await tap();
  await game.advance({ seconds: 1 });
  game.server.faults.delay(api, REPLY_MS);
  await tap();
  await game.advance({ seconds: 1 });
  await again();
  await game.advance({ seconds: 1 });
  return game.requests(api).length - earlier;
}
