/*
 * Draws the vases of the catalogue from the side, with the foot on the origin and the body rising
 * through negative y. Each drawing function lists its shapes back to front, and those with an
 * opaque body pass their outline and pattern through a shared routine that trims the pattern to
 * the body. The results are wrapped with a ground shadow and a height, then collected in a table
 * by vase key. That table is built once, when the module loads, and is checked against the
 * catalogue straight away.
 */
import { darken, lighten, PALETTE } from '../../art/palette';
import {
  circle,
  clip,
  ellipse,
  group,
  heart,
  line,
  mirrored,
  path,
  place,
  rect,
  ring,
  type Shapes,
  shadow,
  sparkle,
  times,
} from '../../art/svg';
import type { Picture } from '../../pack';
import { requireLooks, VASES, type VaseKey } from '../catalogue';
import { edged, fan, petal } from './petals';

export interface VaseLook {
  /** Stands on the origin, seen from the side. */
  readonly shapes: Shapes;
  /** From the foot to the mouth. */
  readonly height: number;
}

const { white, cream, gold, navy, wood, pink } = PALETTE;

/** A body with its pattern, a shaded right flank and a highlight. */
function glazed(outline: string, color: string, pattern: Shapes, highlight: string): Shapes {
  // The pattern and the flank shade lie inside the clip, so both may run past the body and are cut
  // at its edge. The stroke comes after them to cover that cut with a clean contour. Drawn before
  // the clip, it would lose its inner half under the pattern.
  return [
    path(outline, color),
    clip(
      path(outline, color),
      pattern,
      path('M20-200Q100-70 10 4H130V-200Z', { fill: darken(color, 0.6), opacity: 0.13 }),
    ),
    path(outline, { stroke: darken(color, 0.25), strokeWidth: 3 }),
    line(highlight, white, 7, 0.5),
  ];
}

/**
 * Centred on x = 0 and growing downwards from `top`: a half width of 52 at -160 covers -52 to 52
 * and, at the default thickness, -160 to -142. The corner radius is half the thickness, which
 * makes the ends round.
 */
function rim(halfWidth: number, top: number, color: string, thickness = 18): string {
  return rect(-halfWidth, top, halfWidth * 2, thickness, edged(color, 3), thickness / 2);
}

function clayJug(): Shapes {
  const clay = '#e58e5c';
  // The band is 180 wide although the jug reaches only 78 to each side, since `glazed` trims it.
  // The hearts sit at -56, -28, 0, 28 and 56, with the odd ones in the leaf colour.
  const band = [
    rect(-90, -92, 180, 42, cream),
    times(5, (index) => heart(-56 + index * 28, -71, 9, index % 2 ? PALETTE.leaf : PALETTE.rose)),
    line('M-90-40H90M-90-102H90', cream, 3),
  ];
  // The handle goes first, so that the body hides both of its ends.
  return [
    line('M44-132C104-146 108-76 70-64', darken(clay, 0.14), 14),
    glazed(
      'M-42-150C-36-122-78-112-78-66C-78-28-58-8-46 0H46C58-8 78-28 78-66C78-112 36-122 42-150Z',
      clay,
      band,
      'M-44-112Q-52-107-56-101',
    ),
    rim(52, -160, lighten(clay, 0.2)),
  ];
}

function basket(): Shapes {
  // Odd rows shift by 15, half of the 30 between columns, so the strips overlap like bricks. The
  // pitch of 30 by 21 leaves gaps of 5 and 4 around each strip, where the wood shows through.
  const weave = times(5, (row) =>
    times(8, (column) => rect(-122 + column * 30 + (row % 2) * 15, -106 + row * 21, 25, 17, lighten(wood, 0.32), 8)),
  );
  const bow = [
    mirrored(path('M0 0L16 40L22 29L35 31Z', edged(PALETTE.rose, 2)), path('M0 0C30-34 56 18 0 2Z', edged(pink, 2))),
    circle(0, 0, 8, edged(PALETTE.rose, 2)),
  ];
  // The slanted strokes run from -107 up to -121, inside the rim's -125 to -103, so they must
  // follow the rim. The bow is last, because it lies over the weave and must not be clipped.
  return [
    mirrored(line('M88-110C126-130 130-76 90-74', darken(wood, 0.15), 9)),
    glazed('M-98-112L-78-14Q-75 0-60 0H60Q75 0 78-14L98-112Z', wood, weave, ''),
    rim(106, -125, wood, 22),
    times(10, (index) => line(`M${-92 + index * 20}-107l8-14`, darken(wood, 0.2), 3)),
    group({ y: -66 }, bow),
  ];
}

function glass(): Shapes {
  const outline = 'M-44-172C-24-130-72-104-70-52C-69-20-54 0-38 0H38C54 0 69-20 70-52C72-104 24-130 44-172Z';
  // The water line waves around -92 and the pebbles alternate between two heights. `index % 3`
  // stays within the three colours, so the fallback only satisfies the type.
  const water = [
    path('M-80-92Q-40-104 0-92T80-92V0H-80Z', { fill: '#62c1f0', opacity: 0.55 }),
    times(6, (index) =>
      ellipse(-45 + index * 18, -9 - (index % 2) * 5, 13, 10, [white, PALETTE.blush, PALETTE.mint][index % 3] ?? white),
    ),
    circle(30, -58, 6, { stroke: white }),
    circle(42, -74, 3.5, { stroke: white }),
  ];
  // `glazed` would give an opaque body, so the glass layers its own: a translucent fill, the
  // clipped water, then the contour over the water's cut edge.
  return [
    path(outline, { fill: '#d5f1ff', opacity: 0.6 }),
    clip(path(outline, white), water),
    path(outline, { stroke: '#74bde3', strokeWidth: 4 }),
    line('M-40-98Q-58-72-53-44', white, 8, 0.85),
    rim(50, -180, '#d5f1ff', 13),
    line('M-38-142H38', PALETTE.lilac, 8),
    group(
      { x: 22, y: -142 },
      fan([70, 150], petal('round', 26, 9, edged(PALETTE.lilac))),
      circle(0, 0, 5, PALETTE.purple),
    ),
  ];
}

