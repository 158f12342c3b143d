/*
 * Draws the still pictures of the tour: its map and stops, the chapter screen, the cart's lane and
 * the battle. Small helpers return shapes, which the exported pictures stack in the order given,
 * so later shapes cover earlier ones. The two full-screen grounds share `lawn`, while the lane and
 * the arena share `landscape`. Scattered details are computed from their index and not drawn by
 * chance, so each build gives the same pictures.
 */
import { iconAt } from '../art/icon';
import { lettering } from '../art/lettering';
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
  place,
  rect,
  ring,
  type Shapes,
  shadow,
  sparkle,
  star,
  times,
} from '../art/svg';
import { tourCart } from '../mapunits/art/facilities';
import type { Picture } from '../pack';

const { white, cream, sand, wood, woodDark, ink, blush, pink, rose, leaf, leafLight, sky, blue, navy, gold, yellow } =
  PALETTE;

/** As high as the longest screens; shorter ones lose some of the top and the bottom. */
const SCREEN = { width: 750, height: 1700 } as const;
/**
 * Shared by the lawns, the landscapes and the mound under the defeated flower, so that their
 * greens match.
 */
const GRASS = lighten(leafLight, 0.35);

type Prop = readonly [icon: string, x: number, y: number, size: number];
/**
 * Keeps the order of the list, so where two icons overlap, the one listed later is in front.
 * Scenes therefore name their background first.
 */
const props = (list: readonly Prop[]) => list.map(([name, x, y, size]) => iconAt(name, x, y, size));

/** Tufts and tiny flowers, evenly but not in rows. */
function meadow(width: number, top: number, height: number, count: number): Shapes {
  // Multiplying the index by a fraction and keeping what follows the point spreads the spots over
  // the whole area. On a lawn of 750 by 1700, index 1 lands at x = 566 and y = 969. A larger count
  // adds spots without moving the earlier ones.
  return times(count, (index) => {
    const spot = {
      x: Math.round(((index * 0.7549) % 1) * width),
      y: top + Math.round(((index * 0.5698) % 1) * height),
    };
    // Flowers stand at indexes 0, 3, 6 and so on, which are even and odd by turns, so blush and
    // white ones alternate.
    const flower = [ring(5, circle(0, -6, 4.5, index % 2 ? white : blush)), circle(0, 0, 3.5, gold)];
    // A remainder of 1 or 2 gives a tuft of grass, so two spots in three are grass and one is a
    // flower.
    return group(spot, index % 3 ? line('M-7-9L-3 0M0-13V0M7-9L3 0', leaf, 3, 0.45) : flower);
  });
}

/**
 * The flat base and two puffs are drawn around the origin, so the group can place and scale the
 * cloud as one. All three shapes share one colour, which hides the seams between them.
 */
function cloudAt(x: number, y: number, scale: number, color: string = white): string {
  return group(
    { x, y, scale },
    rect(-90, -14, 180, 52, color, 26),
    circle(-32, -14, 38, color),
    circle(24, -24, 48, color),
  );
}

/**
 * Made for a width of 750: thirteen flags, 58 apart, end at x = 746.
 */
function bunting(y: number): Shapes {
  const flags = [pink, gold, leafLight, blue];
  // Follows exactly the curve of the string drawn below. A quadratic curve whose control point
  // hangs 80 lower sinks by 160 * t * (1 - t), which is 40 in the middle. If the string's depth or
  // width changes, this must change with it, or the flags come loose.
  const sag = (x: number) => y + Math.round(160 * (x / 750) * (1 - x / 750));
  return [
    times(13, (n) =>
      path(`M${n * 58 + 4} ${sag(n * 58 + 4)}L${n * 58 + 50} ${sag(n * 58 + 50)}l-23 44Z`, flags[n % 4] ?? pink),
    ),
    line(`M0 ${y}Q375 ${y + 80} 750 ${y}`, white, 4),
  ];
}

/**
 * Stacks ground, meadow and then the caller's shapes, so roads, rivers and trees cover the grass
 * and not the other way round.
 */
