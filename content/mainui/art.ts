/*
 * Draws the ranking screen's medals, row backgrounds and podium, the emblem for a new level, and
 * two small looping animations for the main screen. The medal colours are shared by medals, rows
 * and podium, so a place looks the same in each. The animations are skeletons made of drawn parts,
 * bones that move them and slots that show them; `pulse` and `swell` supply their keyframes.
 */
import { iconAt } from '../art/icon';
import { lettering } from '../art/lettering';
import { darken, lighten, PALETTE as P } from '../art/palette';
import { EASE, part, skeleton, swing } from '../art/skeleton';
import {
  circle,
  ellipse,
  gradient,
  group,
  path,
  picture,
  polar,
  polygon,
  rect,
  ring,
  sparkle,
  times,
} from '../art/svg';

/**
 * In order of place, first to third. The podium picks from it by index, so the order matters there
 * too.
 */
const MEDAL_COLORS = [P.gold, '#b9c6d6', '#e0a070'] as const;

/**
 * Ribbons first, then the scalloped disc over them, and the number on top. Index 0 is the medal
 * for place 1.
 */
export const MEDALS = MEDAL_COLORS.map((color, index) =>
  picture(
    128,
    128,
    path('M34 76 22 124l24-10 14 12 6-44zM94 76l12 48-24-10-14 12-6-44z', P.rose),
    group({ x: 64, y: 54 }, ring(12, circle(0, -42, 10, darken(color, 0.12))), circle(0, 0, 44, color)),
    circle(64, 54, 33, lighten(color, 0.45)),
    lettering(String(index + 1), 64, 54, 38, { color: darken(color, 0.45) }),
  ),
);

/** Of places 1 to 3, of the other rows and of the player's own. */
export const ROW_BACKGROUNDS = [...MEDAL_COLORS, P.sand, P.leafLight].map((color, index) =>
  picture(
    702,
    120,
    rect(0, 0, 702, 120, color, 24),
    rect(3, 3, 696, 114, index === 3 ? P.white : lighten(color, 0.75), 21),
  ),
);

/**
 * Each step reaches down to 540 whatever its top, so a top of 404 gives a height of 136. The
 * picture ends at 524, which cuts off the rounded lower corners and lets the step seem to stand in
 * the ground.
 */
function podiumStep(x: number, top: number, color: string): string[] {
  return [
    rect(x - 100, top, 200, 540 - top, color, 8),
    rect(x - 100, top, 200, 46, darken(color, 0.08)),
    ellipse(x, top, 100, 20, lighten(color, 0.5)),
  ];
}

/**
 * Thirteen flags at x 15 to 735, spread evenly over the width of 750.
 */
const bunting = times(13, (index) => {
  const x = 15 + 60 * index;
  // Half a sine wave lets the string sag: the flags at the ends hang at about 72, the middle one,
  // at x 375, at 104.
  const y = 70 + 34 * Math.sin((Math.PI * x) / 750);
  const color = [P.pink, P.yellow, P.mint, P.lilac][index % 4] ?? P.pink;
  return polygon(
    [
      [x - 24, y],
      [x + 24, y],
      [x, y + 42],
    ],
    color,
  );
});

/** A podium in a garden. Its steps are where the ranking screen stands its figures. */
export const rankingStage = picture(
  750,
  524,
  gradient([P.sky, P.cream], (fill) => rect(0, 0, 750, 524, fill)),
  group({ x: 375, y: 330, opacity: 0.35 }, ring(12, path('M0 0-50-520h100z', P.white))),
  bunting,
  times(9, (index) => circle(94 * index, 430 - 18 * (index % 2), 74, index % 2 ? P.leafLight : P.leaf)),
  rect(0, 460, 750, 64, P.leaf),
  podiumStep(155, 434, MEDAL_COLORS[1]),
  podiumStep(595, 454, MEDAL_COLORS[2]),
  podiumStep(375, 404, MEDAL_COLORS[0]),
  iconAt('tulip', 26, 486, 64),
  iconAt('sunflower', 724, 486, 64),
  iconAt('crown', 375, 486, 56),
);

/** Rays and a wreath around the place of the new level's number. */
export const levelUpEmblem = picture(
  520,
  340,
  group(
    { x: 260, y: 170 },
    group({ opacity: 0.4 }, ring(14, path('M0 0-20-164Q0-172 20-164z', P.yellow))),
    times(14, (index) => {
      // Fourteen places on a circle of radius 112, about 26 degrees apart.
      const [x, y] = polar(112, (360 * index) / 14);
      // Leaves and blossoms alternate. The number of places must stay even, or two of a kind would
      // meet where the circle closes.
      return index % 2 ? iconAt('leaf-fluttering-in-wind', x, y, 50) : iconAt('cherry-blossom', x, y, 62);
    }),
    circle(0, 0, 96, P.white),
    circle(0, 0, 88, P.gold),
    circle(0, 0, 76, lighten(P.gold, 0.3)),
  ),
  sparkle(60, 90, 26, P.yellow),
  sparkle(462, 120, 22),
  sparkle(92, 250, 16),
  sparkle(432, 262, 28, P.yellow),
);

/**
 * Only the last two digits, the opacity, change: from 40, about a quarter, to full at half time
 * and back. Starting and ending alike lets the loop repeat without a jump.
 */
const pulse = (seconds: number) => [
  { color: 'ffffff40' },
  { time: seconds / 2, color: 'ffffffff' },
  { time: seconds, color: 'ffffff40' },
];
/**
 * Grows to `scale` at half time and returns to 1, so `swell(0.9, 1.1)` is largest at 0.45 seconds.
 * Give it the same length as the pulse and swing beside it, or they drift out of step within the
 * loop. The last key has no curve because nothing follows it.
 */
const swell = (seconds: number, scale: number) => [
  { x: 1, y: 1, curve: EASE },
  { time: seconds / 2, x: scale, y: scale, curve: EASE },
  { time: seconds, x: 1, y: 1 },
];

/** A golden rim that breathes around the main screen's task tip, which is 340 by 100. */
export const taskGlow = skeleton({
  parts: {
    rim: part(-180, -60, 360, 120, rect(-171, -51, 342, 102, { stroke: P.gold, strokeWidth: 9 }, 27)),
    spark: part(-20, -20, 40, 40, sparkle(0, 0, 19, P.gold), sparkle(0, 0, 10)),
  },
  bones: [{ name: 'root' }, { name: 'spark', parent: 'root', x: -160, y: 44 }],
  slots: [
    { name: 'rim', bone: 'root', attachment: 'rim' },
    { name: 'spark', bone: 'spark', attachment: 'spark' },
  ],
  animations: { animation: { bones: { spark: { scale: swell(1.2, 1.5) } }, slots: { rim: { color: pulse(1.2) } } } },
  density: 1.5,
});

/** A daily box that can hardly wait to be opened. */
export const eagerBox = skeleton({
  parts: {
    halo: part(-52, -52, 104, 104, ring(10, path('M0 0-8-45h16z', P.blush))),
    box: part(-40, -40, 80, 80, iconAt('wrapped-gift', 0, 0, 78)),
  },
  bones: [{ name: 'root' }, { name: 'box', parent: 'root' }],
  slots: [
    { name: 'halo', bone: 'root', attachment: 'halo' },
    { name: 'box', bone: 'box', attachment: 'box' },
  ],
  animations: {
    animation: {
      bones: { box: { rotate: swing(10, 0.9), scale: swell(0.9, 1.1) } },
      slots: { halo: { color: pulse(0.9) } },
    },
  },
  density: 1.5,
});
