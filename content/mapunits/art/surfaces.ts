/*
 * Defines the patterns of wallpapers and floors as functions that draw a surface of whatever width
 * and height they are asked for. The map units and the small swatches can therefore share one
 * pattern. Repeated motifs go through tiled(), which may draw past the right and bottom edges, and
 * wallpaper() adds the wooden panels below a print.
 */
import { CELL } from '../../art/iso';
import { darken, lighten, mix, PALETTE } from '../../art/palette';
import { circle, group, line, rect, ring, type Shapes, sparkle, star, times } from '../../art/svg';
import type { SurfacePattern } from '../../map/defineUnits';
import { IVORY, leaf, OAK } from './pieces';

const WAINSCOT = 130;

/** Repeats a drawing over a surface. With `stagger`, every other row is shifted by half a step. */
function tiled(
  width: number,
  height: number,
  [stepX, stepY]: readonly [number, number],
  stagger: boolean,
  draw: (column: number, row: number) => Shapes,
): Shapes {
  // One column more than the width needs, because a shifted row starts half a step to the left. At
  // width 324 and step 108, three columns would run from -54 to 270 and leave a gap, and the
  // fourth fills it.
  return times(Math.ceil(height / stepY), (row) =>
    times(Math.ceil(width / stepX) + 1, (column) =>
      group({ x: (column - (stagger && row % 2 ? 0.5 : 0)) * stepX, y: row * stepY }, draw(column, row)),
    ),
  );
}

/** Paper above, wooden panels below. */
function wallpaper(paper: string, panels: string, print: SurfacePattern): SurfacePattern {
  // The panels must come after the print, whose last row can hang over them. At height 324 the
  // print gets 194, and three rows of 72 reach down to 216.
  return (width, height) => [
    rect(0, 0, width, height, paper),
    print(width, height - WAINSCOT),
    group(
      { y: height - WAINSCOT },
      rect(0, 0, width, WAINSCOT, panels),
      times(Math.ceil(width / 90), (n) =>
        rect(12 + n * 90, 28, 66, 70, { fill: lighten(panels, 0.18), stroke: darken(panels, 0.08), strokeWidth: 3 }, 6),
      ),
      rect(0, 0, width, 13, lighten(panels, 0.55)),
      rect(0, WAINSCOT - 16, width, 16, darken(panels, 0.14)),
    ),
  ];
}

/**
 * The petals come within 2 of the middle, so the yellow disc of radius 5 goes last to cover where
 * they meet. It is drawn about (0, 0), and callers move it into place.
 */
const smallFlower = (color: string) => [ring(5, circle(0, -9, 7, color)), circle(0, 0, 5, PALETTE.yellow)];

export const creamStripes = wallpaper('#fff3da', '#a9d8b4', (width, height) =>
  times(Math.ceil(width / 72), (n) => rect(n * 72, 0, 34, height, '#fde7c2')),
);

export const pinkBlossoms = wallpaper('#ffe1e8', IVORY, (width, height) =>
  tiled(width, height, [108, 72], true, (_, row) =>
    group({ x: 54, y: 36 }, smallFlower(row % 2 ? PALETTE.white : PALETTE.pink)),
  ),
);

/**
 * The stem leaves and enters a tile at x = 60 and is exactly one step of 80 high, so it runs on
 * from row to row. Staggering the rows would break it.
 */
export const greenVines = wallpaper('#e3f4d8', OAK, (width, height) =>
  tiled(width, height, [120, 80], false, () => [
    line('M60 0q18 20 0 40t0 40', PALETTE.leafLight, 4),
    leaf(66, 26, 30, 55, PALETTE.leafLight),
    leaf(54, 66, 30, -55, PALETTE.mint),
  ]),
);

/**
 * A star falls where column plus row divides by three: columns 0, 3 and 6 in the first row, 2 and
 * 5 in the second.
 */
export const starryNight = wallpaper('#5a6cb8', '#c5b3ea', (width, height) =>
  tiled(width, height, [130, 80], true, (column, row) =>
    (column + row) % 3 ? sparkle(60, 40, 11, IVORY) : star(60, 40, 17, PALETTE.yellow),
  ),
);

/**
 * Neighbouring planks in a row differ by two of the four tints: row 0 alternates 0 and 0.1, row 1
 * alternates 0.15 and 0.05.
 */
function planks(wood: string): SurfacePattern {
  return (width, height) =>
    tiled(width, height, [4 * CELL, CELL], true, (column, row) =>
      rect(0, 0, 4 * CELL, CELL, {
        fill: mix(wood, PALETTE.white, ((column * 2 + row * 3) % 4) * 0.05),
        stroke: darken(wood, 0.12),
        strokeWidth: 2.5,
      }),
    );
}

export const oakPlanks = planks('#ecc48e');
export const walnutPlanks = planks('#b9825c');

export const mintChecks: SurfacePattern = (width, height) =>
  tiled(width, height, [90, 90], false, (column, row) =>
    rect(0, 0, 90, 90, (column + row) % 2 ? '#b9e6d4' : '#fffaf0'),
  );

/**
 * The empty string draws nothing, so flowers appear on the pale tiles only.
 */
export const flowerTiles: SurfacePattern = (width, height) =>
  tiled(width, height, [135, 135], false, (column, row) => [
    rect(0, 0, 135, 135, { fill: (column + row) % 2 ? '#f7d2bb' : '#fdeedd', stroke: PALETTE.white, strokeWidth: 5 }),
    (column + row) % 2 ? '' : group({ x: 67, y: 67, scale: 2.2 }, smallFlower('#f2b09a')),
  ]);
