import type { Unsubscribe } from '../platform/Platform';

/** One typed event of one object. Listeners run synchronously, oldest first. */
export class Signal<Args extends unknown[] = []> {
  /** Replaced on every change, so that an emission walks a stable list without copying it. */
  private listeners: readonly ((...args: Args) => void)[] = [];

  get size(): number {
    return this.listeners.length;
  }

  on(listener: (...args: Args) => void): Unsubscribe {
    if (!this.listeners.includes(listener)) this.listeners = [...this.listeners, listener];
    return () => this.off(listener);
  }

  once(listener: (...args: Args) => void): Unsubscribe {
    const off = this.on((...args) => {
      off();
      listener(...args);
    });
    return off;
  }

  off(listener: (...args: Args) => void): void {
    this.listeners = this.listeners.filter((other) => other !== listener);
  }

  clear(): void {
    this.listeners = [];
  }

  emit(...args: Args): void {
    const atStart = this.listeners;
    for (const listener of atStart) {
      if (atStart === this.listeners || this.listeners.includes(listener)) listener(...args);
    }
  }
}
