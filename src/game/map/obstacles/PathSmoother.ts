import type { Point } from '@/engine';
import type { ObstacleTest } from './HomePathFinder';

/** Thins a path to the points between which a character can walk straight. */
export class PathSmoother {
  static smooth(path: readonly Point[], isObstacle: ObstacleTest): Point[] {
    const [first, second, ...rest] = path;
    if (!first || !second) return [...path];
    const turns = [first];
    let [kept, previous] = [first, second];
    for (const point of rest) {
      if (!PathSmoother.lineWalkable(kept.x, kept.y, point.x, point.y, isObstacle)) {
        kept = previous;
        turns.push(kept);
      }
      previous = point;
    }
    return [...turns, previous];
  }

  /** Bresenham's line, both ends included. A diagonal step may cut the corner of a covered cell. */
  static lineWalkable(x0: number, y0: number, x1: number, y1: number, isObstacle: ObstacleTest): boolean {
    const [dx, dy] = [Math.abs(x1 - x0), Math.abs(y1 - y0)];
    let [x, y, error] = [x0, y0, dx - dy];
    while (!isObstacle(x, y)) {
      if (x === x1 && y === y1) return true;
      const doubled = 2 * error;
      if (doubled > -dy) {
        error -= dy;
        x += x0 < x1 ? 1 : -1;
      }
      if (doubled < dx) {
        error += dx;
        y += y0 < y1 ? 1 : -1;
      }
    }
    return false;
  }
}
