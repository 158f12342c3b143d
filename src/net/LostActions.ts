import { platform } from '@/engine';

/** What a player needs to read that it is being checked, and then to see what has changed. */
const READING_MS = 2000;
const GLANCE_MS = 500;
/** For a server that can't tell how things stand either. After an outage, the next attempt may be a minute away. */
const LONGEST_MS = 120_000;

interface Lost {
  readonly at: number;
  clearAt: number;
}

/**
 * The actions that got no answer. Until the client has caught up nobody knows whether they were done, and to repeat one
 * might pay twice.
 */
export class LostActions {
  private static readonly all: LostActions[] = [];
  private readonly lost = new Map<string, Lost>();

  constructor() {
    LostActions.all.push(this);
  }

  /** Whether a tap may be held back. */
  static get isAnyInDoubt(): boolean {
    const now = platform().clock.elapsed();
    return LostActions.all.some(({ lost }) => [...lost.values()].some(({ clearAt }) => now < clearAt));
  }

  /** The open screens ask for what else they show only now, which takes about as long as this answer did. */
  static noteCaughtUp(tookMs: number): void {
    const seenAt = platform().clock.elapsed() + tookMs + GLANCE_MS;
    for (const each of LostActions.all.flatMap(({ lost }) => [...lost.values()])) {
      each.clearAt = Math.min(each.clearAt, Math.max(seenAt, each.at + READING_MS));
    }
  }

  add(...actions: readonly string[]): void {
    const at = platform().clock.elapsed();
    for (const action of actions) this.lost.set(action, { at, clearAt: at + LONGEST_MS });
  }

  has(action: string): boolean {
    const { clearAt = -Infinity } = this.lost.get(action) ?? {};
    if (platform().clock.elapsed() < clearAt) return true;
    this.lost.delete(action);
    return false;
  }
}
