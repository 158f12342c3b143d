import type { Point } from '@/engine';

export type ObstacleTest = (x: number, y: number) => boolean;

interface Step extends Point {
  /** Steps from the start. */
  readonly g: number;
  /** `g` plus the least number of steps that remain. */
  readonly f: number;
  /** When its cell first entered the open list; the earlier wins a tie. */
  readonly order: number;
  readonly from: Step | undefined;
}

function precedes(a: Step, b: Step): boolean {
  return a.f < b.f || (a.f === b.f && a.order < b.order);
}

/** A binary heap. */
class OpenList {
  private readonly steps: Step[] = [];

  push(step: Step): void {
    const { steps } = this;
    let index = steps.length;
    while (index > 0) {
      const above = (index - 1) >> 1;
      const parent = steps[above];
      if (!parent || !precedes(step, parent)) break;
      steps[index] = parent;
      index = above;
    }
    steps[index] = step;
  }

  pop(): Step | undefined {
    const { steps } = this;
    const first = steps[0];
    const last = steps.pop();
    if (!last || last === first) return first;
    let index = 0;
    for (let below = 1; below < steps.length; below = 2 * index + 1) {
      let child = steps[below];
      const right = steps[below + 1];
      if (child && right && precedes(right, child)) {
        child = right;
        below++;
      }
      if (!child || !precedes(child, last)) break;
      steps[index] = child;
      index = below;
    }
    steps[index] = last;
    return first;
  }
}

/** Finds shortest paths of side-by-side cells on the floor, by an A* search. */
export class HomePathFinder {
  /** The order in which they are tried decides between paths of one length. */
  readonly dirs: readonly Point[] = [
    { x: 0, y: 1 },
    { x: 1, y: 0 },
    { x: 0, y: -1 },
    { x: -1, y: 0 },
  ];

  constructor(
    readonly w: number,
    readonly h: number,
  ) {}

  /** From `start` to `goal`, both included; empty when there is no way. The start may be covered or out of bounds. */
  findPath(start: Point, goal: Point, isObstacle: ObstacleTest): Point[] {
    if (start.x === goal.x && start.y === goal.y) return [{ x: start.x, y: start.y }];
    if (!this.contains(goal.x, goal.y) || isObstacle(goal.x, goal.y)) return [];

    const best = new Array<Step | undefined>(this.w * this.h);
    const open = new OpenList();
    const first: Step = { x: start.x, y: start.y, g: 0, f: this.heuristic(start, goal), order: 0, from: undefined };
    if (this.contains(first.x, first.y)) best[first.y * this.w + first.x] = first;
    let entered = 0;

    for (let current: Step | undefined = first; current; current = open.pop()) {
      if (current.x === goal.x && current.y === goal.y) return this.reconstruct(current);
      const g = current.g + 1;
      for (const dir of this.dirs) {
        const x = current.x + dir.x;
        const y = current.y + dir.y;
        if (!this.contains(x, y)) continue;
        const known = best[y * this.w + x];
        // A step that a better one has replaced stays in the heap, and ends here when its turn comes.
        if (known ? known.g <= g : isObstacle(x, y)) continue;
        const step: Step = {
          x,
          y,
          g,
          f: g + this.heuristic({ x, y }, goal),
          order: known?.order ?? ++entered,
          from: current,
        };
        best[y * this.w + x] = step;
        open.push(step);
      }
    }
    return [];
  }

  heuristic(a: Point, b: Point): number {
    return Math.abs(a.x - b.x) + Math.abs(a.y - b.y);
  }

  private reconstruct(last: Step): Point[] {
    const path: Point[] = [];
    for (let step: Step | undefined = last; step; step = step.from) path.push({ x: step.x, y: step.y });
    return path.reverse();
  }

  private contains(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.w && y < this.h;
  }
}
