/*
 * Draws the launcher's pictures from layered shapes. Small helpers draw a thing around its own
 * origin, and `group` then moves, scales or turns it, so the same building serves the shop front,
 * the share picture and the banner, and a change to it shows in all three. Later shapes cover
 * earlier ones, which makes the order of arguments part of the drawing. Vertical positions grow
 * downwards, so whatever stands on the ground has negative heights. The constants are built as the
 * module loads, and each must come after the parts it uses.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE as P } from '../art/palette';
import {
  circle,
  clip,
  ellipse,
  group,
  heart,
  line,
  mirrored,
  path,
  picture,
  polygon,
  rect,
  ring,
  type Shapes,
  shadow,
  sparkle,
  times,
} from '../art/svg';

// Flat colours only: these pictures are part of the first download, and gradients make a PNG several times larger.

const GLASS = '#d9f2fc';
/**
 * Their order sets the order of colours along a row of blossoms.
 */
const PETALS = [P.pink, P.white, P.yellow, P.lilac, P.rose] as const;

/**
 * Goes round the colours again after the fifth, so index 6 gives white like index 1. The fallback
 * would only be reached by an index such as -1, whose remainder is negative.
 */
function petalColor(index: number): string {
  return PETALS[index % PETALS.length] ?? P.pink;
}

/**
 * The petals reach 5.6 + 4.4 = 10 units from the middle, hence the scale of radius / 10. Turning
 * by `x` makes neighbours look different while each build draws the same picture. Yellow petals
 * get an orange centre, as gold would hardly show on them.
 */
function blossom(x: number, y: number, radius: number, color: string): string {
  const centre = color === P.yellow ? P.orange : P.gold;
  return group(
    { x, y, scale: radius / 10, rotate: x },
    ring(5, circle(0, -5.6, 4.4, color)),
    circle(0, 0, 3.2, centre),
  );
}

/**
 * The position is the leaf's base, not its middle. Unturned, it points straight up and is 20 units
 * long, so `length` is its real size.
 */
function leaf(x: number, y: number, length: number, rotate: number, color: string = P.leaf): string {
  return group({ x, y, rotate, scale: length / 20 }, path('M0 0Q-9-10 0-20Q9-10 0 0', color));
}

function cloud(x: number, y: number, scale: number): string {
  return group(
    { x, y, scale },
    rect(-60, -4, 120, 30, P.white, 15),
    circle(-18, -4, 24, P.white),
    circle(16, -10, 30, P.white),
  );
}

/**
 * The position is the foot of the trunk. The darker puffs go first and the lighter ones 12 units
 * higher, which leaves a shaded edge beneath the crown.
 */
function tree(x: number, y: number, crown: string): string {
  const puffs = (color: string, lift: number) => [
    circle(-42, -150 - lift, 52, color),
    circle(42, -150 - lift, 52, color),
    circle(0, -200 - lift, 60, color),
  ];
  // The remainders scatter the flowers without chance: indexes 0, 1 and 2 land at x -65, -18 and
  // 29.
  const flowers = times(6, (index) => blossom(((index * 47) % 130) - 65, -140 - ((index * 37) % 95), 9, P.white));
  return group(
    { x, y },
    rect(-11, -130, 22, 130, P.woodDark, 6),
    puffs(darken(crown, 0.1), 0),
    puffs(crown, 12),
    flowers,
  );
}

/**
 * Draws the stripes from left to right around a middle of 0. With a width of 506 and 11 stripes
 * each is 46 wide, and the odd number puts pink at both ends.
 */
function awning(width: number, stripes: number): Shapes {
  const step = width / stripes;
  return times(stripes, (index) => {
    const left = index * step - width / 2;
    const color = index % 2 ? P.white : P.pink;
    // The top edge is a tenth narrower than the bottom, so the cloth seems to slope forward. The
    // scallop starts at 61, one unit above the stripe's lower edge, so that no gap shows between
    // them.
    return [
      polygon(
        [
          [left * 0.9, 0],
          [(left + step) * 0.9, 0],
          [left + step, 62],
          [left, 62],
        ],
        color,
      ),
      path(`M${left} 61h${step}v10a${step / 2} ${step / 2.4} 0 0 1 ${-step} 0Z`, index % 2 ? '#ffeef2' : P.rose),
    ];
  });
}

