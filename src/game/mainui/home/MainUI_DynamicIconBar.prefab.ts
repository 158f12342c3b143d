/*
 * Builds a folding icon column from stacked nodes and attaches the given component type to the
 * frame. The tray lies at the back, the list over it and the toggle on top. The frame and the tray
 * both start hidden, and the component shows them later.
 */
import { type ComponentFactory, type ListCell, node, Toggle } from '@/engine';
import { box, type Glyph, glyph, hidden, list, pin, roundSurface, space, surface, TOUCH_SIZE } from '@/widgets/kit';
import { SimpleToggle } from '@/widgets/SimpleToggle';
import { COLLAPSED_HEIGHT, type DynamicIconBarParts, type MainUI_DynamicIconBar } from './MainUI_DynamicIconBar';

export const ICON_COLUMN_WIDTH = 112;
const KNOB_SIZE = 48;

const knob = (arrow: Glyph) => box(roundSurface('wood'), { width: KNOB_SIZE, height: KNOB_SIZE }, glyph(arrow, 26));

/** Hidden until it is filled. */
export function iconColumn<Cell extends ListCell, Bar extends MainUI_DynamicIconBar<Cell>>(
  name: string,
  type: ComponentFactory<Bar, [DynamicIconBarParts<Cell>]>,
  cell: () => Cell,
): Bar {
  const [onNode, offNode] = [knob('up'), knob('down')];
  const toggle = node({ name: 'expand', width: TOUCH_SIZE, height: TOUCH_SIZE }, offNode, onNode)
    .with(Toggle, { onNode, offNode })
    .addComponent(SimpleToggle);
  // The bottom margin of 52 keeps icons clear of the knob: at the folded height of 170 the list
  // gets 118. The tray ends at 24, halfway up the knob.
  const icons = pin(list({ cell, gap: 0, padding: 0 }), { left: 0, right: 0, top: 0, bottom: KNOB_SIZE + 4 });
  const tray = hidden(
    pin(box(surface.tray, { name: 'tray' }), { left: 0, right: 0, top: -space.xs, bottom: KNOB_SIZE / 2 }),
  );
  const size = { width: ICON_COLUMN_WIDTH, height: COLLAPSED_HEIGHT };
  const uitran = hidden(node({ name, ...size }, tray, icons, pin(toggle, { bottom: -16 })));
  return uitran.addComponent(type, { list: icons, uitran, tray, toggle });
}
