/*
 * Composes the larger pictures around the employees: a keepsake locket for each, the staff room
 * behind a figure and the work bench. The locket reuses the bust from the figure drawing, so a
 * change to a look shows up there as well. Room and bench are fixed pictures built on import, and
 * both hang the same bunting across the wall.
 */
import { iconAt } from '../../art/icon';
import { lighten, PALETTE as P } from '../../art/palette';
import {
  circle,
  clip,
  ellipse,
  gradient,
  group,
  heart,
  line,
  mirrored,
  path,
  picture,
  place,
  rect,
  shadow,
  times,
} from '../../art/svg';
import type { Picture } from '../../pack';
import { bust, type FigureLook } from './figure';

const FLAG_COLOURS = [P.pink, P.yellow, P.mint, P.sky];

/**
 * The string is a quadratic curve whose control point lies 80 below its ends, so it sags by half
 * of that, 40, in the middle.
 */
const bunting = (width: number, y: number) => [
  line(`M0 ${y}Q${width / 2} ${y + 80} ${width} ${y}`, P.wood, 3),
  times(12, (index) => {
    // The half step puts each flag in the middle of its twelfth, which keeps flags off the very
    // ends of the string.
    const along = (index + 0.5) / 12;
    // The same curve worked out by hand: 160 * t * (1 - t) is its drop at t, so the flags hang
    // exactly on the string. Change the 80 above and this 160 together. The tilt runs from 11
    // degrees at the first flag to -11 at the last.
    const spot = { x: along * width, y: y + 160 * along * (1 - along), rotate: 12 - 24 * along };
    return group(spot, path('M-22 0H22L0 42Z', FLAG_COLOURS[index % FLAG_COLOURS.length] ?? P.pink));
  }),
];

/** A locket with the employee's face. */
export function keepsake(look: FigureLook): Picture {
  // Used both as the visible glass and as the clip for the face. The bust is placed 112 wide over
  // a glass of 92, so the clip trims it to the round.
  const glass = circle(64, 70, 46, lighten(look.top, 0.6));
  return picture(
    128,
    128,
    circle(64, 14, 9, { stroke: P.gold, strokeWidth: 6 }),
    circle(64, 70, 54, P.gold),
    glass,
    clip(glass, place(bust(look, 128), 64, 68, 112)),
    heart(102, 106, 20, { fill: P.rose, stroke: P.white, strokeWidth: 1.5 }),
  );
}

/** The staff room behind a figure, high enough for the tallest screen. */
export const staffRoom = picture(
  750,
  1100,
  gradient(['#fff3e0', '#ffe2e6'], (wall) => rect(0, 0, 750, 940, wall)),
  times(10, (index) => rect(index * 80, 0, 36, 940, { fill: P.white, opacity: 0.3 })),
  group(
    { x: 250 },
    path('M-170 850V600A170 170 0 0 1 170 600V850Z', P.white),
    gradient([P.sky, lighten(P.sky, 0.8)], (sky) => path('M-154 836V600A154 154 0 0 1 154 600V836Z', sky)),
    path('M-154 836V780Q-80 720 0 776Q90 730 154 770V836Z', P.leafLight),
    line('M0 446V836M-154 640H154', P.white, 8),
  ),
  rect(0, 930, 750, 170, '#f0d2a6'),
  rect(0, 916, 750, 18, P.white),
  line('M0 984H750M0 1040H750M520 934V984M640 984V1040', P.wood, 2, 0.4),
  ellipse(250, 1020, 200, 44, P.blush),
  ellipse(250, 1020, 174, 33, { stroke: P.white, strokeWidth: 4 }),
  iconAt('potted-plant', 44, 910, 130),
  bunting(750, 380),
  bunting(750, 110),
);

/**
 * The counter top is drawn last on purpose: the goods reach down to about y = 178 and the top
 * begins at 172, so it hides their lower edges and they seem to stand behind it. The three drawers
 * are 124 wide with gaps of 10.
 */
export const workBench = picture(
  600,
  260,
  gradient([lighten(P.sky, 0.55), P.cream], (wall) => rect(0, 0, 600, 260, wall, 24)),
  bunting(600, 8),
  shadow(300, 246, 250, 10),
  group({ x: 300 }, mirrored(rect(196, 190, 26, 56, P.woodDark, 6))),
  rect(84, 186, 432, 38, P.wood, 8),
  times(3, (index) => [
    rect(104 + index * 134, 196, 124, 20, P.sand, 6),
    circle(166 + index * 134, 206, 4, P.woodDark),
  ]),
  iconAt('bouquet', 130, 128, 100),
  iconAt('wrapped-gift', 224, 142, 72),
  iconAt('money-bag', 310, 130, 96),
  iconAt('ledger', 392, 144, 66),
  iconAt('potted-plant', 470, 128, 96),
  rect(64, 172, 472, 20, P.woodDark, 10),
);
