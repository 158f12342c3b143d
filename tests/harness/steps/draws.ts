import type { Hands } from '../Hands';

/** Waits for the cards of a draw that is not skipped, and turns over those at these places. */
export async function turnCards(game: Hands, ...places: readonly number[]): Promise<void> {
  await game.waitFor(/^点击卡牌/);
  for (const nth of places) await game.tapNamed('card', { within: 'LotteryView', nth });
}

export async function openFromActivityList(game: Hands, name: string): Promise<void> {
  await game.tapText('活动');
  await game.waitForView('ActivityEnterView');
  for (let drags = 0; drags < 5 && !(await game.sees({ text: name, within: 'ActivityEnterView' })); drags++) {
    await game.drag({ x: 375, y: 450 }, { x: 375, y: 850 });
  }
  await game.tapText(name, { within: 'ActivityEnterView' });
}
