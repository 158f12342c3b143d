import type { Game } from './Game';
import type { ViewName } from './Probe';

/** `everyScreen` of a headless game. Its questions to the server are answered only while time passes. */
export async function screensOf(game: Game): Promise<[view: ViewName, params: unknown][]> {
  const { everyScreen } = await import('./everyScreen');
  const { assets } = game.client.engine;
  await Promise.all(assets.moduleBundles.map((name) => assets.importBundle(name)));
  let isSettled = false;
  const screens = everyScreen();
  const settle = () => {
    isSettled = true;
  };
  screens.then(settle, settle);
  await game.until('the sample parameters', () => isSettled, 30);
  return screens;
}
