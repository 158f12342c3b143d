/*
 * Draws the scenery of the maps from simple shapes, coloured by a `Theme`. Upright things rise
 * from their foot into negative y, while paving, fences and benches start at a floor point and run
 * along the cells. Variation comes from seeded dice, so the same arguments give the same drawing
 * each time. The helpers at both ends of the code move a finished drawing to where a picture or a
 * footprint needs its origin.
 */
import { seededRandom } from '@/engine/platform/random';
import { iconAt } from '../art/icon';
import { alongX, CELL, iso, isoBox, onFloor, standing } from '../art/iso';
import { darken, lighten, mix, PALETTE } from '../art/palette';
import {
  circle,
  clip,
  ellipse,
  group,
  line,
  type Point,
  path,
  picture,
  rect,
  ring,
  round,
  type Shapes,
  shadow,
  times,
} from '../art/svg';
import type { Picture } from '../pack';
import type { Theme } from './themes';

// Plants, paving and garden things. What stands upright is drawn around its foot.

export type Dice = (min: number, max: number) => number;

/**
 * Every roll advances the one source, so adding, removing or reordering rolls changes all that
 * follow from the same dice.
 */
export function dice(seed: number): Dice {
  const source = seededRandom(seed);
  return (min, max) => round(min + source.next() * (max - min));
}

/** A picture whose middle is the drawing's origin, which is how scenery is placed. */
export function aroundOrigin(halfWidth: number, halfHeight: number, ...shapes: Shapes[]): Picture {
  return picture(2 * halfWidth, 2 * halfHeight, group({ x: halfWidth, y: halfHeight }, shapes));
}

export function blossom(x: number, y: number, radius: number, color: string): string {
  // A lightened white would not show against white petals, hence the gold.
  const eye = color === PALETTE.white ? PALETTE.gold : lighten(color, 0.75);
  // Drawn at a radius of about 10, as petals 4.6 wide sit 5.6 from the middle, and then scaled:
  // radius 15 gives scale 1.5.
  return group({ x, y, scale: radius / 10 }, ring(5, circle(0, -5.6, 4.6, color)), circle(0, 0, 3.2, eye));
}

function tuft(x: number, y: number, color: string): string {
  return group({ x, y }, line('M0 0Q0-10 1-17M-6 0Q-8-7-13-11M6 0Q8-7 13-11', color, 4));
}

const GRASS_TILE = 1024;

/** Repeats without a seam: every mark is drawn again beyond each edge. */
export function grassTile({ grass }: Theme): Picture {
  // The seed is fixed, so all themes get the same marks in other colours.
  const roll = dice(7);
  const spot = (): Point => [roll(0, GRASS_TILE), roll(0, GRASS_TILE)];
  // `reach` must be at least as far as the mark extends from its spot, or a seam shows. Patches
  // extend up to 60 + 110 = 170, under their 180; tufts stay under 20 and dots under 10.
  const wrapped = ([x, y]: Point, reach: number, shapes: Shapes) => {
    // Keeps the shifts at which the mark still touches the tile. At 100 with reach 180, shift 0
    // gives 412 and shift 1024 gives 612, both below 692, so it is drawn twice; shift -1024 gives
    // 1436 and is dropped. A mark near a corner is drawn four times.
    const shifts = (at: number) =>
      [-GRASS_TILE, 0, GRASS_TILE].filter((shift) => Math.abs(at + shift - GRASS_TILE / 2) < GRASS_TILE / 2 + reach);
    return shifts(x).flatMap((dx) => shifts(y).map((dy) => group({ x: x + dx, y: y + dy }, shapes)));
  };
  const deep = mix(grass, PALETTE.leafDark, 0.4);
  // Rolled before `wrapped` copies it, so all copies of a patch are alike and match across the
  // edge.
  const patch = (color: string) =>
    times(3, () => ellipse(roll(-60, 60), roll(-24, 24), roll(60, 110), roll(30, 48), color));
  return picture(
    GRASS_TILE,
    GRASS_TILE,
    rect(0, 0, GRASS_TILE, GRASS_TILE, grass),
    times(14, (n) => wrapped(spot(), 180, patch(n % 2 ? lighten(grass, 0.1) : mix(grass, deep, 0.2)))),
    times(34, (n) => wrapped(spot(), 20, tuft(0, 0, n % 3 ? deep : lighten(grass, 0.4)))),
    times(16, () => wrapped(spot(), 10, ellipse(0, 0, 5, 4, lighten(grass, 0.7)))),
  );
}

