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
  polar,
  polygon,
  rect,
  sparkle,
  times,
} from '../art/svg';
import type { Picture } from '../pack';

const HEAD_SIZE = 128;
const FRAME_SIZE = 160;
/** A frame's ring covers the rim of the head inside it. */
const RING_RADIUS = 64;
const TITLE = { width: 240, height: 64 };
const CARD = { width: 640, height: 440 };

/** A face on a disc of its own colour. */
export function headPicture(face: string, color: string): Picture {
  const middle = HEAD_SIZE / 2;
  const disc = circle(middle, middle, middle, color);
  const glow = circle(middle, middle, 52, lighten(color, 0.45));
  return picture(HEAD_SIZE, HEAD_SIZE, clip(disc, disc, glow, iconAt(face, middle, middle + 2, 92)));
}

/** A ring with ornaments at the given angles, clockwise from the top. */
export function framePicture(color: string, ornament: string, angles: readonly number[]): Picture {
  const band = (stroke: string, strokeWidth: number) =>
    circle(0, 0, RING_RADIUS, { fill: 'none', stroke, strokeWidth });
  const ornaments = angles.map((angle, index) => iconAt(ornament, ...polar(RING_RADIUS, angle), index % 2 ? 28 : 36));
  const middle = FRAME_SIZE / 2;
  const rings = [band(darken(color), 13), band(color, 9), band(lighten(color, 0.55), 3)];
  return picture(FRAME_SIZE, FRAME_SIZE, group({ x: middle, y: middle }, rings, ornaments));
}

/** A ribbon with an emblem. The client writes the title's name beside it. */
export function titlePicture(color: string, emblem: string): Picture {
  const tail = polygon(
    [
      [90, -14],
      [120, -14],
      [110, 5],
      [120, 24],
      [90, 24],
    ],
    darken(color),
  );
  const ribbon = rect(-102, -22, 204, 42, { fill: color, stroke: lighten(color, 0.7), strokeWidth: 3 }, 14);
  const face = iconAt(emblem, -78, -4, 52);
  return picture(
    TITLE.width,
    TITLE.height,
    group({ x: TITLE.width / 2, y: TITLE.height / 2 }, mirrored(tail), ribbon, face),
  );
}

export interface Landscape {
  readonly sky: readonly [top: string, horizon: string];
  readonly ground: string;
  /** Icons: what hangs in the sky, what stands on the hills, and what grows in front. */
  readonly light: string;
  readonly tree: string;
  readonly plant: string;
}

/** Hills under a sky, with room in the middle for the avatar. */
export function backgroundPicture({ sky, ground, light, tree, plant }: Landscape): Picture {
  const { width, height } = CARD;
  const scene = [
    gradient(sky, (fill) => rect(0, 0, width, height, fill)),
    iconAt(light, 540, 80, 96),
    group({ opacity: 0.8 }, iconAt('cloud', 130, 90, 120), iconAt('cloud', 430, 150, 76)),
    times(7, (index) => sparkle(40 + index * 92, 36 + ((index * 67) % 150), 6 + (index % 3) * 2)),
    path('M0 270Q120 190 280 265T640 235V440H0Z', lighten(ground, 0.4)),
    iconAt(tree, 70, 225, 130),
    iconAt(tree, 575, 232, 110),
    path('M0 320Q200 265 380 305T640 300V440H0Z', ground),
    ellipse(width / 2, 385, 130, 30, lighten(ground, 0.3)),
    [30, 95, 160, 480, 545, 610].map((x, index) => iconAt(plant, x, index % 2 ? 362 : 398, index % 2 ? 46 : 60)),
  ];
  return picture(width, height, clip(rect(0, 0, width, height, PALETTE.white, 28), scene));
}

/** The patch of soil under a favourite flower. */
export function flowerBedPicture(): Picture {
  const bed = (y: number, color: string) =>
    path(`M8 ${y}L80 ${y - 32}L152 ${y}L80 ${y + 32}Z`, { fill: color, stroke: color, strokeWidth: 8 });
  const furrows = [-1, 0, 1].map((row) => line(`M${54 + row * 18} ${50 + row * 8}l52-24`, darken(PALETTE.soil), 4));
  return picture(160, 90, bed(48, PALETTE.woodDark), bed(38, PALETTE.soil), furrows);
}

export function bubblePicture(color: string): Picture {
  const paint = { fill: PALETTE.white, stroke: color, strokeWidth: 6 };
  return picture(HEAD_SIZE, HEAD_SIZE, rect(10, 28, 108, 72, paint, 28), iconAt('blossom', 104, 32, 36));
}
