import { guarded } from '../platform/guard';
import type { Node } from './Node';
import { scheduler, type Timer, type TimerOptions } from './Scheduler';

/** A component class as a search key; it may be abstract. */
export type ComponentType<C> = abstract new (...args: never[]) => C;

/** A component class that can be attached: `node.addComponent(Type, parts)`. */
export type ComponentFactory<C, Args extends unknown[]> = new (node: Node, ...args: Args) => C;

/**
 * Behaviour attached to a node. `Parts` is what its prefab hands over: child nodes, other components and settings.
 * Both `node` and `parts` can be used in field initialisers.
 *
 * Hooks, in order: `onLoad` and `onEnable` inside the call that brings the node into the active tree, parents
 * first; `start` before the first `update`; `onDisable`; `onDestroy` at the end of the frame, if it ever loaded.
 */
export class Component<Parts = void> {
  // Hard-private, so that hundreds of subclasses are free to use these names.
  #isEnabled = true;
  #loaded = false;
  #running = false;
  #doomed = false;
  #cleanups: Set<() => void> | undefined;

  constructor(
    readonly node: Node,
    readonly parts: Parts,
  ) {}

  onLoad?(): void;
  onEnable?(): void;
  start?(): void;
  update?(dt: number): void;
  lateUpdate?(dt: number): void;
  onDisable?(): void;
  onDestroy?(): void;

  /** False from the moment this or its node is marked for destruction. Valid does not mean active. */
  get isValid(): boolean {
    return !this.#doomed && this.node.isValid;
  }

  /** Enabled, on a node that is active in the running tree. */
  get isRunning(): boolean {
    return this.#running;
  }

  get enabled(): boolean {
    return this.#isEnabled;
  }

  set enabled(value: boolean) {
    this.#isEnabled = value;
    this.syncRunning();
  }

  getComponent<C>(type: ComponentType<C>): C | undefined {
    return this.node.getComponent(type);
  }

  /** Calls back once, in frame time; never inside this call. */
  after(seconds: number, callback: () => void): Timer {
    return this.every(seconds, callback, { count: 1 });
  }

  /** Calls back repeatedly, in frame time. The timer waits while the component is off and ends with it. */
  every(seconds: number, callback: () => void, options: TimerOptions = {}): Timer {
    let callsLeft = options.count ?? Infinity;
    const tick = () => {
      if (--callsLeft <= 0) cancel();
      callback();
    };
    const timer = scheduler.every(seconds, tick, options, this);
    const cancel = () => {
      timer.cancel();
      this.#cleanups?.delete(cancel);
    };
    this.addCleanup(cancel);
    return { cancel };
  }

  /** Runs when the component is destroyed: the place for unsubscribing. */
  addCleanup(cleanup: () => void): void {
    if (this.#doomed) {
      cleanup();
      return;
    }
    this.#cleanups ??= new Set();
    this.#cleanups.add(cleanup);
  }

  /** Takes this component off its node at the end of the frame. */
  destroy(): void {
    if (!this.isValid) return;
    this.#doomed = true;
    this.syncRunning();
    scheduler.atFrameEnd(() => this.node.detachComponent(this));
  }

  /** @internal */
  syncLoaded(): void {
    if (this.#loaded || !this.isValid || !this.node.activeInHierarchy) return;
    this.#loaded = true;
    if (this.onLoad) guarded(() => this.onLoad?.());
  }

  /** @internal Brings the enable hooks in line with the state of component and node. */
  syncRunning(): void {
    const shouldRun = this.#loaded && this.#isEnabled && !this.#doomed && this.node.activeInHierarchy;
    if (shouldRun === this.#running) return;
    this.#running = shouldRun;
    if (shouldRun) scheduler.add(this);
    else scheduler.remove(this);
    const hook = shouldRun ? this.onEnable : this.onDisable;
    if (hook) guarded(() => hook.call(this));
  }

  /** @internal */
  syncDestroyed(): void {
    this.#doomed = true;
    if (this.#loaded && this.onDestroy) guarded(() => this.onDestroy?.());
    for (const cleanup of this.#cleanups ?? []) guarded(cleanup);
    this.#cleanups = undefined;
  }
}

export type AnyComponent = Component<unknown>;

/** Whether a node or component is there and not marked for destruction. */
export function isValid<T extends { readonly isValid: boolean }>(target: T | null | undefined): target is T {
  return target?.isValid === true;
}
