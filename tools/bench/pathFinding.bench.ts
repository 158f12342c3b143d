import { HomePathFinder, type ObstacleTest } from '@/game/map/obstacles/HomePathFinder';
import { type Benchmark, median } from './benchmark';

const [WIDTH, HEIGHT] = [120, 65];
const BUDGET_MS = 3;
const RUNS = 101;

const start = { x: 0, y: 0 };
const goal = { x: WIDTH - 1, y: HEIGHT - 1 };

/** The worst cases: every cell ties between opposite corners, and a goal that is cut off has all of them searched. */
const SEARCHES: Readonly<Record<string, ObstacleTest>> = {
  'corner to corner': () => false,
  'covered goal': (x, y) => x === goal.x && y === goal.y,
  'walled-in goal': (x, y) => goal.x - x + (goal.y - y) === 1,
};

function time(isObstacle: ObstacleTest): number {
  const finder = new HomePathFinder(WIDTH, HEIGHT);
  const samples = Array.from({ length: RUNS }, () => {
    const began = performance.now();
    finder.findPath(start, goal, isObstacle);
    return performance.now() - began;
  });
  return median(samples);
}

const benchmark: Benchmark = async () =>
  Object.entries(SEARCHES).map(([name, isObstacle]) => ({
    name,
    value: time(isObstacle),
    unit: 'ms',
    budget: BUDGET_MS,
  }));

export default benchmark;
