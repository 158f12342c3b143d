import type { Unsubscribe } from '../platform/Platform';
import type { TouchEvent } from './TouchEvent';

/** `end` comes only when the finger is lifted on the target; otherwise the touch closes with `cancel`. */
export type TouchPhase = 'start' | 'move' | 'end' | 'cancel';
export type TouchListener = (event: TouchEvent) => void;

export interface TouchOptions {
  /** Listen on the way down to the target, before the target itself. */
  readonly capture?: boolean;
}

interface Entry {
  readonly phase: TouchPhase;
  readonly capture: boolean;
  readonly listener: TouchListener;
}

/** The touch listeners of one node. */
export class TouchListeners {
  private entries: readonly Entry[] = [];

  get isEmpty(): boolean {
    return this.entries.length === 0;
  }

  has(phase: TouchPhase, capture: boolean): boolean {
    return this.entries.some((entry) => entry.phase === phase && entry.capture === capture);
  }

  add(phase: TouchPhase, listener: TouchListener, options?: TouchOptions): Unsubscribe {
    const entry = { phase, listener, capture: options?.capture ?? false };
    this.entries = [...this.entries, entry];
    return () => {
      this.entries = this.entries.filter((other) => other !== entry);
    };
  }

  call(event: TouchEvent, capture: boolean): void {
    for (const entry of this.entries) {
      if (event.immediatelyStopped) return;
      if (entry.phase !== event.phase || entry.capture !== capture) continue;
      if (this.entries.includes(entry)) entry.listener(event);
    }
  }
}
