import type { Hands } from '../Hands';

const POP_SECONDS = 0.3;
const BLANK_AREA = { x: 375, y: 70 };

export async function waitForReward(game: Hands): Promise<void> {
  await game.waitForView('GetRewardView');
  await game.advance({ seconds: POP_SECONDS });
}

/** Closes the pop-up on top by a tap on its backdrop. */
export async function tapBlank(game: Hands, point = BLANK_AREA): Promise<void> {
  await game.advance({ seconds: 0.3 });
  await game.tapAt(point);
}

export async function closeReward(game: Hands): Promise<void> {
  await waitForReward(game);
  await tapBlank(game);
}

export async function openBag(game: Hands): Promise<void> {
  await game.tapNamed('BtnMenu');
  await game.tapText('背包');
  await game.waitForView('BagView');
}

/** From the open bag, through the item's tip, to its use dialog. */
export async function startUsing(game: Hands, itemName: string): Promise<void> {
  await game.tapText(itemName, { within: 'BagView' });
  await game.tapText('使用', { within: 'PropTipView' });
  await game.waitFor('最大');
}
