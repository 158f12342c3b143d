/*
 * Draws three still pictures as the module loads: a garden scene and a string of pennants, both
 * 750 wide, and a sheet of letter paper. Small helpers return shapes in coordinates of their own,
 * and a group then moves them into place. The flowers are the finished blossoms of `LOOKS`, passed
 * through `posy`. Shapes listed later paint over earlier ones, so the order of the arguments is
 * the depth of the scene.
 */
import { darken, lighten, PALETTE } from '../../art/palette';
import {
  circle,
  ellipse,
  gradient,
  group,
  line,
  mirrored,
  path,
  picture,
  polar,
  rect,
  type Shapes,
  sparkle,
  times,
} from '../../art/svg';
import type { Picture } from '../../pack';
import type { FlowerKey } from '../catalogue';
import { LOOKS } from './looks';
import { fan } from './petals';

/** The backdrops of the collection book's pages. */

const { white, cream, sand, wood, leaf, leafLight, blush, pink, yellow } = PALETTE;
const WIDTH = 750;
/** The top of the plinth; the pages place their exhibits by it. */
const PLINTH_Y = 528;
/**
 * The centre of the half circle lies at `springY`, so the crown is at 340 - 285 = 55 and the posts
 * stand at x 90 and 660.
 */
const ARCH = { radius: 285, springY: 340 } as const;
const CLIMBERS: readonly FlowerKey[] = ['cherry', 'daisy', 'cosmos'];

/**
 * Two rose leaves, at -105 and 105 degrees, peep out from under the blossom whatever the key, so
 * the small flowers share one green.
 */
function posy(key: FlowerKey, x: number, y: number, scale: number, rotate = 0): Shapes {
  const look = LOOKS[key];
  return group({ x, y, scale, rotate }, fan([105], group({ scale: 0.95 }, LOOKS.rose.leaf)), look.blossom);
}

/**
 * Repeats the three climbers in turn. The fallback satisfies the type checker, as an index from 0
 * upwards stays within the list.
 */
const climber = (index: number) => CLIMBERS[index % CLIMBERS.length] ?? 'daisy';

function cloud(x: number, y: number, scale: number): Shapes {
  return group(
    { x, y, scale, opacity: 0.85 },
    rect(-70, -8, 140, 36, white, 18),
    circle(-20, -10, 28, white),
    circle(20, -14, 34, white),
  );
}

function arch(): Shapes {
  const { radius, springY } = ARCH;
  const outline = `M${-radius} 260V0A${radius} ${radius} 0 0 1 ${radius} 0V260`;
  // Thirteen blooms 19 degrees apart run from -114 to 114, with index 6 at angle 0. Odd ones are
  // smaller, which breaks the regular rhythm.
  const blooms = times(13, (index) => {
    const angle = (index - 6) * 19;
    const [x, y] = polar(radius, angle);
    return posy(climber(index), x, y, index % 2 ? 0.3 : 0.38, angle);
  });
  // The same outline is stroked twice, 24 wide and then 16, which leaves a sand rim of 4 on both
  // sides of the white.
  return group(
    { x: WIDTH / 2, y: springY },
    gradient([white, cream], (fill) => path(outline, { fill, opacity: 0.7 })),
    line(outline, sand, 24),
    line(outline, white, 16),
    blooms,
  );
}

function hedge(): Shapes {
  const green = lighten(leaf, 0.2);
  const bushes = [circle(-350, 0, 74, green), circle(-272, 22, 56, lighten(green, 0.15)), circle(-212, 46, 36, green)];
  const dots = times(6, (index) =>
    circle(-368 + index * 30, -26 + (index % 3) * 22 + index * 6, 7, index % 2 ? white : blush),
  );
  // The bushes and dots are given for the left side, at negative x, so the group has to sit on the
  // middle line for both halves to match.
  return group({ x: WIDTH / 2, y: 570 }, mirrored(bushes, dots));
}

function plinth(): Shapes {
  const drum = (radius: number, top: number, height: number) => [
    ellipse(0, top + height, radius, radius / 5.5, darken(sand, 0.06)),
    rect(-radius, top, 2 * radius, height, darken(sand, 0.06)),
    ellipse(0, top, radius, radius / 5.5, { fill: cream, stroke: white, strokeWidth: 4 }),
  ];
  // The wide lower drum comes first so that the upper one stands on it. The beads rise by 9 * 1.6
  // = 14.4 towards the ends, close to the curve of the drum's front rim.
  return group(
    { x: WIDTH / 2, y: PLINTH_Y },
    ellipse(0, 104, 250, 46, { fill: leaf, opacity: 0.45 }),
    drum(215, 66, 26),
    drum(170, 0, 58),
    times(7, (index) => circle((index - 3) * 46, 58 - (index - 3) ** 2 * 1.6, 7, pink)),
  );
}

/**
 * The arch has to come before the lawn: its posts end at y 600, while the lawn's edge is at about
 * 575 there and hides their feet.
 */
export const garden: Picture = picture(
  WIDTH,
  900,
  cloud(70, 250, 0.9),
  cloud(690, 330, 0.8),
  path('M0 520Q170 420 380 500T750 470V900H0Z', lighten(leafLight, 0.55)),
  arch(),
  gradient([lighten(leafLight, 0.3), leafLight], (fill) => path('M0 590Q375 520 750 590V900H0Z', fill)),
  hedge(),
  plinth(),
  [sparkle(170, 300, 13, yellow), sparkle(585, 250, 10, yellow), sparkle(560, 440, 8, yellow)],
  [
    posy('daisy', 64, 700, 0.3),
    posy('cosmos', 690, 712, 0.3),
    posy('cherry', 128, 760, 0.24),
    posy('daisy', 622, 770, 0.24),
  ],
);

/** A string of pennants under the header. */
export const garland: Picture = picture(
  WIDTH,
  150,
  line('M0 30Q375 110 750 30', wood, 3),
  times(13, (index) => {
    const along = (index + 0.5) / 13;
    const color = [blush, lighten(yellow), lighten(leafLight), white][index % 4] ?? white;
    // This is the string's own curve: with control point 110 its height is 30 + 160t(1 - t) and x
    // is 750t. The middle pennant, at 0.5, hangs at y 70 without a tilt. Change the string and
    // this formula together.
    const at = { x: WIDTH * along, y: 30 + 160 * along * (1 - along), rotate: (0.5 - along) * 22 };
    return group(at, path('M-20 0H20L0 38Z', { fill: color, stroke: white, strokeWidth: 2 }));
  }),
);

/**
 * The second use, turned by 180 degrees at (620 - 84, 720 - 84), repeats the first one point for
 * point through the middle of the sheet.
 */
const corner = (x: number, y: number, rotate: number) =>
  group(
    { x, y, rotate },
    posy('daisy', 88, -14, 0.5, 20),
    posy('cosmos', -14, 88, 0.5, -70),
    posy('rose', 14, 14, 0.85, -45),
  );

/** Letter paper with flowers in two corners. */
export const letter: Picture = picture(
  620,
  720,
  group({ x: 310, y: 360, rotate: 3 }, rect(-270, -320, 540, 640, blush, 28)),
  rect(40, 40, 540, 640, { fill: cream, stroke: sand, strokeWidth: 4 }, 28),
  rect(66, 66, 488, 588, { stroke: blush, strokeWidth: 4 }, 18),
  corner(84, 84, 0),
  corner(536, 636, 180),
  [sparkle(500, 130, 14, yellow), sparkle(126, 590, 11, yellow)],
);
