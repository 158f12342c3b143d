import type { Hands } from '../Hands';

/** Waits for the cards of a draw that is not skipped, and turns over those at these places. */
export async function turnCards(game: Hands, ...places: readonly number[]): Promise<void> {
  await game.waitFor(/^点击卡牌/);
  for (const nth of places) await game.tapNamed('card', { within: 'LotteryView', nth });
}

/** Drags the list of a dialog upwards, from a point that lies in it on every screen. */
export function scrollDialog(game: Hands, distance = 400): Promise<void> {
  return game.drag({ x: 375, y: 600 }, { x: 375, y: 600 + distance });
}

export async function openFromActivityList(game: Hands, name: string): Promise<void> {
  await game.tapText('活动');
  await game.waitForView('ActivityEnterView');
  for (let drags = 0; drags < 5 && !(await game.sees({ text: name, within: 'ActivityEnterView' })); drags++) {
    await scrollDialog(game);
  }
  await game.tapText(name, { within: 'ActivityEnterView' });
}
