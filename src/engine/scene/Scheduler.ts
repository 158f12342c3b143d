import { guarded } from '../platform/guard';
import { platform } from '../platform/Platform';

/** Absorbs the rounding of summed frame times, so that 60 frames make one second. */
const EPSILON = 1e-6;
/** A layout job that is asked for this often in one go is fighting with another. */
const MOST_LAYOUT_RUNS = 100;

export interface Timer {
  cancel(): void;
}

export interface TimerOptions {
  /** How many calls to make; endless when absent. */
  readonly count?: number;
  /** Seconds before the first call; one interval when absent. */
  readonly delay?: number;
}

interface TimerState {
  readonly callback: () => void;
  readonly interval: number;
  readonly owner: Ticking | undefined;
  wait: number;
  callsLeft: number;
}

/** What the scheduler needs of a component. */
export interface Ticking {
  readonly isRunning: boolean;
  start?(): void;
  update?(dt: number): void;
  lateUpdate?(dt: number): void;
}

/** Something that moves with frame time but is no component, such as a tween. */
export interface Animator {
  advance(dt: number): void;
}

/** Runs everything that happens in frame time. Only what has work to do is listed, so still nodes cost nothing. */
export class Scheduler {
  readonly animators = new Set<Animator>();
  private readonly starting = new Set<Ticking>();
  private readonly started = new WeakSet<Ticking>();
  private readonly updating = new Set<Ticking>();
  private readonly lateUpdating = new Set<Ticking>();
  private readonly timers = new Set<TimerState>();
  private readonly beforeDraw = new Set<() => void>();
  private readonly frameEnd: (() => void)[] = [];

  get timerCount(): number {
    return this.timers.size;
  }

  add(component: Ticking): void {
    if (component.start && !this.started.has(component)) this.starting.add(component);
    else this.beginUpdates(component);
  }

  remove(component: Ticking): void {
    this.starting.delete(component);
    this.updating.delete(component);
    this.lateUpdating.delete(component);
  }

  /** A timer with an owner waits while its owner is not running. Missed calls are never made up. */
  every(interval: number, callback: () => void, options: TimerOptions = {}, owner?: Ticking): Timer {
    const timer = { callback, interval, owner, wait: options.delay ?? interval, callsLeft: options.count ?? Infinity };
    this.timers.add(timer);
    return { cancel: () => this.timers.delete(timer) };
  }

  /** Runs the job once before the next draw, however often it is asked for. Layouts use this. */
  onceBeforeDraw(job: () => void): void {
    this.beforeDraw.add(job);
  }

  atFrameEnd(job: () => void): void {
    this.frameEnd.push(job);
  }

  step(dt: number): void {
    this.startNewcomers();
    // Copies are walked, or a component that is switched off and on again would have turn after turn.
    for (const component of [...this.updating]) {
      if (!component.isRunning) continue;
      try {
        component.update?.(dt);
      } catch (error) {
        platform().console.error(error);
      }
    }
    this.stepTimers(dt);
    for (const animator of [...this.animators]) {
      if (this.animators.has(animator)) guarded(() => animator.advance(dt));
    }
    this.startNewcomers();
    for (const component of [...this.lateUpdating]) {
      if (component.isRunning) guarded(() => component.lateUpdate?.(dt));
    }
    // A job may queue more jobs: a destroyed view destroys its pooled nodes.
    for (const job of this.frameEnd) guarded(job);
    this.frameEnd.length = 0;
    this.flushLayout();
  }

  /** Also before a touch, or a busy page would give it to a button that does nothing yet. */
  startNewcomers(): void {
    for (const component of this.starting) {
      this.starting.delete(component);
      this.started.add(component);
      guarded(() => component.start?.());
      if (component.isRunning) this.beginUpdates(component);
    }
  }

  /** Runs the waiting before-draw jobs now, and those that they ask for. */
  flushLayout(): void {
    if (this.beforeDraw.size === 0) return;
    const runs = new Map<() => void, number>();
    for (const job of this.beforeDraw) {
      const run = (runs.get(job) ?? 0) + 1;
      runs.set(job, run);
      this.beforeDraw.delete(job);
      if (run <= MOST_LAYOUT_RUNS) guarded(job);
      else platform().console.error(new Error('A layout does not come to rest'));
    }
  }

  private beginUpdates(component: Ticking): void {
    if (component.update) this.updating.add(component);
    if (component.lateUpdate) this.lateUpdating.add(component);
  }

  private stepTimers(dt: number): void {
    for (const timer of [...this.timers]) {
      if (!this.timers.has(timer) || timer.owner?.isRunning === false) continue;
      timer.wait -= dt;
      if (timer.wait > EPSILON) continue;
      // What this call was late by comes off the next wait, so that the timer keeps its rate at any frame rate.
      timer.wait = timer.interval > 0 ? timer.interval + (timer.wait % timer.interval) : 0;
      if (--timer.callsLeft <= 0) this.timers.delete(timer);
      guarded(timer.callback);
    }
  }
}

export const scheduler = new Scheduler();
