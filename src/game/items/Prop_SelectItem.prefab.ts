/*
 * Builds a picker's cell from an item, a jump entry and a selection mark, all inside one tappable
 * node. The last two start hidden, and Prop_SelectItem switches them by the data it is given.
 */
import { type Node, node } from '@/engine';
import { box, colors, column, glyph, hidden, label, pillSurface, pin, surface, tappable, text } from '@/widgets/kit';
import { Prop_SelectItem } from './Prop_SelectItem';
import { ITEM_SIZE, type ItemCellOptions, itemCell } from './Prop_TotalItem.prefab';

const TICK_SIZE = 38;

/** A green edge and a tick over a chosen item's frame; hidden at first. */
export function selectionMark(size: number): Node {
  const tick = box(pillSurface('green'), { width: TICK_SIZE, height: TICK_SIZE }, glyph('check', 26));
  const edge = box(
    surface.selection,
    { name: 'selected', width: size + 4, height: size + 4 },
    pin(tick, { top: -4, right: -4 }),
  );
  return hidden(pin(edge, { top: -2, centerX: 0 }));
}

export function selectItemCell(size: number = ITEM_SIZE.large, options: ItemCellOptions = {}): Prop_SelectItem {
  // Set after the spread, so a tap mode in the options cannot win: the outer button takes the
  // taps.
  const item = itemCell(size, { ...options, tap: 'none' });
  const invitation = [glyph('plus', size * 0.4, colors.leaf), label('开始插花', text.small)];
  const jumpNode = hidden(pin(column({ surface: surface.card, width: size, height: size }, ...invitation), { top: 0 }));
  // At 128 the mark is 132 wide and reaches 2 beyond the frame on either side.
  const select = selectionMark(size);
  const btn = tappable(node(item.node.size, item, jumpNode, select));
  return btn.node.addComponent(Prop_SelectItem, { itemInfoNode: item.node, jumpNode, item, select, btn });
}
