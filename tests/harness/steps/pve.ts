import type { Hands } from '../Hands';

const ENTRANCE_SECONDS = 0.6;
export const SHOW_SECONDS = 4.4;

/** From the tour's map to an area's chapter. */
export async function enterArea(game: Hands, chapterName: string): Promise<void> {
  await game.tapText(chapterName, { within: 'PveTourView' });
  await game.waitForView('PveChapterView');
}

/** From the chapter to the battle's preparation. */
export async function challenge(game: Hands): Promise<void> {
  await game.tapText('开始挑战');
  await game.waitFor('开始比拼');
  await game.advance({ seconds: ENTRANCE_SECONDS });
}

/** Starts the battle and watches all of it. */
export async function fight(game: Hands): Promise<void> {
  await game.tapText('开始比拼');
  await game.waitFor('跳过');
  await game.idle(SHOW_SECONDS);
}

export async function openCart(game: Hands): Promise<void> {
  await game.tapNamed('cartEntry');
  await game.waitForView('PveHuacheView');
}
