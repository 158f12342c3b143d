import { darken, lighten, PALETTE } from '../../art/palette';
import { circle, group, line, type Paint, path, ring, type Shapes, times } from '../../art/svg';

/** Outlines that stand on the origin and point up; `w` is about half the width. */
const OUTLINES = {
  round: (l: number, w: number) =>
    `M0 0C${-w} ${-l * 0.3} ${-w * 1.5} ${-l} 0 ${-l}C${w * 1.5} ${-l} ${w} ${-l * 0.3} 0 0Z`,
  pointed: (l: number, w: number) =>
    `M0 0C${-w * 1.4} ${-l * 0.25} ${-w * 1.1} ${-l * 0.7} 0 ${-l}C${w * 1.1} ${-l * 0.7} ${w * 1.4} ${-l * 0.25} 0 0Z`,
  notched: (l: number, w: number) =>
    `M0 0C${-w * 1.3} ${-l * 0.3} ${-w * 1.2} ${-l * 0.85} ${-w * 0.3} ${-l}L0 ${-l * 0.86}L${w * 0.3} ${-l}` +
    `C${w * 1.2} ${-l * 0.85} ${w * 1.3} ${-l * 0.3} 0 0Z`,
  ruffled: (l: number, w: number) =>
    `M0 0Q${-w * 1.1} ${-l * 0.45} ${-w} ${-l * 0.78}Q${-w * 0.9} ${-l * 0.98} ${-w * 0.42} ${-l * 0.92}` +
    `Q0 ${-l * 1.1} ${w * 0.42} ${-l * 0.92}Q${w * 0.9} ${-l * 0.98} ${w} ${-l * 0.78}Q${w * 1.1} ${-l * 0.45} 0 0Z`,
  fringed: (l: number, w: number) =>
    `M0 0L${-w} ${-l * 0.88}${times(7, (i) => `L${w * ((i - 3) / 4)} ${-l * (i % 2 ? 0.88 : 1)}`).join('')}L${w} ${-l * 0.88}Z`,
};

export type PetalShape = keyof typeof OUTLINES;

/** A fill with a fine darker edge, which keeps pale petals apart from each other and from cream panels. */
export function edged(fill: string, strokeWidth = 1.3): Paint {
  return { fill, stroke: darken(fill, 0.25), strokeWidth };
}

export function petal(shape: PetalShape, length: number, width: number, paint: string | Paint): string {
  return path(OUTLINES[shape](length, width), paint);
}

export interface Whorl {
  readonly shape: PetalShape;
  readonly count: number;
  readonly length: number;
  readonly width: number;
  readonly color: string;
  /** A second colour at the foot of each petal. */
  readonly blush?: string;
  /** Turned by half a petal, to fill the gaps of the whorl beneath. */
  readonly staggered?: boolean;
}

/** Rings of petals seen from above, the outermost first. */
export function whorls(...rings: readonly Whorl[]): Shapes {
  return rings.map(({ shape, count, length, width, color, blush, staggered }) => {
    const turn = staggered ? 180 / count : 0;
    return [
      ring(count, petal(shape, length, width, edged(color)), turn),
      blush ? ring(count, petal('pointed', length * 0.62, width * 0.45, blush), turn) : [],
    ];
  });
}

/** The shapes repeated at each of the angles and at its mirror angle, the first angle hindmost. */
export function fan(angles: readonly number[], shapes: Shapes): Shapes {
  return angles.flatMap((angle) => (angle === 0 ? [0] : [-angle, angle])).map((rotate) => group({ rotate }, shapes));
}

export function eye(radius: number, color: string = PALETTE.gold): Shapes {
  return [
    circle(0, 0, radius, edged(color)),
    circle(-radius * 0.28, -radius * 0.3, radius * 0.38, lighten(color, 0.45)),
  ];
}

export function stamens(count: number, length: number, thread: string, tip: string): string {
  return ring(count, [line(`M0 0V${-length}`, thread, 1.4), circle(0, -length, 2.4, tip)], 180 / count);
}
