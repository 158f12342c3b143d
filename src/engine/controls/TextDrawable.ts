import type { Color } from '../math/color';
import { Drawable } from '../scene/Drawable';

/** The device's own Chinese font, for drawing and for measuring alike. */
export const FONT_FAMILY = '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", "Noto Sans SC", sans-serif';

export interface TextOutline {
  readonly color: Color;
  readonly width: number;
}

/** A stretch of one line in one style. `x` is its left edge and `y` the middle of its line, in the node's space. */
export interface TextRun {
  readonly text: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly size: number;
  readonly bold: boolean;
  /** The drawable's own colour when absent. */
  readonly color?: Color;
  readonly outline?: TextOutline;
  readonly underline?: boolean;
}

/** Text whose layout is already done: the renderer only paints the runs. */
export abstract class TextDrawable<Parts = unknown> extends Drawable<Parts> {
  /** The same list for as long as nothing has changed. */
  abstract get runs(): readonly TextRun[];
  /** What a reader sees, without markup. */
  abstract get plainText(): string;
}
