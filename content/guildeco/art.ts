/*
 * Draws the pictures for donations, gifts, score boxes, flower houses and the black market, and
 * one looping glow animation. The functions take a colour and an emblem, so one drawing serves a
 * whole series, with shades derived from that colour. Shapes are listed from back to front, and
 * many rely on a later shape to hide a seam. Coordinates are absolute within each picture's size,
 * so a new size means moving the shapes too.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { part, skeleton } from '../art/skeleton';
import {
  circle,
  ellipse,
  gradient,
  group,
  line,
  mirrored,
  path,
  picture,
  rect,
  ring,
  shadow,
  sparkle,
  times,
} from '../art/svg';
import type { Picture } from '../pack';

const { white, cream, sand, gold, yellow, leaf, leafLight, leafDark, wood, woodDark, sky } = PALETTE;

/** An icon on a soft disc. */
export function medallion(emblem: string, color: string): Picture {
  // The disc leaves a margin of 2 on each side. `gradient` hands its callback the fill to paint
  // with, here white in the middle and a pale tint of the colour at the rim.
  return picture(
    160,
    160,
    gradient([white, lighten(color, 0.55)], (fill) => circle(80, 80, 78, fill), 'outwards'),
    iconAt(emblem, 80, 82, 108),
    sparkle(132, 34, 14, gold),
  );
}

export function giftBox(color: string, ribbon: string, emblem: string): Picture {
  // The darker strip runs from 54 to 68 and the lid covers it down to 62, which leaves 6 units
  // showing as the lid's shadow. The bow is drawn around 0 and moved by the group to the middle of
  // the lid's upper edge; the knot comes last to cover where the loops meet.
  return picture(
    128,
    128,
    shadow(64, 116, 50),
    rect(20, 54, 88, 62, color, 8),
    rect(20, 54, 88, 14, darken(color, 0.15)),
    rect(13, 38, 102, 24, lighten(color, 0.25), 7),
    rect(55, 38, 18, 78, ribbon),
    group(
      { x: 64, y: 38 },
      mirrored(path('M0 0C10-34 42-30 34-10Q28 0 0 0Z', ribbon)),
      circle(0, -3, 8, darken(ribbon, 0.1)),
    ),
    circle(64, 88, 21, cream),
    iconAt(emblem, 64, 88, 30),
  );
}

export function chest(color: string, trim: string): Picture {
  // Lid and body overlap between 92 and 96, and the rim from 88 to 104 hides that seam. The two
  // bands run over both parts, so they have to come after them but before the rim and the lock.
  // They mirror each other about x 96: 46 to 64 and 128 to 146.
  return picture(
    192,
    192,
    shadow(96, 166, 78),
    rect(24, 92, 144, 74, darken(color, 0.12), 12),
    gradient([lighten(color, 0.35), color], (fill) => path('M22 96V78Q22 36 64 36H128Q170 36 170 78V96Z', fill)),
    [46, 128].map((x) => rect(x, 37, 18, 129, trim, 4)),
    rect(18, 88, 156, 16, darken(trim, 0.08), 8),
    rect(79, 80, 34, 42, { fill: lighten(trim, 0.4), stroke: darken(trim), strokeWidth: 3 }, 10),
    circle(96, 97, 6, PALETTE.ink),
    rect(93.5, 98, 5, 14, PALETTE.ink, 2),
    sparkle(160, 40, 14, yellow),
  );
}

/**
 * Ten rays stand 360 / 10 = 36 degrees apart, and the animation turns by just that angle in 2
 * seconds. Each ray ends where its neighbour began, so the loop has no jump; another number of
 * rays needs another angle. The `00` added to the yellow is a zero alpha, which works only while
 * that colour is written as six hex digits. Everything is centred on 0, 0, the middle of the
 * part's box.
 */
const rays = [
  ring(10, path('M0 0L-20-116Q0-124 20-116Z', { fill: gold, opacity: 0.5 })),
  gradient([white, `${yellow}00`], (fill) => circle(0, 0, 110, fill), 'outwards'),
];

/** Turns behind a score box that can be claimed. */
export const boxGlow = skeleton({
  parts: { rays: part(-128, -128, 256, 256, rays) },
  bones: [{ name: 'root' }, { name: 'rays', parent: 'root' }],
  slots: [{ name: 'rays', bone: 'rays', attachment: 'rays' }],
  animations: { animation: { bones: { rays: { rotate: [{ angle: 0 }, { time: 2, angle: -36 }] } } } },
});

/**
 * Used for the glass and again for its outline. The tinted roof repeats the upper curve in a path
 * of its own, so a new shape has to be changed there too.
 */
const DOME = 'M40 206V118Q40 40 140 36Q240 40 240 118V206Z';