function lawn(...shapes: Shapes[]): Picture {
  const { width, height } = SCREEN;
  const ground = gradient([lighten(GRASS, 0.35), GRASS], (fill) => rect(0, 0, width, height, fill));
  return picture(width, height, ground, meadow(width, 0, height, 130), shapes);
}

// The tour's map

const RIVER = 'M790 250C560 330 330 380 380 600S440 900 370 1100S520 1480 330 1740';

/**
 * The river is one path stroked three times, from wide to narrow. The 96 of sand under the 72 of
 * water leaves a bank of 12 on either side, and the thin white line is the glint. The path begins
 * and ends outside the picture, so that no rounded or cut end shows.
 */
export const tourMap = lawn(
  line(RIVER, lighten(sand, 0.3), 96),
  line(RIVER, sky, 72),
  line(RIVER, white, 8, 0.35),
  props([
    ['deciduous-tree', 690, 200, 110],
    ['evergreen-tree', 60, 130, 120],
    ['deciduous-tree', 170, 90, 100],
    ['house-with-garden', 470, 130, 120],
    ['duck', 560, 318, 54],
    ['deciduous-tree', 70, 1370, 110],
    ['evergreen-tree', 170, 1390, 84],
    ['deciduous-tree', 660, 1560, 120],
    ['mushroom', 570, 1600, 48],
  ]),
);

// biome-ignore format: one stop to a line
const STOP_SCENES: readonly (readonly [ground: string, ...Prop[]])[] = [
  [yellow, ['sun-with-face', 232, 52, 84], ['house-with-garden', 150, 104, 128], ['sunflower', 58, 134, 78], ['sunflower', 256, 146, 70], ['sheaf-of-rice', 206, 166, 48]],
  [sky, ['rainbow', 104, 76, 124], ['fountain', 178, 110, 124], ['swan', 70, 152, 68], ['lotus', 256, 156, 62]],
  [leafLight, ['kite', 246, 48, 76], ['deciduous-tree', 84, 100, 120], ['hut', 176, 112, 118], ['ewe', 254, 156, 58], ['four-leaf-clover', 52, 166, 40]],
  [blush, ['ferris-wheel', 124, 88, 148], ['circus-tent', 214, 128, 104], ['butterfly', 256, 48, 58], ['cherry-blossom', 52, 156, 54], ['tulip', 104, 168, 46]],
  [PALETTE.lilac, ['crescent-moon', 256, 46, 70], ['evergreen-tree', 66, 120, 100], ['castle', 160, 98, 144], ['mushroom', 256, 154, 58], ['sparkles', 62, 44, 44]],
  ['#eef8ff', ['snow-capped-mountain', 150, 92, 156], ['evergreen-tree', 56, 132, 84], ['snowman-without-snow', 244, 138, 88], ['snowflake', 262, 48, 48]],
];

/** A little island of scenery over a blank name plate. */
export const stops = STOP_SCENES.map(([ground, ...scenery]) =>
  picture(
    320,
    270,
    shadow(160, 196, 158, 56),
    ellipse(160, 182, 152, 58, darken(ground, 0.22)),
    ellipse(160, 166, 152, 56, { fill: ground, stroke: lighten(ground, 0.6), strokeWidth: 5 }),
    props(scenery),
    rect(42, 204, 236, 58, { fill: cream, stroke: wood, strokeWidth: 5 }, 29),
  ),
);

/**
 * Four stones, 47 apart, step up and down by turns. The last one is centred at x = 165 and its rim
 * reaches 187, just inside the width of 190.
 */
export const stones = picture(
  190,
  60,
  times(4, (index) =>
    group(
      { x: 24 + 47 * index, y: index % 2 ? 35 : 25 },
      circle(0, 0, 20, { fill: cream, stroke: wood, strokeWidth: 4 }),
      circle(0, 0, 6, sand),
    ),
  ),
);

// A chapter

export const chapterGround = lawn(
  times(10, (n) => iconAt(n % 3 ? 'deciduous-tree' : 'evergreen-tree', n % 2 ? 4 : 746, 120 + 160 * n, 110)),
);

