import type { FakeHost } from './FakeHost';
import { type Game, startGame } from './Game';
import { settledPlayer } from './players';

/** A settled player in the game. A host logs in with an account of its own, which is not the game's `userId`. */
export async function startOnHost(host: FakeHost | undefined): Promise<{ game: Game; userId: number }> {
  const game = await startGame({ host, enter: false });
  await game.waitForView('BeginStartView');
  const userId = (await import('@/launcher/GameCtrl')).GameCtrl.Instance.account.userId ?? 0;
  game.server.edit(userId, settledPlayer);
  await game.reload();
  return { game, userId };
}
