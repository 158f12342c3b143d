/** The interface is written in Chinese and a text is its own key, so only the few symbolic keys need an entry. */
const TEXTS: ReadonlyMap<string, string> = new Map([['LoginView.gamelogic', '加载游戏逻辑...']]);

/** The text of a key in the player's language; a key without an entry is its own text. */
export function localize(key: string): string {
  return TEXTS.get(key) ?? key;
}
