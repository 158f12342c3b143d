import type { Vec2 } from '../math/Vec2';
import type { Node } from '../scene/Node';
import type { TouchPhase } from './TouchListeners';

/** One finger at one moment. Locations are in screen space: design units from the bottom left corner. */
export interface Touch {
  readonly id: number;
  readonly location: Vec2;
  readonly previousLocation: Vec2;
  readonly startLocation: Vec2;
}

/** A touch on its way to one target: down through the ancestors' capture listeners, then back up. */
export class TouchEvent {
  /** The node whose listener is running. */
  currentTarget: Node;
  /** Keeps the event from the rest of this target's chain. */
  propagationStopped = false;
  immediatelyStopped = false;
  /** Also offers this event to the next target beneath. Independent of propagation, and set anew for each event. */
  passThrough = false;

  constructor(
    readonly phase: TouchPhase,
    readonly target: Node,
    readonly touch: Touch,
    /** Every finger that is down, in the order in which they came; a lifted one is still listed in its last event. */
    readonly allTouches: readonly Touch[],
  ) {
    this.currentTarget = target;
  }

  get id(): number {
    return this.touch.id;
  }

  get location(): Vec2 {
    return this.touch.location;
  }

  get delta(): Vec2 {
    return this.touch.location.minus(this.touch.previousLocation);
  }

  stopPropagation(): void {
    this.propagationStopped = true;
  }

  /** Also skips the remaining listeners of the current node. */
  stopImmediatePropagation(): void {
    this.propagationStopped = true;
    this.immediatelyStopped = true;
  }
}
