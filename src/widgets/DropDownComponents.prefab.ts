/*
 * Builds a drop-down: a button with a caption and two arrows, a scrolling list in a bubble, and a
 * backdrop button. Only the main button becomes a child here; `DropDownComponents` attaches the
 * bubble and the backdrop itself whenever it opens or closes.
 */
import { Button, node, VirtualList } from '@/engine';
import { DropDownComponents } from './DropDownComponents';
import { DropDownItem } from './DropDownItem';
import { box, colors, column, glyph, hidden, label, pin, space, surface, TOUCH_SIZE, tappable, text } from './kit';

const ARROW_SIZE = 28;
/** Half a row peeps out, to show that the list scrolls. */
const ROWS_IN_SIGHT = 6.5;

function choiceRow(width: number): DropDownItem {
  const size = { width, height: TOUCH_SIZE };
  const selectedMark = hidden(box({ fill: colors.leafLight, radius: 18 }, size));
  const btn = tappable(node(size, selectedMark, label('', { width: width - space.s })));
  return btn.node.addComponent(DropDownItem, { btn, selectedMark });
}

export function dropDown<Data = unknown>({ width = 220 } = {}): DropDownComponents<Data> {
  const arrow = (direction: 'up' | 'down') => pin(glyph(direction, ARROW_SIZE, colors.woodDark), { right: space.m });
  const openimg = hidden(arrow('up'));
  const closeimg = arrow('down');
  // At the default width of 220 the caption gets 192 less two margins, which keeps it clear of the
  // arrow.
  const caption = pin(label('', { ...text.strong, width: width - ARROW_SIZE - 2 * space.m }), { left: space.s });
  const size = { width, height: TOUCH_SIZE };
  const componentBtn = tappable(box(surface.field, size, caption, openimg, closeimg), { btnLabel: caption });

  // The bubble pads the list by `space.s` on each side, so it comes out as wide as the button.
  const rowWidth = width - 2 * space.s;
  const list = node({ width: rowWidth, height: ROWS_IN_SIGHT * TOUCH_SIZE }).addComponent(VirtualList<DropDownItem>, {
    cell: () => choiceRow(rowWidth),
  });
  const dropView = column({ surface: surface.bubble, padding: space.s }, list);
  // It has no size yet: `placeList` stretches it over the screen on opening. A scale of 1 keeps it
  // from shrinking under a tap.
  const blockbg = node().addComponent(Button, { pressScale: 1 });
  const parts = { componentBtn, dropView, list, blockbg, openimg, closeimg };
  return node({ name: 'dropDown', ...size }, componentBtn).addComponent(DropDownComponents<Data>, parts);
}