/**
 * The flowers come after the glass and before the flower box, which can then cover their lower
 * ends.
 */
function shopWindow(x: number, flowers: readonly [string, string]): string {
  return group(
    { x, y: -158 },
    rect(-62, 0, 124, 112, { fill: GLASS, stroke: P.woodDark, strokeWidth: 8 }, 10),
    line('M-44 40L-18 14M-40 56L-8 24', P.white, 5),
    iconAt(flowers[0], -26, 72, 60),
    iconAt(flowers[1], 26, 72, 60),
    rect(-72, 98, 144, 30, P.wood, 8),
    heart(0, 114, 9, P.cream),
  );
}

const door = [
  path('M-48 0V-122a48 48 0 0 1 96 0V0Z', { fill: P.teal, stroke: darken(P.teal), strokeWidth: 6 }),
  path('M-30-76V-120a30 30 0 0 1 60 0V-76Z', GLASS),
  line('M0-150V-76M-30-112H30', P.teal, 5),
  rect(-30, -52, 60, 38, lighten(P.teal, 0.25), 6),
  circle(34, -64, 5, P.gold),
];

/**
 * The chimney comes first so that the roof hides its foot. Each row of tiles starts 16 further
 * left and has one more scallop of 32, so it stays centred as the roof widens: the first runs from
 * -192 to 192, the second from -208 to 208.
 */
const roof = [
  rect(120, -462, 46, 90, P.woodDark, 4),
  rect(112, -472, 62, 20, P.wood, 6),
  path('M-250-290L-190-420H190L250-290Z', { fill: '#f2847e', stroke: '#f2847e', strokeWidth: 20 }),
  times(3, (tier) => line(`M${-192 - tier * 16} ${-398 + tier * 38}${'q16 22 32 0'.repeat(12 + tier)}`, '#dc6a6c', 4)),
  path('M-72-282V-380L0-446L72-380V-282Z', P.cream),
  line('M-90-368L0-452L90-368', '#c95a62', 20),
  circle(0, -358, 38, { fill: GLASS, stroke: P.wood, strokeWidth: 8 }),
  iconAt('tulip', 0, -358, 52),
];

/**
 * Only the right half is laid out, with blossoms from x 36 to 240; `mirrored` adds the left. The
 * leaves are listed first to lie beneath the blossoms.
 */
const garland = mirrored(
  times(7, (index) => [leaf(40 + index * 33, -276, 30, 70), leaf(40 + index * 33, -276, 26, 150, P.leafDark)]),
  times(7, (index) => blossom(36 + index * 34, -280 + (index % 2) * 7, 14, petalColor(index))),
);

/**
 * The origin is on the ground in the middle of the door, which lets each picture place the shop by
 * its doorstep.
 */
const building = [
  shadow(0, 4, 280, 24),
  rect(-225, -290, 450, 290, P.cream),
  rect(-225, -26, 450, 26, P.sand),
  rect(-225, -220, 450, 52, P.sand),
  roof,
  shopWindow(-140, ['rose', 'hibiscus']),
  shopWindow(140, ['sunflower', 'tulip']),
  door,
  group({ y: -276 }, awning(506, 11)),
  garland,
  rect(-70, -4, 140, 18, P.stone, 8),
];

/**
 * The flowers are drawn before the bucket, whose front and rim hide their lower ends.
 */
function bucket(x: number, y: number, flower: string, color: string): string {
  return group(
    { x, y },
    shadow(0, 0, 40),
    iconAt(flower, -20, -72, 58),
    iconAt(flower, 20, -72, 58),
    iconAt(flower, 0, -88, 64),
    polygon(
      [
        [-32, -48],
        [32, -48],
        [24, 0],
        [-24, 0],
      ],
      color,
    ),
    rect(-36, -54, 72, 13, lighten(color), 6),
  );
}

/**
 * Pickets 18 wide stand 30 apart, the last from 726 to 744, which just fills the 750 of the
 * picture.
 */
