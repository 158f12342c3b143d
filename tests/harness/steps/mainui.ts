/*
 * Reaches the menu and the main task from the main screen, waiting for the view before a tap is
 * confined to it.
 */
import type { Hands } from '../Hands';

/** Opens the main menu and taps one of its items. */
export async function tapInMenu(game: Hands, caption: string): Promise<void> {
  await game.tapNamed('BtnMenu');
  await game.waitForView('MainMenuView');
  await game.tapText(caption, { within: 'MainMenuView' });
}

export async function openMainTask(game: Hands): Promise<void> {
  await game.tapNamed('taskNode');
  await game.waitForView('MainTaskView');
}

/**
 * Returns right after the tap, without waiting for its outcome.
 */
export async function claimMainTask(game: Hands): Promise<void> {
  await openMainTask(game);
  await game.tapText('领取', { within: 'MainTaskView' });
}
