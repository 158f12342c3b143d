import type { Child, Node } from '@/engine';
import { playerCell } from '@/game/player/cells/playerCells.prefab';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { box, fill, pin, row, space, surface } from '@/widgets/kit';

/** The content width of the social dialogs, and that of the rows in their lists. */
export const CONTENT_WIDTH = 630;
export const ROW_WIDTH = CONTENT_WIDTH - 2 * space.s;
export const ROW_HEIGHT = 128;

/** The sunken area of a list. What follows the list lies over it. */
export function listWell(height: number, list: Child, ...over: readonly Child[]): Node {
  return box(surface.well, { width: CONTENT_WIDTH, height }, fill(list), ...over);
}

/** A row with a player on its left and controls on its right. */
export function playerRow(
  name: string,
  { isShowFight = true },
  ...controls: readonly Child[]
): { readonly node: Node; readonly userItem: UserInfo_item } {
  const userItem = pin(playerCell({ headSize: 92, isShowName: true, isShowFight }), { left: space.m });
  const right = pin(row({ gap: space.s }, ...controls), { right: space.m });
  return { node: box(surface.card, { name, width: ROW_WIDTH, height: ROW_HEIGHT }, userItem, right), userItem };
}
