/*
 * Checks the step planner on flat, open ground: the pace of the last walk, the filling of spare
 * time, and the cases that give no plan.
 */
import { describe, expect, test, vi } from 'vitest';
import type { Point } from '@/engine';
import { type AIStepInfo, AIStepType, planSteps, type Terrain } from './aiSteps';

// Random draws return their lower bound, so every rest lasts 3 seconds.
vi.mock('@/engine/platform/random', () => ({ randomInt: (lowest: number) => lowest }));

const at = (x: number): Point => ({ x, y: 0 });
const OPEN_GROUND: Terrain = { findPath: (from, to) => [from, to], randomPoint: () => at(25) };

function plan(fieldX: number, seconds: number, terrain = OPEN_GROUND): AIStepInfo[] {
  const work = { type: AIStepType.doWater, durationTime: 0, speed: 0, point: at(fieldX) };
  return [...planSteps(terrain, at(0), seconds, work)].flat();
}

describe('planning the way to a field', () => {
  // The rows imply 54 units of length per step and a usual speed of 250. 40 steps are 2160 units:
  // 8.64 seconds at the usual pace, which fits into 10, but with 5 left the speed rises to 2160 /
  // 5 = 432. 60 steps would take 12.96 seconds, so 10 left gives 324.
  test.each([
    { steps: 4, left: 5, takes: 0.864, speed: 250 },
    { steps: 40, left: 5, takes: 5, speed: 432 },
    { steps: 40, left: 10, takes: 8.64, speed: 250 },
    { steps: 60, left: 10, takes: 10, speed: 324 },
  ])('$steps steps with $left seconds left take $takes', ({ steps, left, takes, speed }) => {
    const [walk, work] = plan(steps, left);
    expect(walk?.durationTime).toBeCloseTo(takes);
    expect(walk?.speed).toBeCloseTo(speed);
    expect(work?.type).toBe(AIStepType.doWater);
  });

  test('spare time is spent strolling and resting, and the work is still on time', () => {
    const steps = plan(30, 40);
    expect(steps.slice(0, 2).map(({ type }) => type)).toEqual([AIStepType.doWalk, AIStepType.doIdle]);
    expect(steps.at(-1)?.type).toBe(AIStepType.doWater);
    // The work counts as 0 here, so the sum covers walks and rests alone.
    expect(steps.reduce((sum, { durationTime }) => sum + durationTime, 0)).toBeLessThanOrEqual(40);
  });

  test('there are no steps without a way, or after a stroll that would use up the time', () => {
    expect(plan(4, 10, { ...OPEN_GROUND, findPath: () => [] })).toEqual([]);
    // A stroll of 60 steps takes 12.96 of the 15 seconds. The 2.04 left are under the 3-second
    // limit, so planning stops before giving a step.
    expect(plan(4, 15, { ...OPEN_GROUND, randomPoint: () => at(60) })).toEqual([]);
  });
});
