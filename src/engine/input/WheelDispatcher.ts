import { guarded } from '../platform/guard';
import type { Unsubscribe, WheelSample } from '../platform/Platform';
import type { Node } from '../scene/Node';
import { Signal } from '../scene/Signal';
import type { TouchDispatcher } from './TouchDispatcher';

/** Returns whether it has used the turn. */
export type WheelListener = (sample: WheelSample) => boolean;

/** Offers a turn of the wheel to the topmost touch target under the mouse, and then to its ancestors. */
export class WheelDispatcher {
  /** A turn that no node has used. */
  readonly unused = new Signal<[WheelSample]>();
  private readonly listeners = new WeakMap<Node, WheelListener>();
  private readonly seeThrough = new WeakSet<Node>();

  constructor(private readonly touches: TouchDispatcher) {}

  /** A node has one listener at most. */
  listen(node: Node, listener: WheelListener): Unsubscribe {
    this.listeners.set(node, listener);
    return () => this.listeners.delete(node);
  }

  /** For a cover that lets touches through: turns over it also go to what lies beneath. */
  passThrough(node: Node): void {
    this.seeThrough.add(node);
  }

  handle(sample: WheelSample): void {
    if (this.touches.tapsOnly) return;
    guarded(() => {
      const top = this.touches.targetsAt(sample).find((target) => !this.seeThrough.has(target));
      for (let node = top; node; node = node.parent) {
        if (this.listeners.get(node)?.(sample)) return;
      }
      this.unused.emit(sample);
    });
  }
}