function porcelain(): Shapes {
  const cobalt = '#3f68c4';
  // The inner ring is turned by 22.5 degrees, half of the 45 between eight petals, so its petals
  // show between the outer ones. The navy strip ends at -140, the centre line of the seven
  // circles, and so leaves only their lower halves as scallops.
  const painting = [
    group(
      { y: -88 },
      ring(8, petal('pointed', 29, 9, cobalt)),
      ring(8, petal('pointed', 17, 5, PALETTE.sky), 22.5),
      circle(0, 0, 5, white),
    ),
    mirrored(
      line('M30-84C44-62 70-80 60-98C54-108 42-100 48-92', cobalt, 3.5),
      group({ x: 30, y: -68, rotate: 140 }, petal('pointed', 21, 6, cobalt)),
      group({ x: 28, y: -108, rotate: 45 }, petal('pointed', 18, 5, cobalt)),
    ),
    times(7, (index) => group({ x: -54 + index * 18, y: -4 }, petal('pointed', 34, 7, cobalt))),
    times(7, (index) => circle(-54 + index * 18, -140, 9, cobalt)),
    rect(-70, -150, 140, 10, navy),
    line('M-40-158H40', cobalt, 3),
  ];
  return [
    glazed(
      'M-40-180C-24-164-26-150-40-142C-100-112-66-40-42-6H42C66-40 100-112 40-142C26-150 24-164 40-180Z',
      '#f8fbff',
      painting,
      '',
    ),
    rim(48, -10, cobalt, 12),
    rim(46, -188, cobalt, 12),
  ];
}

function jade(): Shapes {
  const green = '#67cba4';
  const carving = group(
    { y: 4 },
    fan(
      [62, 32, 0],
      petal('pointed', 92, 26, { fill: lighten(green, 0.35), stroke: darken(green, 0.12), strokeWidth: 2.5 }),
    ),
  );
  // The feet come before the body and the dark rim, which spans -22 to -9 and hides their upper
  // edge at -14.
  return [
    mirrored(path('M30-14H70Q84-4 76 2H56Q52-6 30-6Z', edged(PALETTE.soil, 2))),
    glazed('M-88-118C-128-70-84-20-50-18H50C84-20 128-70 88-118Z', green, carving, 'M-84-96Q-92-84-89-70'),
    rim(68, -22, PALETTE.soil, 13),
    rim(96, -128, gold, 14),
  ];
}

function golden(): Shapes {
  const ornament = [
    rect(-90, -122, 180, 52, '#c8385a'),
    line('M-90-122H90M-90-70H90', cream, 4),
    mirrored(sparkle(38, -96, 11, PALETTE.yellow), circle(60, -96, 4, cream)),
    group({ y: -22 }, fan([48, 24, 0], line('M0-10V-36', darken(gold, 0.14), 3))),
  ];
  // The handles start behind the body. The jewel is added after `glazed`, free of clip and shade,
  // at -96, the middle of the red band from -122 to -70.
  return [
    mirrored(line('M38-156C84-196 122-134 72-104M84-146C74-156 66-144 74-140', darken(gold, 0.1), 9)),
    glazed(
      'M-50-176C-26-150-34-142-52-132C-100-100-56-44-18-32Q-12-18-44-6H44Q12-18 18-32C56-44 100-100 52-132C34-142 26-150 50-176Z',
      gold,
      ornament,
      'M-46-60Q-38-50-28-46',
    ),
    ellipse(0, -96, 19, 24, edged(PALETTE.yellow, 2)),
    ellipse(0, -96, 12, 17, PALETTE.teal),
    sparkle(-4, -102, 7),
    rim(52, -11, PALETTE.yellow, 13),
    rim(58, -185, PALETTE.yellow, 14),
  ];
}

/** A painted vase fills the height of its picture. */
function standing(vase: Shapes | Picture, height: number): VaseLook {
  // Shapes may be a plain string, on which `in` would throw, so the `typeof` test has to come
  // first.
  const isPainted = typeof vase === 'object' && 'kind' in vase;
  // The centre goes half the height above the origin, which puts the foot on it. A wide picture
  // gets a larger size by its aspect ratio: 300 by 200 at height 100 is placed with size 150, an
  // upright one with 100.
  const shapes = isPainted ? place(vase, 0, -height / 2, height * Math.max(1, vase.width / vase.height)) : vase;
  return { shapes: [shadow(0, 0, 86, 12), shapes], height };
}

/**
 * Each height repeats the top of the vase's mouth rim with the sign turned, such as 160 for the
 * jug's rim at -160. Change the two together.
 */
export const VASE_LOOKS: Readonly<Record<VaseKey, VaseLook>> = {
  clayJug: standing(clayJug(), 160),
  basket: standing(basket(), 125),
  glass: standing(glass(), 180),
  porcelain: standing(porcelain(), 188),
  jade: standing(jade(), 128),
  golden: standing(golden(), 185),
};

// Runs on import, so a vase without a drawing stops the start with its key in the message.
requireLooks(VASES, VASE_LOOKS);