/** A glass house with one kind of flower in it. */
export function glassHouse(color: string, flower: string): Picture {
  const frame = darken(color, 0.1);
  // The plants come before the white bars, so they seem to stand behind the glass. The base hides
  // the dome's lower edge at 206, and the door is painted over the base to reach the ground.
  return picture(
    280,
    250,
    shadow(140, 226, 132, 20),
    gradient([white, lighten(sky, 0.25)], (fill) => path(DOME, fill)),
    path('M40 118Q40 40 140 36Q240 40 240 118Z', { fill: lighten(color, 0.35), opacity: 0.85 }),
    [72, 208].map((x) => [circle(x, 196, 28, leaf), iconAt(flower, x, 162, 52)]),
    line('M104 206V118Q104 56 140 36Q176 56 176 118V206M40 118H240', white, 5),
    line(DOME, frame, 8),
    line('M62 96Q68 70 92 58', white, 6, 0.8),
    rect(28, 198, 224, 28, sand, 8),
    path('M114 226V164Q114 136 140 136Q166 136 166 164V226Z', { fill: color, stroke: frame, strokeWidth: 4 }),
    circle(140, 166, 11, cream),
    circle(157, 194, 3.5, yellow),
    circle(140, 30, 24, { fill: cream, stroke: frame, strokeWidth: 4 }),
    iconAt(flower, 140, 30, 32),
  );
}

/**
 * The lane below is written for this height: it runs from -20 to 1120, 20 beyond each edge, so the
 * ends of its stroke stay out of sight. A new height needs a new lane.
 */
const MEADOW = { width: 750, height: 1100 };
/** It leaves and enters a page in the middle, so that pages join. */
const LANE =
  'M375-20V30C375 130 440 160 400 270S320 400 360 500S430 640 385 740S320 880 360 980Q375 1020 375 1070V1120';

function tree(x: number, y: number, blossom: string) {
  // The shadow lies at `y + 66`, where the trunk ends. The crown spans 60 to each side of `x`, so
  // the tree at 672 reaches 732 of the page's 750.
  return [
    shadow(x, y + 66, 48),
    rect(x - 8, y + 20, 16, 46, woodDark, 5),
    circle(x - 28, y + 6, 32, leafDark),
    circle(x + 28, y + 6, 32, leafDark),
    circle(x, y - 16, 42, leaf),
    iconAt(blossom, x - 18, y - 20, 26),
    iconAt(blossom, x + 24, y + 6, 22),
  ];
}

/** One page of the garden in which the houses stand, to the left and right of a lane by turns. */
export function meadow(blossom: string): Picture {
  const grass = lighten(leafLight, 0.3);
  // The tufts look scattered but come out the same each time: index 4 gives x 788 % 730 = 58 and y
  // 30 + 1052 % 1040 = 42. Their y starts stay between 30 and 1069, so none is cut where pages
  // join. The lane is stroked twice, 70 and then 58 wide, which leaves a darker edge of 6 on both
  // sides.
  return picture(
    MEADOW.width,
    MEADOW.height,
    rect(0, 0, MEADOW.width, MEADOW.height, grass),
    times(5, (place) => ellipse(place % 2 ? 565 : 185, 230 + 195 * place, 170, 66, lighten(grass, 0.3))),
    times(40, (index) =>
      line(`M${(index * 197) % 730} ${30 + ((index * 263) % 1040)}l5 10l5-14l5 14l5-10`, leaf, 3, 0.5),
    ),
    line(LANE, darken(sand, 0.06), 70),
    line(LANE, lighten(sand, 0.3), 58),
    tree(540, 80, blossom),
    tree(672, 116, blossom),
    ellipse(600, 1010, 112, 56, { fill: sky, stroke: cream, strokeWidth: 8 }),
    iconAt('lotus', 560, 1000, 48),
    iconAt('duck', 640, 1000, 52),
    [
      [40, 380],
      [330, 60],
      [712, 590],
      [36, 770],
      [452, 930],
    ].map(([x = 0, y = 0]) => iconAt(blossom, x, y, 36)),
  );
}

/** The black marketeer, a fox in a top hat, at a stall by night. */
export const marketStall = picture(
  702,
  250,
  gradient([PALETTE.navy, PALETTE.purple], (fill) => rect(0, 0, 702, 250, fill, 26)),
  iconAt('crescent-moon', 62, 62, 64),
  times(8, (index) => sparkle(30 + 92 * index, 30 + ((index * 53) % 130), 6 + 2 * (index % 3), yellow)),
  [150, 540].map((x) => rect(x, 40, 12, 180, woodDark)),
  ellipse(351, 226, 66, 56, PALETTE.ink),
  iconAt('fox', 351, 156, 108),
  iconAt('top-hat', 351, 96, 76),
  times(8, (index) => path(`M${135 + 54 * index} 12h54v26a27 22 0 0 1-54 0Z`, index % 2 ? cream : PALETTE.rose)),
  iconAt('gem-stone', 208, 188, 48),
  iconAt('amphora', 258, 180, 60),
  iconAt('crystal-ball', 452, 182, 58),
  iconAt('old-key', 506, 188, 46),
  iconAt('red-paper-lantern', 590, 96, 64),
  rect(140, 218, 422, 32, woodDark),
  rect(126, 206, 450, 18, wood, 8),
);
