/*
 * Draws the guild pictures as vector art: flag banners, post badges and the front of the hall.
 * Each function takes colours and emblem names and hands shapes to `picture`, whose order matters
 * because later shapes cover earlier ones. The hall is built once when the module loads, from the
 * local helpers for pillars and shrubs.
 */
import { iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, gradient, line, path, picture, rect, times } from '../art/svg';
import type { Picture } from '../pack';

/** The lower edge of a banner, from its right side to its left. */
const HEMS = { swallowtail: 'V184L80 156L22 184', pointed: 'V154L80 186L22 154', round: 'V140C138 200 22 200 22 140' };
/**
 * In the order of the keys above, which callers index by number, so reordering the keys gives
 * existing flags another hem.
 */
export const BANNER_HEMS = Object.values(HEMS);

/** A banner on its rod, with an emblem of the icon set. */
export function banner(color: string, emblem: string, hem: string): Picture {
  // The hem takes over at the top right corner and must end at x 22, so that Z closes the left
  // side straight up.
  const cloth = `M22 20H138${hem}Z`;
  return picture(
    160,
    192,
    line('M34 20L80 4L126 20', PALETTE.woodDark, 3),
    gradient([lighten(color, 0.2), color], (fill) => path(cloth, { fill, stroke: darken(color), strokeWidth: 5 })),
    line('M34 38H126', lighten(color, 0.7), 4),
    circle(80, 94, 44, { fill: PALETTE.cream, stroke: PALETTE.gold, strokeWidth: 5 }),
    iconAt(emblem, 80, 94, 62),
    rect(10, 14, 140, 12, PALETTE.woodDark, 6),
    [10, 150].map((x) => circle(x, 20, 9, PALETTE.gold)),
  );
}

export function postBadge(color: string, emblem: string): Picture {
  // The ring reaches 29 + 4 / 2 = 31 from the centre, just inside the 64 square.
  return picture(
    64,
    64,
    circle(32, 32, 29, { fill: lighten(color, 0.6), stroke: color, strokeWidth: 4 }),
    iconAt(emblem, 32, 32, 40),
  );
}

const STONE = '#fdf1dc';

function pillar(x: number): string[] {
  // `x` is the middle of the shaft. The inner pillars at 252 and 498, with caps 25 wide to each
  // side, leave the wall free from 277 to 473.
  return [
    rect(x - 17, 560, 34, 290, STONE),
    rect(x + 7, 560, 10, 290, PALETTE.sand),
    [552, 838].map((y) => rect(x - 25, y, 50, 16, PALETTE.sand, 4)).join(''),
  ];
}

function shrub(x: number, y: number, flower: string): string[] {
  // Spans 70 to each side of `x`: at 672 it ends at 742, inside the picture, while at 40 it runs
  // past the left edge.
  return [
    circle(x - 34, y + 12, 36, PALETTE.leafDark),
    circle(x + 30, y + 10, 40, PALETTE.leaf),
    circle(x, y - 10, 44, PALETTE.leaf),
    iconAt(flower, x - 14, y - 14, 44),
    iconAt(flower, x + 32, y + 12, 34),
  ];
}

/** The front of a guild's hall, with a bare wall in the middle for its flag. A short screen shows only the lower half. */
export const guildHall = picture(
  750,
  960,
  gradient([PALETTE.sky, PALETTE.sky, PALETTE.cream], (fill) => rect(0, 0, 750, 960, fill)),
  iconAt('cloud', 110, 300, 150),
  iconAt('cloud', 640, 200, 120),
  times(9, (index) => circle(94 * index, 790 - 30 * (index % 2), 96, index % 2 ? PALETTE.leafLight : PALETTE.leaf)),
  rect(0, 850, 750, 110, PALETTE.leafLight),
  rect(165, 540, 420, 320, lighten(PALETTE.blush, 0.2)),
  [188, 252, 498, 562].map(pillar),
  path('M130 532L375 410L620 532Z', { fill: PALETTE.rose, stroke: PALETTE.rose, strokeWidth: 18 }),
  path('M196 522L375 434L554 522Z', STONE),
  iconAt('blossom', 375, 488, 60),
  rect(140, 530, 470, 24, STONE, 6),
  times(3, (step) => rect(150 - 24 * step, 852 + 22 * step, 450 + 48 * step, 24, step % 2 ? PALETTE.sand : STONE, 6)),
  shrub(672, 860, 'hibiscus'),
  shrub(40, 850, 'cherry-blossom'),
);
