import { addOrGetComponent } from '@/base/NodeUtil';
import { type Node, Widget } from '@/engine';

/** What the y of a highlight is measured from. */
export enum HighlightAlign {
  Centre = 0,
  Top = 1,
  Bottom = 2,
}

/** Places a highlight in a parent of the screen's size. An unknown alignment leaves it in the middle. */
export function placeHighlight(node: Node, x: number, y: number, align: number | undefined): void {
  const widget = addOrGetComponent(node, Widget, {});
  node.setPosition(0, 0);
  if (align === HighlightAlign.Top) widget.alignment = { centerX: x, top: y };
  else if (align === HighlightAlign.Bottom) widget.alignment = { centerX: x, bottom: y };
  else widget.alignment = {};
  if (align === HighlightAlign.Centre) node.setPosition(x, y);
}
