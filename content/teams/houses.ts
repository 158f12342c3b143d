/*
 * Draws the four houses of the team event, each in six stages of building. A look supplies the
 * colours, roof, crown and flower, while the stakes, posts, frame and foundation are shared by all
 * four. `houseStages` layers these parts for each stage, sets them on the lawn and scales the
 * result to one picture size. Within a stage the later shapes cover the earlier ones, so the order
 * in each list matters.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE as P } from '../art/palette';
import {
  circle,
  clip,
  ellipse,
  group,
  line,
  mirrored,
  path,
  picture,
  rect,
  ring,
  type Shapes,
  sparkle,
  times,
} from '../art/svg';

// A house is drawn about the middle of its doorstep.

interface HouseLook {
  readonly wall: string;
  readonly trim: string;
  /**
   * Called with the trim colour, so the roof always matches the door and window frames.
   */
  readonly roof: (color: string) => Shapes;
  /** What crowns it at the last stage. */
  readonly crown: Shapes;
  readonly flower: string;
}

/**
 * The height at which walls end and roofs begin. It is negative because y grows downwards from the
 * doorstep at 0. The walls are 108 high and so end at -20, the top of the foundation; changing
 * this means changing that 108 and the frame's posts too.
 */
const EAVES = -128;
const outlined = (fill: string) => ({ fill, stroke: darken(fill, 0.25), strokeWidth: 3 });

/** A roof of this outline, with rows of tiles. */
const tiled = (outline: string) => (color: string) => [
  path(outline, color),
  clip(
    path(outline, color),
    times(6, (row) =>
      line(`M${-130 - 13 * (row % 2)} ${EAVES - 14 - 18 * row}${'q13 14 26 0'.repeat(11)}`, lighten(color, 0.35), 3),
    ),
  ),
  path(outline, { stroke: darken(color, 0.25), strokeWidth: 4 }),
];

const glassDome = (color: string) => [
  path(`M-102 ${EAVES}A102 92 0 0 1 102 ${EAVES}Z`, { fill: lighten(P.sky, 0.4), stroke: color, strokeWidth: 6 }),
  line(`M-52 ${EAVES}A52 92 0 0 1 52 ${EAVES}M0 ${EAVES}v-92M-88 ${EAVES - 44}H88`, color, 4),
  rect(-110, EAVES - 4, 220, 12, outlined(color), 6),
];

const atticWindow = circle(0, EAVES - 36, 17, { fill: P.yellow, stroke: P.white, strokeWidth: 5 });
/**
 * Drawn upright from its own origin, not from the doorstep; the mill's group brings it up to the
 * roof.
 */
const sail = [
  line('M0 0V-76', P.woodDark, 5),
  rect(3, -76, 24, 54, outlined(P.cream), 3),
  line('M3-58h24M3-40h24', P.wood, 2),
];
const lantern = [line(`M108 ${EAVES}v16`, P.ink, 2), ellipse(108, EAVES + 30, 13, 15, outlined(P.red))];

/** A cottage, a glasshouse, a mill and a teahouse: one for each slot. */
export const HOUSES: readonly HouseLook[] = [
  {
    wall: P.cream,
    trim: P.rose,
    roof: tiled(`M-116 ${EAVES + 6}L0 ${EAVES - 96}L116 ${EAVES + 6}Z`),
    crown: [atticWindow, iconAt('bird', 6, EAVES - 110, 36)],
    flower: 'tulip',
  },
  {
    wall: lighten(P.mint, 0.6),
    trim: P.teal,
    roof: glassDome,
    crown: [
      iconAt('hibiscus', -28, EAVES - 24, 36),
      iconAt('blossom', 28, EAVES - 24, 36),
      iconAt('butterfly', 0, EAVES - 106, 40),
    ],
    flower: 'hyacinth',
  },
  {
    wall: lighten(P.yellow, 0.6),
    trim: P.blue,
    roof: tiled(`M-108 ${EAVES + 6}L-56 ${EAVES - 80}H56L108 ${EAVES + 6}Z`),
    crown: group({ y: EAVES - 56 }, ring(4, sail, 40), circle(0, 0, 10, outlined(P.gold))),
    flower: 'sunflower',
  },
  {
    wall: lighten(P.blush, 0.4),
    trim: P.purple,
    roof: tiled(
      `M-128 ${EAVES - 14}Q-70 ${EAVES - 20} -48 ${EAVES - 84}H48Q70 ${EAVES - 20} 128 ${EAVES - 14}Q120 ${EAVES + 6} 96 ${EAVES + 6}H-96Q-120 ${EAVES + 6} -128 ${EAVES - 14}Z`,
    ),
    crown: [mirrored(lantern), atticWindow, iconAt('teapot', 0, EAVES - 102, 44)],
    flower: 'rose',
  },
];

