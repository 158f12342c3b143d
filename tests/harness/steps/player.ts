/*
 * Opens the player's own card, its decorations and the settings, waiting for each view by name;
 * openDecorations needs the card that openOwnCard leaves open.
 */
import type { Hands } from '../Hands';

export async function openOwnCard(game: Hands): Promise<void> {
  await game.tapNamed('headbar/portrait');
  await game.waitForView('UserInfoView');
}

/** From the own card. */
export async function openDecorations(game: Hands, tab: string): Promise<void> {
  await game.tapText('装饰', { within: 'UserInfoView' });
  await game.waitForView('UserInfo_EquipThrinkView');
  // Returns without waiting for the tab's contents.
  await game.tapText(tab);
}

export async function openSettings(game: Hands): Promise<void> {
  await game.tapNamed('BtnMenu');
  await game.waitForView('MainMenuView');
  await game.advance({ seconds: 0.5 });
  await game.tapNamed('BtnSetting');
  await game.waitForView('SettingView');
}