/**
 * The panel runs down to y = 472, past the picture's height of 420, so its lower corners and
 * border are cut off and it seems to go on below. The title plate and the flowers are both centred
 * on x = 375, y = 42.
 */
export const chapterPanel = picture(
  750,
  420,
  rect(3, 42, 744, 430, { fill: cream, stroke: wood, strokeWidth: 6 }, 40),
  rect(135, 6, 480, 72, { fill: darken(woodDark, 0.35), stroke: gold, strokeWidth: 4 }, 36),
  group({ x: 375, y: 42 }, mirrored(iconAt('herb', 272, -6, 56), iconAt('blossom', 238, 0, 52))),
);

/**
 * The marks come last and so lie on the board. The shadow comes first and only shows below it.
 */
function sign(board: string, rim: string, ...marks: Shapes[]): Picture {
  return picture(
    220,
    110,
    shadow(110, 96, 100, 13),
    rect(8, 12, 204, 84, { fill: board, stroke: rim, strokeWidth: 5 }, 26),
    marks,
  );
}

export const signs = {
  cleared: sign(darken(navy, 0.45), sky, star(196, 22, 20, gold)),
  ahead: sign(darken(ink, 0.1), wood),
};

/** Footsteps from a sign on the left down to the next one on the right. */
function trail(color: string, rim: string): Picture {
  // The drops between steps are 12, 22, 30, 22 and 12, so the trail leaves and arrives almost
  // level and is steepest in the middle. The points are symmetric about the centre of the 230 by
  // 130 picture, so keep that when moving one.
  const steps = [
    [16, 16],
    [56, 28],
    [95, 50],
    [135, 80],
    [174, 102],
    [214, 114],
  ] as const;
  return picture(
    230,
    130,
    steps.map(([x, y]) => ellipse(x, y, 13, 10, { fill: color, stroke: rim, strokeWidth: 3 })),
  );
}

export const trails = { cleared: trail(sky, blue), ahead: trail(cream, wood) };

// The cart

/** The map's cart without the room that a unit's picture leaves below its foot. */
export const cart = picture(280, 340, place(tourCart().picture, 140, 284, 640));

/**
 * The sky reaches 20 below the horizon and the hills are centred 30 below it, and the grass then
 * covers these lower parts. Drawing the grass earlier would show the hills as whole ellipses. The
 * meadow gets one plant for each 10 units of depth, which makes 17 in the lane and 80 in the
 * arena.
 */
function landscape(width: number, height: number, horizon: number): Shapes {
  return [
    gradient([sky, lighten(sky, 0.85)], (fill) => rect(0, 0, width, horizon + 20, fill)),
    ellipse(width * 0.18, horizon + 30, width * 0.42, 110, lighten(leaf, 0.45)),
    ellipse(width * 0.86, horizon + 30, width * 0.4, 140, lighten(PALETTE.mint, 0.2)),
    rect(0, horizon, width, height - horizon, GRASS),
    meadow(width, horizon + 20, height - horizon - 20, Math.round((height - horizon) / 10)),
  ];
}

/**
 * The first shape given to `clip` is the outline, here a rounded rectangle, and the rest is cut to
 * it. The road is drawn before the tree and the house so that they stand in front of it.
 */
export const lane = picture(
  600,
  430,
  clip(
    rect(0, 0, 600, 430, white, 26),
    landscape(600, 430, 260),
    cloudAt(90, 140, 0.6),
    cloudAt(520, 90, 0.5),
    path('M0 350Q300 310 600 330V410Q300 400 0 430Z', sand),
    props([
      ['deciduous-tree', 70, 250, 120],
      ['house-with-garden', 520, 250, 110],
    ]),
  ),
);

// The battle

