import type { Hands } from '../Hands';

/** Longer than the celebration of a make. */
const ARRANGING_SECONDS = 3;

/** On the open flower table. */
export async function pickFlowers(game: Hands, ...names: readonly string[]): Promise<void> {
  for (const name of names) await game.tapText(name, { within: 'FlowerTableView' });
}

/** Makes what is picked, and waits until it is presented. */
export async function makeArrangement(game: Hands): Promise<void> {
  await game.tapText('制作', { within: 'FlowerTableView' });
  await game.waitForView('FlowerTableMakeDoneView');
  await game.advance({ seconds: ARRANGING_SECONDS });
}

export async function confirm(game: Hands): Promise<void> {
  await game.waitForView('TipView');
  await game.tapText('确定', { within: 'TipView' });
}

export async function openShopLevel(game: Hands): Promise<void> {
  await game.tapNamed('BtnSmallShop');
  await game.waitFor('晋升');
}
