import { darken, lighten, PALETTE } from './palette';
import { type Paint, type Point, polygon, round, type Shapes } from './svg';

// Drawing in the map's isometric view. Floor coordinates are in cells: x runs up and to the right, y down and to the
// right. Heights are in pixels, and one pixel is one ground unit. A box shows its top, its left face (at its lowest x)
// and its right face (at its highest y), so draw things with a high x and a low y first.

/** The side of a cell, which is also the height of a wall cell. */
export const CELL = 54;

const X_STEP: Point = [47.384459, -25.898128];
const Y_STEP: Point = [47.32416, 26.008149];

export interface Cell {
  readonly x: number;
  readonly y: number;
}

/** `width` counts cells along x, `depth` along y. */
export interface Footprint {
  readonly width: number;
  readonly depth: number;
}

export interface Area extends Cell, Footprint {}

export interface Solid extends Area {
  readonly height: number;
  /** The height of its underside. */
  readonly z?: number;
}

export interface Faces {
  readonly top: string;
  readonly left: string;
  readonly right: string;
}

/** Where a floor point, raised by `z`, lies in the picture. The floor's (0, 0) is the picture's. */
export function iso(x: number, y: number, z = 0): Point {
  return [round(x * X_STEP[0] + y * Y_STEP[0]), round(x * X_STEP[1] + y * Y_STEP[1] - z)];
}

export function cellsOf({ x, y, width, depth }: Area): Cell[] {
  return Array.from({ length: width * depth }, (_, n) => ({ x: x + (n % width), y: y + Math.floor(n / width) }));
}

function transformed(across: Point, down: Point, origin: Point, shapes: Shapes): string {
  const markup = (part: Shapes): string => (typeof part === 'string' ? part : part.map(markup).join(''));
  const matrix = [...[...across, ...down].map((value) => (value / CELL).toFixed(5)), ...origin];
  return `<g transform="matrix(${matrix.join(' ')})">${markup(shapes)}</g>`;
}

/** Stands an upright drawing, made around its foot, on a floor point. */
export function standing(x: number, y: number, z: number, ...shapes: Shapes[]): string {
  return transformed([CELL, 0], [0, CELL], iso(x, y, z), shapes);
}

/** Lays a flat drawing (`CELL` pixels to a cell) on the floor, with its (0, 0) at the given point. */
export function onFloor(x: number, y: number, z: number, ...shapes: Shapes[]): string {
  return transformed(X_STEP, Y_STEP, iso(x, y, z), shapes);
}

/** Puts a flat drawing on an upright plane along x: wall 1, or a box's right face. Negative y is above its origin. */
export function alongX(x: number, y: number, z: number, ...shapes: Shapes[]): string {
  return transformed(X_STEP, [0, CELL], iso(x, y, z), shapes);
}

/** The same for a plane along y: wall 2, or a box's left face. */
export function alongY(x: number, y: number, z: number, ...shapes: Shapes[]): string {
  return transformed(Y_STEP, [0, CELL], iso(x, y, z), shapes);
}

export function isoFloor({ x, y, width, depth }: Area, paint: string | Paint, z = 0): string {
  return polygon([iso(x, y, z), iso(x + width, y, z), iso(x + width, y + depth, z), iso(x, y + depth, z)], paint);
}

export function isoShadow(area: Area): string {
  return isoFloor(area, { fill: PALETTE.ink, stroke: PALETTE.ink, strokeWidth: 14, opacity: 0.14 });
}

/** A box; one colour is shaded as lit from the upper right. */
export function isoBox(solid: Solid, color: string | Faces): string {
  const { x, y, width, depth, height, z = 0 } = solid;
  const faces =
    typeof color === 'string' ? { top: lighten(color, 0.22), left: darken(color, 0.16), right: color } : color;
  const [front, top] = [y + depth, z + height];
  // The outline closes the hairline between two faces and softens the corners.
  const paint = (fill: string): Paint => ({ fill, stroke: fill, strokeWidth: 1.5 });
  return [
    polygon([iso(x, y, z), iso(x, front, z), iso(x, front, top), iso(x, y, top)], paint(faces.left)),
    polygon(
      [iso(x, front, z), iso(x + width, front, z), iso(x + width, front, top), iso(x, front, top)],
      paint(faces.right),
    ),
    isoFloor(solid, paint(faces.top), top),
  ].join('');
}

/** The six corners of a box as it is seen. */
export function silhouette({ x, y, width, depth, height, z = 0 }: Solid): Point[] {
  const [far, front, top] = [x + width, y + depth, z + height];
  return [iso(x, y, z), iso(x, front, z), iso(far, front, z), iso(far, front, top), iso(far, y, top), iso(x, y, top)];
}
