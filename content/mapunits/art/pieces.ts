import { type Area, isoBox, standing } from '../../art/iso';
import { darken, lighten, PALETTE } from '../../art/palette';
import { ellipse, group, line, path, rect, type Shapes, shadow } from '../../art/svg';
import { LOOKS } from '../../flowers/art/looks';
import type { FlowerKey } from '../../flowers/catalogue';

// What the units are put together from. Upright pieces are drawn around their foot, for `standing`.

export const OAK = '#e0a868';
export const WALNUT = '#9c6644';
export const IVORY = '#fff4de';
export const TERRACOTTA = '#e0805a';
export const ZINC = '#a9bfcc';
export const GLASS = '#cdeff5';

/** A circle on the floor is this much lower than it is wide. */
const FORESHORTENING = 0.55;

export function area(x: number, y: number, width: number, depth: number): Area {
  return { x, y, width, depth };
}

/** A box over an area, from height `z` up to `top`. */
export function block(base: Area, z: number, top: number, color: string): string {
  return isoBox({ ...base, z, height: top - z }, color);
}

export function inset({ x, y, width, depth }: Area, by: number): Area {
  return area(x + by, y + by, width - 2 * by, depth - 2 * by);
}

/** A post in each corner of an area, the hindmost first. */
export function legs({ x, y, width, depth }: Area, top: number, color: string, side = 0.2): Shapes {
  const corners = [y, y + depth - side].flatMap((row) =>
    [x + width - side, x].map((column) => area(column, row, side, side)),
  );
  return corners.map((corner) => block(corner, 0, top, color));
}

export function table(base: Area, height: number, color: string, topColor = color): Shapes {
  return [legs(inset(base, 0.12), height - 12, darken(color, 0.1)), block(base, height - 14, height, topColor)];
}

/** An upright cylinder from `z` up to `top`, its radius in pixels. */
export function drum(radius: number, z: number, top: number, color: string, lid = lighten(color, 0.22)): Shapes {
  const flat = radius * FORESHORTENING;
  return [
    ellipse(0, -z, radius, flat, color),
    rect(-radius, -top, 2 * radius, top - z, color),
    ellipse(0, -top, radius, flat, lid),
  ];
}

/** A pot or bucket that widens towards its rim. */
export function pot(radius: number, height: number, color: string, filling: string = PALETTE.soil): Shapes {
  const foot = radius * 0.72;
  return [
    path(`M${-radius} ${-height}L${-foot} 0A${foot} ${foot / 2} 0 0 0 ${foot} 0L${radius} ${-height}Z`, color),
    path(
      `M${-radius} ${-height}L${-foot} 0L${-foot / 2} ${foot * 0.42}L${-radius / 2} ${-height}Z`,
      darken(color, 0.12),
    ),
    ellipse(0, -height, radius + 3, radius * 0.48, lighten(color, 0.25)),
    ellipse(0, -height, radius - 3, radius * 0.3, filling),
  ];
}

export function leaf(x: number, y: number, length: number, rotate: number, color: string = PALETTE.leaf): string {
  return group(
    { x, y, rotate, scale: length / 40 },
    path('M0 0C-17-10-15-30 0-40C15-30 17-10 0 0Z', color),
    line('M0-3V-30', lighten(color, 0.35), 1.5),
  );
}

/** The head of one of the game's flowers, about `size` wide. */
export function bloom(flower: FlowerKey, x: number, y: number, size: number): string {
  return group({ x, y, scale: size / 90 }, LOOKS[flower].blossom);
}

const BUNCH_HEADS = [
  [-11, -50],
  [13, -46],
  [-23, -28],
  [24, -25],
  [0, -25],
] as const;

/** Five flowers with their leaves, rising from (0, y). */
export function bunch(flower: FlowerKey, y = 0, scale = 1): string {
  return group(
    { y, scale },
    [-72, -40, 40, 72].map((angle) => leaf(0, 0, 42, angle, Math.abs(angle) > 50 ? PALETTE.leafDark : PALETTE.leaf)),
    BUNCH_HEADS.map(([x, top]) => line(`M0 0L${x} ${top}`, PALETTE.leafDark, 3)),
    BUNCH_HEADS.map(([x, top]) => bloom(flower, x, top, 32)),
  );
}

export function potted(flower: FlowerKey, color = TERRACOTTA, scale = 1): string {
  return group({ scale }, pot(22, 30, color), bunch(flower, -30));
}

/** An upright piece on the floor, with its shadow. */
export function grounded(x: number, y: number, radius: number, ...shapes: Shapes[]): string {
  return standing(x, y, 0, shadow(0, 4, radius, radius * FORESHORTENING), shapes);
}

/** A flat panel with a border, such as a door, a drawer or a picture frame. */
export function panel(
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  border: string,
  thickness = 4,
): string {
  return rect(x, y, width, height, { fill, stroke: border, strokeWidth: thickness }, 3);
}
