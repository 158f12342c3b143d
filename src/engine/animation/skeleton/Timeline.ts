/*
 * Turns the JSON keys of one animated property into something that can be sampled at a given time.
 * `of` reads each key once and picks its easing, and `sample` walks the keys in order, so they
 * must be sorted by time.
 */
import { lerp } from '../../math/Vec2';
import type { EasingFunction } from '../easing';
import type { KeyJson } from './format';

/**
 * Twelve halvings narrow the curve parameter down to 1/4096.
 */
const BISECTIONS = 12;

interface Key<Value> {
  readonly time: number;
  readonly value: Value;
  readonly ease: EasingFunction;
}

/** Keyed values over time. */
export class Timeline<Value> {
  private constructor(private readonly keys: readonly Key<Value>[]) {}

  static of<Json extends KeyJson, Value>(
    keys: readonly Json[] | undefined,
    read: (key: Json) => Value,
  ): Timeline<Value> | undefined {
    // An empty list counts as an absent one, so a timeline has at least one key.
    if (!keys?.length) return undefined;
    return new Timeline(keys.map((key) => ({ time: key.time ?? 0, value: read(key), ease: easingOf(key) })));
  }

  get duration(): number {
    return this.keys.at(-1)?.time ?? 0;
  }

  /** Hands `apply` the keys on both sides of a time and the eased ratio between them; nothing before the first key. */
  sample<Target>(
    time: number,
    target: Target,
    apply: (target: Target, from: Value, to: Value, ratio: number) => void,
  ): void {
    let from: Key<Value> | undefined;
    for (const to of this.keys) {
      // Strictly later, so `from.time <= time < to.time` and the division never meets zero. With
      // keys at 1 and 3, time 1.5 gives 0.25 before easing.
      if (to.time > time) {
        if (from) apply(target, from.value, to.value, from.ease((time - from.time) / (to.time - from.time)));
        return;
      }
      from = to;
    }
    // Past the last key its value holds.
    if (from) apply(target, from.value, from.value, 0);
  }
}

const straight: EasingFunction = (t) => t;
const stepped: EasingFunction = () => 0;

function easingOf({ curve, c2, c3, c4 }: KeyJson): EasingFunction {
  if (curve === 'stepped') return stepped;
  if (typeof curve !== 'number' && !Array.isArray(curve)) return straight;
  const [x1 = 0, y1 = 0, x2 = 1, y2 = 1] = typeof curve === 'number' ? [curve, c2, c3, c4] : curve;
  return (t) => bezier(y1, y2, solveBezier(x1, x2, t));
}

/** One coordinate of a cubic Bézier curve from 0 to 1. */
function bezier(first: number, second: number, t: number): number {
  return 3 * (1 - t) * t * lerp(first, second, t) + t * t * t;
}

/**
 * Finds the curve parameter at which x reaches `value`, by bisection. This needs x to rise
 * steadily, so both control points should lie between 0 and 1.
 */
function solveBezier(first: number, second: number, value: number): number {
  let low = 0;
  for (let step = 0, span = 0.5; step < BISECTIONS; step++, span /= 2) {
    if (bezier(first, second, low + span) <= value) low += span;
  }
  return low;
}