const lawn = [ellipse(0, 4, 152, 32, P.leaf), ellipse(0, 0, 148, 28, P.leafLight)];
const stakes = [
  ellipse(0, -2, 108, 19, lighten(P.soil, 0.35)),
  line('M-90-34Q-45-22 0-34Q45-22 90-34', P.cream, 3),
  [-90, 0, 90].map((x) => [rect(x - 4, -62, 8, 58, outlined(P.wood), 3), path(`M${x + 4}-62l26 9l-26 9Z`, P.rose)]),
];
const supplies = [iconAt('brick', -118, -4, 46), iconAt('wood', 118, -4, 48)];
const foundation = [
  rect(-100, -20, 200, 24, outlined(P.stone), 5),
  line(times(5, (index) => `M${34 * index - 68}-19v22`).join(''), darken(P.stone), 2),
];
/**
 * The feet stay at -20, on top of the foundation, and the height grows upwards. 46 gives stumps
 * that end at -66, and 108 reaches -128, exactly the eaves.
 */
const posts = (height: number) =>
  [-86, -30, 30, 86].map((x) => rect(x - 5, -20 - height, 10, height, outlined(P.wood), 2));
/**
 * The beam comes last so that it covers the tops of the posts and braces.
 */
const frame = [
  line(`M-86-22L-30 ${EAVES}M86-22L30 ${EAVES}`, P.woodDark, 6),
  posts(108),
  rect(-98, EAVES - 4, 196, 12, outlined(P.wood), 3),
];
const rafters = line(`M-94 ${EAVES}L0 ${EAVES - 76}L94 ${EAVES}M0 ${EAVES}v-76`, P.wood, 9);
const ladder = iconAt('ladder', 104, -52, 100);

/**
 * The glass is passed in because it changes: sky blue while the house is being built, yellow as if
 * lit once it is finished.
 */
function walls({ wall, trim }: HouseLook, glass: string): Shapes {
  return [
    rect(-90, EAVES, 180, 108, outlined(wall), 3),
    path('M-21-20V-72A21 21 0 0 1 21-72V-20Z', outlined(trim)),
    circle(11, -52, 3.5, P.yellow),
    mirrored(
      rect(38, -98, 38, 40, { fill: glass, stroke: trim, strokeWidth: 4 }, 6),
      line('M57-98v40M38-78h38', trim, 3),
    ),
  ];
}

function garden({ flower }: HouseLook): Shapes {
  // The flower boxes start at -58, where the windows end, and so hang right below them.
  return [
    mirrored(
      rect(34, -58, 46, 12, outlined(P.wood), 3),
      [42, 57, 72].map((x) => circle(x, -61, 6, x === 57 ? P.white : P.pink)),
      circle(106, -14, 22, P.leafDark),
      circle(126, -6, 16, P.leaf),
      iconAt(flower, 112, -26, 42),
      iconAt(flower, 66, 6, 34),
    ),
    ellipse(0, 13, 22, 6, P.sand),
    ellipse(6, 25, 15, 4, P.sand),
    sparkle(-122, -190, 14, P.yellow),
    sparkle(128, -172, 10, P.yellow),
  ];
}

/** From the staked-out plot to the finished house in its garden. */
export function houseStages(look: HouseLook) {
  const roof = look.roof(look.trim);
  // Six pictures for five build targets: the first is the bare plot before any target is reached.
  // The roof follows the walls because its edge hangs 6 below the eaves and has to cover them.
  const stages: Shapes[] = [
    [stakes, supplies],
    [posts(46), foundation, supplies],
    [frame, foundation, ladder, supplies],
    [rafters, walls(look, P.sky), foundation, ladder, supplies],
    [walls(look, P.sky), roof, foundation, supplies],
    [walls(look, P.yellow), roof, look.crown, foundation, garden(look)],
  ];
  // The doorstep lands at 240, 368. Scaled by 1.36, the lawn's lower edge at 36 comes to about
  // 417, just inside the height of 420, so a larger scale or a deeper lawn would be cut off.
  return stages.map((shapes) => picture(480, 420, group({ x: 240, y: 368, scale: 1.36 }, lawn, shapes)));
}
