/*
 * Draws the guild competition's artwork as vector pictures: a trophy built from a metal colour and
 * an icon name, and one fixed banner. Both nest shapes from the shared drawing helpers, and a
 * shape listed later paints over the earlier ones, so argument order is stacking order. The
 * competition's content pack calls the trophy function once per look and registers the results by
 * path.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import {
  circle,
  clip,
  ellipse,
  gradient,
  group,
  line,
  mirrored,
  path,
  picture,
  polygon,
  rect,
  ring,
  sparkle,
  times,
} from '../art/svg';
import type { Picture } from '../pack';

/** A cup between two laurel branches, with an icon on its bowl. */
export function trophy(metal: string, emblem: string): Picture {
  const edge = darken(metal, 0.25);
  // The outer group turns each leaf about one pivot, at 62, 45, 28, 11 and -6 degrees, while the
  // inner one pushes it 104 out and tilts it. Merging the two groups would spin the leaves in
  // place instead of fanning them along a branch.
  const laurel = times(5, (index) =>
    group(
      { y: 4, rotate: 62 - 17 * index },
      group({ x: 104, rotate: 28 }, ellipse(0, 0, 9, 19, index % 2 ? PALETTE.leaf : PALETTE.leafDark)),
    ),
  );
  return picture(
    256,
    256,
    group(
      { x: 128, y: 128 },
      mirrored(laurel, line('M56 -72C104 -78 98 -14 44 -4', edge, 13)),
      path('M-12 24H12L20 72H-20Z', edge),
      gradient([lighten(metal, 0.45), metal], (fill) =>
        path('M-62 -92H62V-44C62 6 34 36 0 36S-62 6 -62 -44Z', { fill, stroke: edge, strokeWidth: 4 }),
      ),
      rect(-72, -106, 144, 22, { fill: lighten(metal, 0.35), stroke: edge, strokeWidth: 4 }, 11),
      rect(-38, 64, 76, 18, metal, 8),
      rect(-54, 78, 108, 32, PALETTE.woodDark, 9),
      rect(-26, 87, 52, 14, lighten(metal, 0.4), 5),
      circle(0, -30, 39, PALETTE.cream),
      iconAt(emblem, 0, -30, 58),
      sparkle(-46, -66, 10),
    ),
  );
}

const WIDTH = 678;
const HEIGHT = 190;
const PENNANTS = [PALETTE.pink, PALETTE.gold, PALETTE.mint, PALETTE.blue, PALETTE.lilac];

/** Rays behind the trophy, and bunting along the top. */
export const banner = picture(
  WIDTH,
  HEIGHT,
  clip(
    rect(0, 0, WIDTH, HEIGHT, PALETTE.white, 16),
    gradient([lighten(PALETTE.sky, 0.35), PALETTE.cream], (fill) => rect(0, 0, WIDTH, HEIGHT, fill)),
    group({ x: 103, y: 99, opacity: 0.55 }, ring(12, path('M0 0L-80 -620H80Z', PALETTE.white))),
    ellipse(140, 216, 280, 46, lighten(PALETTE.leafLight, 0.35)),
    ellipse(540, 222, 300, 50, lighten(PALETTE.leafLight, 0.15)),
    line(`M190 4H${WIDTH}`, PALETTE.wood, 3),
    times(13, (index) => {
      // Pennants are 30 wide with gaps of 7. The thirteenth starts at 644 and ends at 674, just
      // inside the width of 678.
      const x = 200 + 37 * index;
      const corners = [
        [x, 4],
        [x + 30, 4],
        [x + 15, 34],
      ] as const;
      return polygon(corners, PENNANTS[index % PENNANTS.length] ?? PALETTE.pink);
    }),
    sparkle(26, 30, 12, PALETTE.yellow),
    sparkle(462, 76, 10, PALETTE.yellow),
  ),
);
