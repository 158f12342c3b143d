import { mixColors } from '../math/color';
import { lerp, type Point, Vec2 } from '../math/Vec2';
import { type Animator, scheduler } from '../scene/Scheduler';
import { type EasingName, easing } from './easing';

/** The members of `T` that can be animated: numbers, points and colours. */
export type TweenProps<T> = {
  [K in keyof T as T[K] extends number | string | Point ? K : never]?: T[K] extends Point ? Point : T[K];
};

export interface TweenOptions {
  readonly easing?: EasingName;
  /** After each change, with the eased ratio. */
  readonly onUpdate?: (ratio: number) => void;
}

interface Step {
  readonly duration: number;
  /** Called when the step begins; gives back what to do at each ratio of its time. */
  begin(): ((ratio: number) => void) | void;
}

const EPSILON = 1e-6;

/** A sequence of timed steps on one target. It ends by itself when its target, a node or component, is destroyed. */
export class Tween<T extends object> implements Animator {
  private readonly steps: Step[] = [];
  private rounds = 1;
  private round = 0;
  private index = 0;
  private time = 0;
  private onFinished: (() => void) | undefined;
  private current: { readonly apply: ReturnType<Step['begin']> } | undefined;

  constructor(readonly target: T) {}

  get isRunning(): boolean {
    return scheduler.animators.has(this);
  }

  to(seconds: number, props: TweenProps<T>, options: TweenOptions = {}): this {
    return this.animate(seconds, props, options, (_from, value) => value);
  }

  /** Like `to`, with values relative to those at the step's start. */
  by(seconds: number, props: TweenProps<T>, options: TweenOptions = {}): this {
    return this.animate(seconds, props, options, sum);
  }

  set(props: Partial<T>): this {
    return this.call(() => Object.assign(this.target, props));
  }

  delay(seconds: number): this {
    this.steps.push({ duration: seconds, begin() {} });
    return this;
  }

  call(callback: () => void): this {
    this.steps.push({ duration: 0, begin: () => void callback() });
    return this;
  }

  /** Plays the whole sequence this many times; endlessly by default. */
  repeat(times = Infinity): this {
    this.rounds = times;
    return this;
  }

  /** Starts from the beginning, with the next frame. */
  start(): this {
    this.round = 0;
    this.index = 0;
    this.time = 0;
    this.current = undefined;
    scheduler.animators.add(this);
    return this;
  }

  /** Starts, and resolves when the last round is done. A tween that is stopped never resolves. */
  play(): Promise<void> {
    return new Promise((resolve) => {
      this.onFinished = resolve;
      this.start();
    });
  }

  /** Leaves the target as it is now. */
  stop(): void {
    scheduler.animators.delete(this);
  }

  advance(dt: number): void {
    this.time += dt;
    try {
      while (this.isRunning && this.runStep());
    } catch (error) {
      this.stop();
      throw error;
    }
  }

  /** Returns whether there is time left for another step. */
  private runStep(): boolean {
    const step = this.steps[this.index];
    const isGone = 'isValid' in this.target && !this.target.isValid;
    if (!step || isGone) {
      this.stop();
      if (!step && !isGone) this.onFinished?.();
      return false;
    }
    const state = this.current ?? this.beginStep(step);
    const done = this.time >= step.duration - EPSILON;
    state.apply?.(done ? 1 : this.time / step.duration);
    // A callback may have restarted this tween.
    if (!done || this.current !== state) return false;
    this.time = Math.max(0, this.time - step.duration);
    this.current = undefined;
    if (++this.index < this.steps.length || ++this.round >= this.rounds) return true;
    this.index = 0;
    return false;
  }

  private beginStep(step: Step): { apply: ReturnType<Step['begin']> } {
    const state: { apply: ReturnType<Step['begin']> } = { apply: undefined };
    this.current = state;
    state.apply = step.begin();
    return state;
  }

  private animate(
    duration: number,
    props: object,
    options: TweenOptions,
    endOf: (from: unknown, value: unknown) => unknown,
  ): this {
    const curve = easing(options.easing ?? 'linear');
    const begin = () => {
      const tracks = Object.entries(props).map(([key, value]) => {
        const from: unknown = Reflect.get(this.target, key);
        return { key, from, to: endOf(from, value) };
      });
      return (ratio: number) => {
        const eased = ratio >= 1 ? 1 : curve(ratio);
        for (const { key, from, to } of tracks) Reflect.set(this.target, key, blend(from, to, eased));
        options.onUpdate?.(eased);
      };
    };
    this.steps.push({ duration, begin });
    return this;
  }
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target);
}

export function stopTweensOf(target: object): void {
  for (const animator of scheduler.animators) {
    if (animator instanceof Tween && animator.target === target) animator.stop();
  }
}

/** The value between two numbers, points or colours. */
export function blend(from: unknown, to: unknown, ratio: number): unknown {
  if (typeof from === 'number' && typeof to === 'number') return ratio === 1 ? to : lerp(from, to, ratio);
  if (isPoint(from) && isPoint(to)) return Vec2.from(ratio === 1 ? to : Vec2.from(from).lerpTo(to, ratio));
  if (typeof from === 'string' && typeof to === 'string') return mixColors(from, to, ratio);
  return ratio < 1 ? from : to;
}

function sum(a: unknown, b: unknown): unknown {
  if (typeof a === 'number' && typeof b === 'number') return a + b;
  return isPoint(a) && isPoint(b) ? Vec2.from(a).plus(b) : b;
}

function isPoint(value: unknown): value is Point {
  return value instanceof Object && 'x' in value && 'y' in value;
}