const fence = [
  rect(0, 528, 750, 9, P.white),
  times(25, (index) => path(`M${6 + index * 30} 570V516l9-11l9 11V570Z`, P.white)),
];

/**
 * The stones widen from 52 to 68 and lie lower each time, so the path seems to come towards the
 * viewer.
 */
const steppingStones = times(3, (index) =>
  ellipse(375 + (index % 2 ? 12 : -6), 630 + index * 32, 52 + index * 8, 11 + index, P.sand),
);

/**
 * Listed from back to front: sky, hills, trees, grass, shop, then the buckets and flowers before
 * it.
 */
export const shopFront = picture(
  750,
  720,
  cloud(96, 110, 1.1),
  cloud(660, 150, 0.9),
  ellipse(110, 560, 330, 150, lighten(P.mint, 0.3)),
  ellipse(680, 570, 330, 140, lighten(P.leafLight, 0.4)),
  tree(62, 540, '#ffb9cf'),
  tree(694, 540, '#ffc9da'),
  rect(0, 556, 750, 164, P.leafLight),
  fence,
  steppingStones,
  group({ x: 375, y: 592 }, building),
  bucket(96, 650, 'tulip', P.blue),
  bucket(196, 676, 'sunflower', P.woodDark),
  bucket(566, 676, 'rose', P.teal),
  bucket(662, 650, 'hyacinth', P.wood),
  iconAt('cat', 470, 596, 76),
  iconAt('butterfly', 70, 206, 42),
  [24, 128, 270, 478, 632, 724].map((x, index) => blossom(x, 700 - (index % 2) * 8, 10, petalColor(index + 1))),
);

/**
 * Measured from the middle of the sign and meant for its right side; `logoSign` mirrors it.
 */
const logoSpray = [
  leaf(250, 66, 70, 100, P.leafDark),
  leaf(240, 80, 66, 235),
  leaf(262, 50, 66, 30),
  leaf(250, -66, 52, 60),
  leaf(236, -78, 48, -60, P.leafDark),
  blossom(256, 66, 38, P.pink),
  blossom(206, 94, 23, P.yellow),
  blossom(290, 22, 19, P.lilac),
  blossom(248, -72, 24, P.white),
  leaf(20, -96, 56, 78),
  blossom(50, -98, 18, P.yellow),
  sparkle(306, -92, 14),
];

/** The sign behind the game's title, which is a label. */
export const logoSign = picture(
  660,
  280,
  group(
    { x: 330, y: 140 },
    rect(-276, -84, 552, 184, P.woodDark, 92),
    rect(-276, -92, 552, 184, { fill: P.cream, stroke: P.wood, strokeWidth: 10 }, 92),
    rect(-258, -74, 516, 148, P.blush, 74),
    mirrored(logoSpray),
    blossom(0, -102, 30, P.rose),
  ),
);

/** Small enough for a messenger, which shows it beside the link to the game. */
export const shareThumbnail = picture(
  300,
  300,
  rect(0, 0, 300, 300, lighten(P.sky)),
  cloud(52, 48, 0.6),
  cloud(262, 70, 0.5),
  ellipse(150, 300, 260, 70, P.leafLight),
  group({ x: 150, y: 262, scale: 0.5 }, building),
  bucket(42, 288, 'tulip', P.blue),
  bucket(258, 288, 'sunflower', P.woodDark),
);

/**
 * The first rectangle gives the rounded outline to which the rest is cut. The flowers close in
 * from both edges, with tulips at 50 and 530 and roses at 162 and 418.
 */
export const noticeBanner = picture(
  580,
  180,
  clip(
    rect(0, 0, 580, 180, P.white, 24),
    rect(0, 0, 580, 180, lighten(P.sky)),
    cloud(90, 44, 0.7),
    cloud(490, 56, 0.6),
    ellipse(290, 210, 420, 70, P.leafLight),
    group({ x: 290, y: 166, scale: 0.33 }, building),
    ['tulip', 'sunflower', 'rose'].map((flower, index) => [
      iconAt(flower, 50 + index * 56, 138, 64),
      iconAt(flower, 530 - index * 56, 138, 64),
    ]),
  ),
);
