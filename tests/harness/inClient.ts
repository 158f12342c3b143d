import type { GameModules } from '@/core/modules/createModules';
import type { BrowserGame } from './BrowserGame';
import type { Game } from './Game';

export type AnyGame = Game | BrowserGame;

/** Runs a function on the client's modules. It sees nothing but its arguments, since a browser gets it as text. */
export async function inClient<T, Arg>(
  game: AnyGame,
  action: (modules: GameModules, arg: Arg) => T,
  arg: Arg,
): Promise<T> {
  return 'inPage' in game ? game.inPage(action, arg) : action(game.modules, arg);
}
