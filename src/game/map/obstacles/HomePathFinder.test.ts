/*
 * Checks `HomePathFinder` and `PathSmoother` on a 12 by 12 floor. Fixed cases pin down single
 * rules, and random floors compare the heap-based search with `scannedSearch`, which scans a plain
 * list, cell for cell. The smoother's cases take their paths from the same finder, so a changed
 * tie-break there can fail them too.
 */
import fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import type { Point } from '@/engine';
import { HomePathFinder, type ObstacleTest } from './HomePathFinder';
import { PathSmoother } from './PathSmoother';

const SIDE = 12;
/**
 * One finder serves all cases, because `findPath` keeps its search state in local variables.
 */
const finder = new HomePathFinder(SIDE, SIDE);
const at = (x: number, y: number): Point => ({ x, y });
const covering =
  (...cells: Point[]): ObstacleTest =>
  (x, y) =>
    cells.some((cell) => cell.x === x && cell.y === y);

/** The slow and obvious search: of the open cells with the least f, the one that entered the list first. */
function scannedSearch(start: Point, goal: Point, isObstacle: ObstacleTest): Point[] {
  const first = { cell: start, path: [start] };
  const known = new Map([[`${start.x},${start.y}`, first]]);
  const open = [first];
  // `path` includes the start, so this f is one more than the finder's for each entry, which
  // leaves their order unchanged.
  const f = ({ cell, path }: typeof first) => path.length + finder.heuristic(cell, goal);
  while (open.length > 0) {
    // The strict comparison keeps the earlier entry on a tie, as `order` does in the finder's
    // heap.
    const current = open.reduce((best, entry) => (f(entry) < f(best) ? entry : best));
    open.splice(open.indexOf(current), 1);
    if (finder.heuristic(current.cell, goal) === 0) return current.path;
    for (const dir of finder.dirs) {
      const cell = at(current.cell.x + dir.x, current.cell.y + dir.y);
      if (Math.min(cell.x, cell.y) < 0 || Math.max(cell.x, cell.y) >= SIDE || isObstacle(cell.x, cell.y)) continue;
      // An empty path marks a cell that has not been reached yet.
      const entry = known.get(`${cell.x},${cell.y}`) ?? { cell, path: [] };
      if (entry.path.length > 0 && entry.path.length <= current.path.length + 1) continue;
      entry.path = [...current.path, cell];
      known.set(`${cell.x},${cell.y}`, entry);
      // An entry that is still open keeps its place when its path improves, just as the finder
      // hands on `order`.
      if (!open.includes(entry)) open.push(entry);
    }
  }
  return [];
}

describe('HomePathFinder', () => {
  it.each([
    ['tries (0, +1) first', at(5, 5), at(7, 7), [], [at(5, 5), at(5, 6), at(5, 7), at(6, 7), at(7, 7)]],
    ['finds no way to a covered goal', at(5, 5), at(5, 6), [at(5, 6)], []],
    ['stays on a covered start that is the goal', at(5, 5), at(5, 5), [at(5, 5)], [at(5, 5)]],
    ['walks in from outside', at(-1, 0), at(1, 0), [], [at(-1, 0), at(0, 0), at(1, 0)]],
  ])('%s', (_name, start, goal, covered, path) => {
    expect(finder.findPath(start, goal, covering(...covered))).toEqual(path);
  });

  it('breaks every tie as a scanned open list does', () => {
    // `fc.nat(SIDE)` includes 12, one past the last cell, so starts, goals and obstacles also fall
    // out of bounds.
    const cell = fc.tuple(fc.nat(SIDE), fc.nat(SIDE)).map(([x, y]) => at(x, y));
    const sameAsScanned = fc.property(
      cell,
      cell,
      fc.array(cell, { maxLength: 60, size: 'max' }),
      (start, goal, covered) => {
        expect(finder.findPath(start, goal, covering(...covered))).toEqual(
          scannedSearch(start, goal, covering(...covered)),
        );
      },
    );
    // The fixed seed repeats the same floors on each run.
    fc.assert(sameAsScanned, { numRuns: 1000, seed: 1 });
  });
});

describe('PathSmoother', () => {
  // In the second case (5,5) sees (7,7) along the diagonal, but its line to (7,8) hits the covered
  // (6,7), so (7,7) becomes a turn.
  it.each([
    ['a free way to its ends', at(7, 7), [], [at(5, 5), at(7, 7)]],
    ['a way round an obstacle to its turns', at(5, 9), [at(4, 7), at(5, 7), at(6, 7)], [at(5, 5), at(7, 7), at(5, 9)]],
    ['no way to nothing', at(5, 6), [at(5, 6)], []],
    ['one point to itself', at(5, 5), [], [at(5, 5)]],
  ])('thins %s', (_name, goal, covered, turns) => {
    const isObstacle = covering(...covered);
    expect(PathSmoother.smooth(finder.findPath(at(5, 5), goal, isObstacle), isObstacle)).toEqual(turns);
  });

  it('cuts between two cells that touch at a corner', () => {
    // The line visits only (0,0), (1,1) and (2,2), so the covered (1,0) and (0,1) are never asked
    // about.
    expect(PathSmoother.lineWalkable(0, 0, 2, 2, covering(at(1, 0), at(0, 1)))).toBe(true);
    expect(PathSmoother.lineWalkable(0, 0, 2, 2, covering(at(1, 1)))).toBe(false);
  });
});
