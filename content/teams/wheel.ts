/*
 * Holds the prize wheel's cells and draws the wheel from that same list, so the order of `CELLS`
 * fixes both a cell's index in `cellsAt` and its place on the face. Each cell takes an equal slice
 * whatever its weight; the weights matter only to the numbers handed out. The glow and the pointer
 * are separate pictures, so neither is part of the wheel's own drawing.
 */
import { icon } from '../art/icon';
import { darken, lighten, PALETTE as P } from '../art/palette';
import { circle, gradient, group, heart, path, picture, place, polar, ring, sparkle } from '../art/svg';
import { COIN, GEM, WATER } from '../items/catalogue';
import { BRICK, BUILD_SCORE, FREE_SPIN, PARTNER_GIFT } from './catalogue';

export const MULTIPLIERS = [1, 2, 5, 10, 20] as const;

/** Counter-clockwise from the pointer. A `count` is multiplied; a cell without one always reads 1. */
// biome-ignore format: one cell to a line
const CELLS: readonly { itemId: number; count?: number; weight: number; emblem: string; color: string }[] = [
  { itemId: BUILD_SCORE, count: 60, weight: 4, emblem: 'hammer-and-wrench', color: P.gold },
  { itemId: COIN, count: 100, weight: 12, emblem: 'coin', color: P.white },
  { itemId: BUILD_SCORE, count: 10, weight: 20, emblem: 'hammer', color: P.pink },
  { itemId: PARTNER_GIFT, weight: 9, emblem: 'wrapped-gift', color: P.white },
  { itemId: BUILD_SCORE, count: 30, weight: 9, emblem: 'hammer', color: P.leafLight },
  { itemId: WATER, count: 3, weight: 10, emblem: 'droplet', color: P.white },
  { itemId: FREE_SPIN, weight: 8, emblem: 'honeybee', color: P.sky },
  { itemId: GEM, count: 2, weight: 6, emblem: 'gem-stone', color: P.white },
  { itemId: BUILD_SCORE, count: 20, weight: 14, emblem: 'hammer', color: P.lilac },
  { itemId: BRICK, count: 5, weight: 8, emblem: 'brick', color: P.white },
];

/** Item, count and weight of each cell. What is shown and what is drawn both come from this. */
export function cellsAt(multiplier: number): [itemId: number, count: number, weight: number][] {
  // Only counts grow with the multiplier; the weights, which add up to 100, stay as they are. At 5
  // the first cell gives 300 `BUILD_SCORE` with weight 4, and the partner gift still gives 1.
  return CELLS.map(({ itemId, count, weight }) => [itemId, count ? count * multiplier : 1, weight]);
}

const STEP = 360 / CELLS.length;
const FACE = 250;
/**
 * A slice from the centre, 18 degrees to either side of angle zero with ten cells. The arc is
 * drawn as the short way round, which holds while a slice is under 180 degrees.
 */
const WEDGE = `M0 0L${polar(FACE, -STEP / 2)}A${FACE} ${FACE} 0 0 1 ${polar(FACE, STEP / 2)}Z`;

/**
 * Negative rotation turns counter-clockwise in SVG, so cell 3 sits at -108 degrees and a clockwise
 * turn of 108 brings it to the top. The rim line and the hub are drawn after the slices to cover
 * their outer edges and tips.
 */
export const wheel = picture(
  560,
  560,
  group(
    { x: 280, y: 280 },
    circle(0, 0, 276, { fill: P.wood, stroke: P.woodDark, strokeWidth: 6 }),
    CELLS.map(({ emblem, color }, index) =>
      group(
        { rotate: -STEP * index },
        path(WEDGE, { fill: lighten(color, 0.45), stroke: P.sand, strokeWidth: 3 }),
        place(icon(emblem), 0, -200, 68),
      ),
    ),
    circle(0, 0, FACE, { stroke: P.woodDark, strokeWidth: 5 }),
    ring(2 * CELLS.length, circle(0, -263, 6, P.cream)),
    circle(0, 0, 104, { fill: P.cream, stroke: P.wood, strokeWidth: 5 }),
  ),
);

/**
 * The three translucent discs add up to a soft edge: about 0.3 opaque at the rim, 0.51 further in
 * and 0.66 inside radius 146. The sparkles start at 45 degrees because one reaching radius 191
 * straight up would leave the picture, whose half width is 170.
 */
export const wheelGlow = picture(
  340,
  340,
  group(
    { x: 170, y: 170 },
    [156, 151, 146].map((radius) => circle(0, 0, radius, { fill: P.gold, opacity: 0.3 })),
    ring(4, [sparkle(-22, -163, 7, P.gold), sparkle(0, -178, 13, P.gold), sparkle(24, -165, 8, P.orange)], 45),
  ),
);

/**
 * The tip is at the bottom, (32, 76), so it points down at the cell on top of the wheel.
 */
export const pointer = picture(
  64,
  80,
  gradient([P.pink, P.rose], (fill) =>
    path('M32 76L10 40A26 26 0 1 1 54 40Z', { fill, stroke: darken(P.rose), strokeWidth: 4 }),
  ),
  heart(32, 28, 13, P.white),
);
