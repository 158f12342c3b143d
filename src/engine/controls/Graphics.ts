/*
 * Records vector shapes as a list of paints, read back through `paints`. Path calls gather
 * polylines in `lines`; `stroke` and `fill` wrap that same array in a paint, with the colour and
 * width of the moment, and ask for a redraw. Both can use one path, since it ends only at the
 * first `moveTo` after a paint.
 */
import { type Color, WHITE } from '../math/color';
import type { Point } from '../math/Vec2';
import { Drawable } from '../scene/Drawable';

export interface Polyline {
  readonly points: Point[];
  closed: boolean;
}

export type Paint =
  | { readonly kind: 'fill'; readonly lines: readonly Polyline[]; readonly color: Color }
  | { readonly kind: 'stroke'; readonly lines: readonly Polyline[]; readonly color: Color; readonly width: number };

const CIRCLE_SEGMENTS = 48;

/** Vector drawing in the node's space. Build a path, then stroke it, fill it or both; `moveTo` then starts afresh. */
export class Graphics extends Drawable<void> {
  lineWidth = 1;
  strokeColor: Color = WHITE;
  fillColor: Color = WHITE;
  private painted: Paint[] = [];
  private lines: Polyline[] = [];
  private pathUsed = false;

  get paints(): readonly Paint[] {
    return this.painted;
  }

  clear(): this {
    this.painted = [];
    this.lines = [];
    this.redraw();
    return this;
  }

  moveTo(x: number, y: number): this {
    // Paints hold this array itself, not a copy, so a new path needs a new array; emptying the old
    // one would wipe shapes already painted.
    if (this.pathUsed) this.lines = [];
    this.pathUsed = false;
    this.lines.push({ points: [{ x, y }], closed: false });
    return this;
  }

  lineTo(x: number, y: number): this {
    const line = this.lines.at(-1);
    if (!line) return this.moveTo(x, y);
    line.points.push({ x, y });
    return this;
  }

  close(): this {
    const line = this.lines.at(-1);
    if (line) line.closed = true;
    return this;
  }

  polygon(points: readonly Point[]): this {
    for (const [index, { x, y }] of points.entries()) {
      if (index === 0) this.moveTo(x, y);
      else this.lineTo(x, y);
    }
    return this.close();
  }

  ellipse(x: number, y: number, radiusX: number, radiusY = radiusX): this {
    // The 48 points lie 7.5 degrees apart: step 0 is (x + radiusX, y), step 12 is (x, y +
    // radiusY). The last stops at 352.5 degrees, because `close` joins it to the first.
    const angles = Array.from({ length: CIRCLE_SEGMENTS }, (_, step) => (step / CIRCLE_SEGMENTS) * 2 * Math.PI);
    return this.polygon(
      angles.map((angle) => ({ x: x + radiusX * Math.cos(angle), y: y + radiusY * Math.sin(angle) })),
    );
  }

  stroke(): this {
    return this.paint({ kind: 'stroke', lines: this.lines, color: this.strokeColor, width: this.lineWidth });
  }

  fill(): this {
    return this.paint({ kind: 'fill', lines: this.lines, color: this.fillColor });
  }

  private paint(paint: Paint): this {
    this.painted.push(paint);
    this.pathUsed = true;
    this.redraw();
    return this;
  }
}
