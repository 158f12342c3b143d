/*
 * Draws the scenery for the team screens as finished pictures. `meadow` lays a sky, two clouds and
 * two hills in proportion to the size it is given, then puts the caller's things on top within the
 * same rounded clip. `soloBanner` is one such meadow, built once at load, while `eventRow` makes a
 * new plate on each call.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE as P } from '../art/palette';
import { clip, ellipse, gradient, group, picture, rect, type Shapes, sparkle } from '../art/svg';

const cloud = (x: number, y: number, scale: number) =>
  group({ x, y, scale, opacity: 0.9 }, rect(-40, -8, 80, 22, P.white, 11), ellipse(-4, -10, 22, 17, P.white));

/** Sky and hills with rounded corners, and whatever stands on them. */
export function meadow(width: number, height: number, ...things: Shapes[]) {
  // Later shapes cover earlier ones, so the things come last. The hills are ellipses centred on or
  // just below the bottom edge: at height 220 the left one peaks at y 140.8 and the right one at
  // 149.6. Both run past the sides, and the clip trims them.
  return picture(
    width,
    height,
    clip(
      rect(0, 0, width, height, P.white, 20),
      gradient([lighten(P.sky, 0.15), P.cream], (fill) => rect(0, 0, width, height, fill)),
      cloud(0.24 * width, 0.14 * height, height / 380),
      cloud(0.76 * width, 0.24 * height, height / 480),
      ellipse(0.15 * width, height, 0.6 * width, 0.36 * height, lighten(P.mint, 0.3)),
      ellipse(0.85 * width, 1.04 * height, 0.7 * width, 0.36 * height, lighten(P.leafLight, 0.35)),
      things,
    ),
  );
}

export const soloBanner = meadow(
  600,
  220,
  iconAt('deciduous-tree', 556, 120, 130),
  iconAt('camping', 450, 130, 150),
  iconAt('basket', 330, 184, 56),
  ['tulip', 'blossom', 'tulip'].map((flower, index) => iconAt(flower, 56 + 76 * index, 190, 42)),
  sparkle(372, 44, 14, P.yellow),
);

export function eventRow(color: string, emblem: string) {
  const plate = { fill: lighten(color, 0.72), stroke: darken(color, 0.05), strokeWidth: 3 };
  // The plate is inset by 2 because half of its stroke of 3 lies outside the rectangle and would
  // be cut off at the picture's edge.
  return picture(576, 80, rect(2, 2, 572, 76, plate, 22), iconAt(emblem, 48, 40, 54));
}
