import { Logger } from '@/base/Logger';
import { type Point, randomInt } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { pathLength, pathTime } from '../roles/walking';

export enum AIStepType {
  doIdle = 0,
  doWalk = 1,
  doPlant = 2,
  doWater = 3,
  doHarvest = 4,
}

export interface AIStepInfo {
  readonly type: AIStepType;
  /** Seconds that an idle lasts or a walk should take; for work on a field, the server time at which it is due. */
  readonly durationTime: number;
  readonly speed: number;
  /** Where the step ends. */
  readonly point: Point;
}

/** Seconds until the work is due, below which an employee appears on the field, may hurry, and heads for it. */
export const AiStepPlanTime = { Imme: 3, MinSpeedUpToTarget: 6, MaxToTarget: 15 } as const;

/** What planning needs to know of the map. */
export interface Terrain {
  findPath(from: Point, to: Point): readonly Point[];
  randomPoint(): Point;
}

const REST_SECONDS = { from: 3, below: 10 };
const MOST_FRUITLESS_SEARCHES = 1000;

export function idleStep(seconds: number, point: Point): AIStepInfo {
  return { type: AIStepType.doIdle, durationTime: seconds, speed: 0, point };
}

export function restStep(point: Point): AIStepInfo {
  return idleStep(randomInt(REST_SECONDS.from, REST_SECONDS.below), point);
}

function walkStep(path: readonly Point[], point: Point): AIStepInfo {
  const speed = ZqConst.Role.Move_Speed;
  return { type: AIStepType.doWalk, durationTime: pathTime(path, speed), speed, point };
}

/** A walk that takes exactly this long. */
function fastRun(path: readonly Point[], point: Point, seconds: number): AIStepInfo {
  return { type: AIStepType.doWalk, durationTime: seconds, speed: pathLength(path) / seconds, point };
}

/** A walk to some point; nothing when the point that was drawn cannot be reached. */
export function strollStep(terrain: Terrain, from: Point): AIStepInfo | undefined {
  const point = terrain.randomPoint();
  const path = terrain.findPath(from, point);
  return path.length > 0 ? walkStep(path, point) : undefined;
}

/** The last walk and the work itself: at the usual pace if that is in time, else as fast as it takes. */
function approach(terrain: Terrain, from: Point, seconds: number, work: AIStepInfo): AIStepInfo[] {
  const path = terrain.findPath(from, work.point);
  if (path.length < 2) return [];
  const walk = walkStep(path, work.point);
  if (seconds >= AiStepPlanTime.MinSpeedUpToTarget) {
    return [walk.durationTime < seconds ? walk : fastRun(path, work.point, seconds), work];
  }
  const mustHurry = pathLength(path) / seconds >= walk.speed;
  return [fastRun(path, work.point, mustHurry ? seconds : walk.durationTime), work];
}

/**
 * Fills the seconds until some work is due with strolls and rests, and ends on its field. Each turn of the generator
 * makes one path search and gives the steps that came of it, so that a long plan can be spread over frames.
 */
export function* planSteps(terrain: Terrain, start: Point, seconds: number, work: AIStepInfo): Generator<AIStepInfo[]> {
  let [from, left, fruitless] = [start, seconds, 0];
  while (left >= AiStepPlanTime.MaxToTarget) {
    if (++fruitless > MOST_FRUITLESS_SEARCHES) return Logger.Error('handlerAIStep2TargetAsync 递归过深');
    const stroll = strollStep(terrain, from);
    if (!stroll) {
      yield [];
      continue;
    }
    left -= stroll.durationTime;
    if (left <= AiStepPlanTime.Imme) return;
    const rest = left < AiStepPlanTime.MaxToTarget ? undefined : restStep(stroll.point);
    [from, left, fruitless] = [stroll.point, left - (rest?.durationTime ?? 0), 0];
    yield rest ? [stroll, rest] : [stroll];
  }
  yield approach(terrain, from, left, work);
}
