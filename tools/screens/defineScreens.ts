import type { BrowserGame, BrowserGameOptions } from '@tests/harness/BrowserGame';
import type { Tools } from '../buildClient';

/** Saves the screen as it is now, under this name. */
export type Snap = (name: string) => Promise<void>;

/** One page load that walks through several screens. */
export interface Tour extends BrowserGameOptions {
  /** For a tour of the developer tools, which gets a site of its own. */
  readonly tools?: Tools;
  visit(game: BrowserGame, snap: Snap): Promise<void>;
}

/** The default export of each file in tests/screens: its tours, by name. */
export function defineScreens(tours: Readonly<Record<string, Tour>>): Readonly<Record<string, Tour>> {
  return tours;
}
