import { guarded } from './guard';
import type { Keyboard, KeySample, Unsubscribe } from './Platform';

interface Subscription {
  readonly codes: readonly string[];
  readonly callback: (sample: KeySample) => void;
}

/** The keyboard of both platforms: it pairs every reported press with exactly one release. */
export class KeyTracker implements Keyboard {
  private readonly subscriptions = new Set<Subscription>();
  private readonly held = new Set<string>();

  constructor(private readonly isTyping: () => boolean) {}

  onKeys(codes: readonly string[], callback: (sample: KeySample) => void): Unsubscribe {
    const subscription = { codes, callback };
    this.subscriptions.add(subscription);
    return () => this.subscriptions.delete(subscription);
  }

  /** Returns whether the game takes the key. */
  press(code: string): boolean {
    if (this.isTyping() || this.listenersOf(code).length === 0) return false;
    if (this.held.has(code)) return true;
    this.held.add(code);
    this.report({ phase: 'down', code });
    return true;
  }

  release(code: string): void {
    if (this.held.delete(code)) this.report({ phase: 'up', code });
  }

  /** A window without the focus would never hear of the releases. */
  loseFocus(): void {
    for (const code of [...this.held]) this.release(code);
  }

  private listenersOf(code: string): Subscription[] {
    return [...this.subscriptions].filter(({ codes }) => codes.includes(code));
  }

  private report(sample: KeySample): void {
    for (const { callback } of this.listenersOf(sample.code)) guarded(() => callback(sample));
  }
}
