import type { Game } from '../Game';

/** Whether the node of this name shows the mark. */
export function wears(game: Game, button: string, mark: 'lock' | 'redDot'): boolean {
  const nodes = [...game.client.engine.director.root.walk()];
  return nodes.some((node) => node.name === mark && node.parent?.name === button && node.activeInHierarchy);
}