export const arena = picture(
  SCREEN.width,
  SCREEN.height,
  landscape(SCREEN.width, SCREEN.height, 900),
  cloudAt(130, 620, 0.9),
  cloudAt(640, 560, 0.7),
  cloudAt(420, 110, 0.8),
  bunting(250),
  times(7, (n) => iconAt('deciduous-tree', 125 * n, 870 + 14 * (n % 2), 130)),
  ellipse(375, 1140, 440, 150, woodDark),
  ellipse(375, 1112, 440, 146, { fill: lighten(wood, 0.45), stroke: cream, strokeWidth: 10 }),
  group(
    { x: 375, y: 1112, scale: [1, 0.33] },
    ring(10, ellipse(0, -190, 62, 130, { fill: blush, opacity: 0.8 })),
    circle(0, 0, 70, yellow),
  ),
  times(11, (n) =>
    iconAt(['tulip', 'sunflower', 'rose'][n % 3] ?? '', 75 * n, 1300 - Math.round(3.6 * (n - 5) ** 2), 72),
  ),
);

/** The pennant behind one side. */
export function banner(color: string): Picture {
  // Used twice, once as the coloured cloth and once as the outline that cuts the rays. The rays
  // are 460 long from a point inside the cloth and would otherwise stick out past its edges.
  const cloth = 'M22 24H353V690L187 750L22 690Z';
  return picture(
    375,
    760,
    gradient([color, lighten(color, 0.7)], (fill) => path(cloth, { fill, stroke: white, strokeWidth: 8 })),
    clip(path(cloth, white), group({ x: 187, y: 330, opacity: 0.22 }, ring(12, path('M0 0L-56-460H56Z', white)))),
    ellipse(187, 530, 120, 26, { fill: white, opacity: 0.6 }),
    rect(8, 8, 359, 92, { fill: darken(color, 0.08), stroke: white, strokeWidth: 6 }, 30),
    [
      [58, 160, 16],
      [320, 220, 20],
      [60, 440, 12],
    ].map(([x = 0, y = 0, size = 0]) => sparkle(x, y, size)),
  );
}

/** The halo that pulses behind one side during the clash. */
export function halo(color: string): Picture {
  // The colour must be written as six hex digits, since `00` is appended to make its transparent
  // twin. The circle's radius of 228 just fits the half width of 230, so the glow fades out before
  // the picture's edge.
  return picture(
    460,
    460,
    group(
      { x: 230, y: 230 },
      ring(12, ellipse(0, -130, 34, 76, { fill: color, opacity: 0.3 })),
      gradient([color, `${color}00`], (fill) => circle(0, 0, 228, fill), 'outwards'),
    ),
  );
}

/**
 * The ring of ten golden discs is drawn first, and the yellow disc covers their inner halves,
 * which leaves a scalloped rim. It reaches 58 + 24 + 2 = 84 from the centre, within the half width
 * of 85.
 */
export const versus = picture(
  170,
  170,
  group(
    { x: 85, y: 85 },
    ring(10, circle(0, -58, 24, { fill: gold, stroke: white, strokeWidth: 4 })),
    circle(0, 0, 58, { fill: yellow, stroke: white, strokeWidth: 4 }),
  ),
  lettering('VS', 85, 85, 46, { outline: rose }),
);

const STORM = '#7d87a8';

/**
 * The rain is drawn first, so the cloud hides the tops of the drops. The darker cloud lies
 * slightly lower and larger than the light one and shows as a shaded rim beneath it.
 */
export const rainCloud = picture(
  220,
  180,
  times(9, (n) => line(`M${42 + 18 * n} ${112 + 30 * (n % 2)}l-7 24`, blue, 6)),
  cloudAt(110, 74, 1, darken(STORM, 0.15)),
  cloudAt(110, 68, 0.94, STORM),
  line('M78 66l14 5M142 66l-14 5M98 90q12-10 24 0', white, 5),
);

/**
 * Only the shapes of the rain cloud are reused, not its picture size. At scale 0.8 its width of
 * 220 becomes 176, so a left edge of 92 puts its middle at 180, right above the flower.
 */
export const defeat = picture(
  360,
  260,
  ellipse(180, 228, 150, 28, GRASS),
  iconAt('wilted-flower', 180, 176, 128),
  props([
    ['fallen-leaf', 280, 218, 44],
    ['snail', 84, 210, 54],
  ]),
  group({ x: 92, y: 2, scale: 0.8 }, rainCloud.body),
);
