import { type Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';

/** A step of exactly 54 units may come out a hair longer, and must not be rounded up to 55. */
const EPSILON = 1e-6;

export function cellCentre({ x, y }: Point): Vec2 {
  return Vec2.from(ZqConst.Grid.Point2WordPoistion2(x, y));
}

/** Seconds for a straight stretch between two map positions, taken up to a whole map unit. */
export function segmentTime(from: Vec2, to: Point, speed: number): number {
  return Math.max(0, Math.ceil(from.distanceTo(to) - EPSILON)) / speed;
}

/** Seconds along a path of cells. `start` is the map position that stands in for the first cell's centre. */
export function pathTime(path: readonly Point[], speed: number, start?: Vec2): number {
  return sumOfSegments(path, start, (from, to) => segmentTime(from, to, speed));
}

export function pathLength(path: readonly Point[]): number {
  return sumOfSegments(path, undefined, (from, to) => from.distanceTo(to));
}

function sumOfSegments(path: readonly Point[], start: Vec2 | undefined, measure: (from: Vec2, to: Vec2) => number) {
  const [first, ...rest] = path.map(cellCentre);
  if (!first) return 0;
  return rest.reduce((sum, to, index) => sum + measure(rest[index - 1] ?? start ?? first, to), 0);
}
