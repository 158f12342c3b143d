import type { Clock, TimeoutId, Unsubscribe } from '../Platform';

/** A Monday morning in China, far from any day boundary. */
const DEFAULT_START_MS = Date.UTC(2025, 2, 3, 2);

/** A clock that moves only when it is told to. Client and stand-in can share one. */
export class ManualClock implements Clock {
  private passed = 0;
  private wasHidden = false;
  private lastId = 0;
  private readonly timeouts = new Map<TimeoutId, { readonly due: number; readonly callback: () => void }>();
  private readonly frameCallbacks = new Set<(elapsedMs: number, resumed: boolean) => void>();

  constructor(private readonly startMs = DEFAULT_START_MS) {}

  get pendingTimeouts(): number {
    return this.timeouts.size;
  }

  now(): number {
    return Math.floor(this.startMs + this.passed);
  }

  elapsed(): number {
    return this.passed;
  }

  setTimeout(callback: () => void, delayMs: number): TimeoutId {
    this.timeouts.set(++this.lastId, { due: this.passed + Math.max(0, delayMs), callback });
    return this.lastId;
  }

  clearTimeout(id: TimeoutId | undefined): void {
    if (id !== undefined) this.timeouts.delete(id);
  }

  onFrame(callback: (elapsedMs: number, resumed: boolean) => void): Unsubscribe {
    this.frameCallbacks.add(callback);
    return () => this.frameCallbacks.delete(callback);
  }

  /** Lets time pass without a frame, as in a hidden tab. Timers set meanwhile wait for the next step. */
  pass(ms: number): void {
    this.wasHidden = true;
    this.passed += ms;
    if (this.timeouts.size === 0) return;
    const due = [...this.timeouts].filter(([, timeout]) => timeout.due <= this.passed);
    due.sort(([, a], [, b]) => a.due - b.due);
    for (const [id, timeout] of due) {
      if (this.timeouts.delete(id)) timeout.callback();
    }
  }

  /** Lets time pass, then refreshes the display. */
  frame(ms = 1000 / 60): void {
    const resumed = this.wasHidden;
    this.pass(ms);
    this.wasHidden = false;
    for (const callback of this.frameCallbacks) callback(this.passed, resumed);
  }
}
