import type { Color } from '../math/color';
import { Drawable } from '../scene/Drawable';
import type { Node } from '../scene/Node';

export interface BoxStyle {
  /** One colour, or a gradient from top to bottom. */
  readonly fill?: Color | readonly [top: Color, bottom: Color];
  /** Cut down to half the shorter side, so a large one makes a pill or a circle. */
  readonly radius?: number | { readonly top: number; readonly bottom: number };
  /** Drawn inside the edge. */
  readonly border?: { readonly color: Color; readonly width: number };
  /** A darker band along the inside of the bottom edge, which makes a button look raised. */
  readonly lip?: { readonly color: Color; readonly height: number };
  /** Falls outside the node's area, `drop` units downwards. */
  readonly shadow?: { readonly color: Color; readonly blur: number; readonly drop: number };
}

/** A rounded, shaded rectangle over the node's area: panels, buttons and bars need no picture. */
export class Box extends Drawable<BoxStyle> {
  private look: BoxStyle;

  constructor(node: Node, style: BoxStyle) {
    super(node, style);
    this.look = style;
  }

  get style(): BoxStyle {
    return this.look;
  }

  set style(value: BoxStyle) {
    if (value === this.look) return;
    this.look = value;
    this.redraw();
  }
}
