import { type Point, Vec2 } from '@/engine';

const NEIGHBOURS = [-1, 0, 1].flatMap((y) => [-1, 0, 1].map((x) => ({ x, y })));

export function cellKey({ x, y }: Point): string {
  return `${x},${y}`;
}

/** Each cell once, in the order of first mention. */
export function distinctCells(cells: readonly Vec2[]): Vec2[] {
  return [...new Map(cells.map((cell) => [cellKey(cell), cell])).values()];
}

/** The cells that touch a shape from outside, corners included, by y and then x. */
export function expandOneRing(base: Point, offsets: readonly Point[]): Vec2[] {
  const inside = offsets.map((offset) => Vec2.from(base).plus(offset));
  const insideKeys = new Set(inside.map(cellKey));
  return distinctCells(inside.flatMap((cell) => NEIGHBOURS.map((step) => cell.plus(step))))
    .filter((cell) => !insideKeys.has(cellKey(cell)))
    .sort((a, b) => a.y - b.y || a.x - b.x);
}