type Puff = readonly [x: number, y: number, radius: number];

/** A cloud of leaves, lit from the upper right. */
function foliage(puffs: readonly Puff[], color: string): Shapes {
  // All dark discs are laid down before any lit one, so no puff's shade falls on its neighbour. A
  // lit disc is smaller and shifted: for radius 50 it has radius 43 and lies 5 right and 7 up,
  // which leaves a dark rim at the lower left. Later puffs cover earlier ones.
  const layer = (dx: number, dy: number, share: number, fill: string) =>
    puffs.map(([x, y, radius]) => circle(x + dx * radius, y + dy * radius, radius * share, fill));
  const lit = puffs.map(([x, y, radius]) => [
    circle(x + radius * 0.1, y - radius * 0.14, radius * 0.86, color),
    ellipse(x + radius * 0.28, y - radius * 0.46, radius * 0.42, radius * 0.28, lighten(color, 0.24)),
  ]);
  return [layer(0, 0, 1, darken(color, 0.16)), lit];
}

function trunk(height: number): Shapes {
  // Flares from 13 to 24 pixels either side at the foot. The two branches end level with the top,
  // where the crown has to hide them.
  return [
    path(`M-24 4Q-11-30-13 ${-height}H13Q11-30 24 4Q0 16-24 4Z`, PALETTE.woodDark),
    line(`M0 ${-height * 0.6}L-42 ${-height}M2 ${-height * 0.7}L44 ${-height - 6}`, PALETTE.woodDark, 14),
  ];
}

/**
 * In the order of a theme's `crowns`: `tree` takes 0 for blossom, 1 for leafy and 2 for slim.
 */
export const TREE_KINDS = ['blossom', 'leafy', 'slim'] as const;
export type TreeKind = (typeof TREE_KINDS)[number];
/**
 * Room for the tallest crown, which reaches about 381 pixels above the foot. Raise it along with
 * the puffs.
 */
export const TREE_HEIGHT = 400;

export function tree(kind: TreeKind, { crowns, flowers }: Theme): Shapes {
  const roll = dice(3);
  // Spreads the dots evenly from x = -105 to 105 and rolls only their height. Eleven dots stand 21
  // apart, six stand 42 apart. `count` must be at least 2, as it divides by `count - 1`.
  const dotted = (count: number, draw: (x: number, y: number) => Shapes) =>
    times(count, (n) => draw(-105 + (210 * n) / (count - 1), roll(-290, -165)));
  if (kind === 'slim') {
    // Listed from the bottom up, so each smaller puff lies over the wider one below.
    const puffs: Puff[] = [
      [0, -110, 74],
      [-8, -185, 66],
      [4, -255, 54],
      [0, -318, 38],
      [0, -360, 21],
    ];
    return [shadow(-10, 2, 78, 32), trunk(60), foliage(puffs, crowns[2])];
  }
  const puffs: Puff[] = [
    [0, -300, 80],
    [-78, -255, 68],
    [80, -258, 68],
    [-96, -182, 56],
    [98, -184, 56],
    [0, -200, 84],
  ];
  const fruit =
    kind === 'blossom'
      ? dotted(11, (x, y) => blossom(x, y, 12, lighten(crowns[0], 0.75)))
      : dotted(6, (x, y) => circle(x, y, 10, flowers[2]));
  return [shadow(-14, 2, 124, 50), trunk(150), foliage(puffs, crowns[kind === 'blossom' ? 0 : 1]), fruit];
}

export function bush(color: string, flower?: string): Shapes {
  // Where the flowers sit if a colour is given; without one the bush is plain green leaves in
  // `color`.
  const spots: Point[] = [
    [-52, -36],
    [-20, -70],
    [22, -76],
    [54, -38],
    [0, -34],
  ];
  return [
    shadow(-4, 2, 86, 28),
    foliage(
      [
        [0, -56, 48],
        [-46, -30, 38],
        [46, -30, 38],
        [0, -24, 38],
      ],
      color,
    ),
    flower ? spots.map(([x, y]) => blossom(x, y, 12, flower)) : [],
  ];
}

/** A drift of small flowers in the grass. */
export function flowerDrift(theme: Theme, color: string, seed: number): Shapes {
  const roll = dice(seed);
  const stem = darken(theme.bush, 0.08);
  // Rows run from back to front, so nearer flowers cover farther ones. The half width is 100 in
  // the middle row and 45 in the first and last, which rounds off the drift.
  const spots = times(11, (n): Point => [roll(-1, 1) * (100 - Math.abs(n - 5) * 11), n * 8 - 34]);
  return spots.map(([x, y]) => [tuft(x, y, stem), blossom(x + 1, y - 23, roll(10, 14), color)]);
}

export function rocks(): Shapes {
  const rock = (x: number, y: number, scale: number) =>
    group(
      { x, y, scale },
      path('M-40 0Q-42-34-10-42Q34-48 42-4Q6 16-40 0Z', PALETTE.stone),
      ellipse(8, -28, 19, 9, lighten(PALETTE.stone, 0.45)),
    );
  return [shadow(4, 4, 66, 20), rock(-8, 0, 1), rock(40, 12, 0.5)];
}

/** The side of a paving tile, in cells. */
export const PAVING = 4;

/** Flagstones from the floor point (0, 0) on. Tiles join on every side. */
export function paving({ paving: stone }: Theme, seed: number): Shapes {
  const roll = dice(seed);
  const side = PAVING * CELL;
  const course = side / 3;
  // The outer courses have three stones and the middle one two. The ranges for the cuts do not
  // overlap, 90 to 126 against 58 to 80 and 136 to 158, so joints never line up between courses.
  const stones = times(3, (row) => {
    const cuts = row % 2 ? [0, roll(90, 126), side] : [0, roll(58, 80), roll(136, 158), side];
    return cuts.slice(1).map((end, n) => {
      const start = cuts[n] ?? 0;
      // Inset by 3 on each side, which leaves joints 6 pixels wide, also between tiles.
      return rect(start + 3, row * course + 3, end - start - 6, course - 6, lighten(stone, roll(0, 0.42)), 14);
    });
  });
  // The ground reaches 2 pixels beyond the tile on all sides, to cover hairlines between
  // neighbours.
  return onFloor(0, 0, 0, rect(-2, -2, side + 4, side + 4, mix(stone, PALETTE.woodDark, 0.2)), stones);
}

/** The length of a piece of fence, in cells. */
export const FENCE = 5;

/** Runs along x from the floor point (0, 0). */
export function fence({ fence: paint }: Theme): Shapes {
  const length = FENCE * CELL;
  const edge = { fill: paint, stroke: darken(paint, 0.18), strokeWidth: 2.5 };
  // Half a gap is left at either end, so the pickets keep their spacing where one piece meets the
  // next.
  const pickets = times(7, (n) => path(`M${(length * (n + 0.5)) / 7 - 11} 0v-68l11-15 11 15v68Z`, edge));
  return alongX(
    0,
    0,
    0,
    rect(0, -4, length, 12, { fill: PALETTE.ink, opacity: 0.12 }),
    [-58, -28].map((y) => rect(0, y, length, 11, darken(paint, 0.12))),
    pickets,
  );
}

/**
 * The tip of the lamp's roof, at y = -250 below; keep the two in step.
 */
export const LAMP_HEIGHT = 250;

export function lamp({ flowers, bush: leaves }: Theme): Shapes {
  const iron = '#4f6b62';
  return [
    shadow(0, 2, 30, 12),
    rect(-14, -22, 28, 26, iron, 8),
    rect(-5, -190, 10, 180, iron),
    circle(0, -208, 40, { fill: PALETTE.yellow, opacity: 0.25 }),
    path('M-14-186L-21-228H21L14-186Z', { fill: '#fff0a8', stroke: iron, strokeWidth: 5 }),
    path('M-29-227L0-250L29-227Z', { fill: iron, stroke: iron, strokeWidth: 4 }),
    foliage(
      [
        [-14, -132, 17],
        [14, -132, 17],
      ],
      leaves,
    ),
    [-18, 0, 18].map((x) => blossom(x, x ? -134 : -144, 10, flowers[0])),
  ];
}

/** Three cells long, from the floor point (0, 0). */
export function bench({ timber }: Theme): Shapes {
  const leg = (x: number) => isoBox({ x, y: 0.1, width: 0.15, depth: 0.8, height: 34 }, darken(timber, 0.3));
  const slat = (z: number) => isoBox({ x: 0, y: 0, width: 3, depth: 0.12, height: 18, z }, timber);
  const post = (x: number) => isoBox({ x, y: -0.08, width: 0.15, depth: 0.1, height: 96 }, darken(timber, 0.3));
  // Ordered from far to near: the posts behind the back, the far leg before the near one, then the
  // seat on legs 34 high. The upper slat spans 80 to 98 and so hides the tops of the 96 high
  // posts.
  return [
    post(2.6),
    post(0.25),
    leg(2.6),
    leg(0.25),
    isoBox({ x: 0, y: 0, width: 3, depth: 1, height: 9, z: 34 }, timber),
    slat(54),
    slat(80),
  ];
}

export function pond(theme: Theme): Shapes {
  const { water } = theme;
  // One outline serves the bank, the clip and each layer of water, so they always fit together.
  const shore =
    'M-400 10C-410-120-240-190-70-170C60-156 120-200 250-160C420-110 440 40 320 110C220 168 110 130 0 176C-150 226-390 150-400 10Z';
  const lily = (x: number, y: number) =>
    group({ x, y, scale: [1, 0.55] }, path('M0 0L34-14A37 37 0 1 0 34 14Z', PALETTE.leaf));
  const reeds = (x: number, y: number) =>
    group(
      { x, y },
      [-18, 0, 18].map((dx, n) => [
        line(`M${dx / 2} 0L${dx} ${-70 - n * 9}`, PALETTE.leafDark, 5),
        rect(dx - 6, -96 - n * 9, 12, 34, PALETTE.soil, 6),
      ]),
    );
  // The water is drawn again 24 pixels lower, which leaves a dark band under the far bank; the
  // clip keeps that copy inside the shore. Two of the lily pads lie under the lotus flowers, so
  // move them together.
  return [
    path(shore, { fill: darken(water, 0.16), stroke: PALETTE.sand, strokeWidth: 44 }),
    clip(
      path(shore, water),
      path(shore, darken(water, 0.16)),
      group({ y: 24 }, path(shore, water)),
      group({ y: 24, scale: 0.68 }, path(shore, lighten(water, 0.2))),
    ),
    line('M-250 0h70M-210 24h80M120 70h70M40-90h60M200-40h60', PALETTE.white, 7, 0.6),
    [lily(-260, 80), lily(-170, 120), lily(250, 20), lily(180, -90)],
    [
      iconAt('lotus', -260, 62, 62),
      iconAt('lotus', 250, 4, 56),
      iconAt('swan', -40, -14, 130),
      iconAt('duck', 90, 20, 70),
    ],
    [reeds(-300, -110), reeds(350, -70), group({ x: -130, y: -176 }, rocks()), group({ x: 270, y: 152 }, rocks())],
  ];
}

export function fountain({ water, paving: stone }: Theme): Shapes {
  const marble = lighten(stone, 0.5);
  // `y` is the foot of the basin and its rim lies `height` above. The ellipse of the rim covers
  // the open top of the wall, and the water leaves a marble edge of 16 percent.
  const basin = (y: number, radius: number, height: number) => [
    path(
      `M${-radius} ${y - height}v${height}a${radius} ${radius * 0.55} 0 0 0 ${2 * radius} 0v${-height}Z`,
      darken(marble, 0.16),
    ),
    ellipse(0, y - height, radius, radius * 0.55, marble),
    ellipse(0, y - height, radius * 0.84, radius * 0.44, water),
  ];
  const jets = line(
    'M0-170Q-34-250-52-150M0-170Q34-250 52-150M0-160V-232M-66-136Q-104-130-108-46M66-136Q104-130 108-46',
    lighten(water, 0.6),
    8,
  );
  // The column runs from inside the lower basin up to behind the upper one, so both its ends are
  // hidden. The jets come last, since they fall in front of everything.
  return [
    shadow(-8, 8, 180, 96),
    basin(0, 165, 36),
    rect(-17, -130, 34, 98, darken(marble, 0.08), 10),
    basin(-126, 72, 14),
    jets,
  ];
}

/** Stands a drawing made around its foot in the middle of a square of cells. */
export function inMiddleOf(cells: number, shapes: Shapes): string {
  return standing(cells / 2, cells / 2, 0, shapes);
}

/** Moves a drawing made from the floor point (0, 0) so that the given floor point is its origin. */
export function centredOn(x: number, y: number, shapes: Shapes): string {
  // For a bench of 3 by 1 cells, the point (1.5, 0.5) puts its middle at the origin, as
  // `aroundOrigin` expects.
  const [left, top] = iso(x, y);
  return group({ x: -left, y: -top }, shapes);
}
