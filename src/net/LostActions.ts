import { platform } from '@/engine';

/** What a player needs to read that it is being checked, and then to see what has changed. */
const READING_MS = 2000;
const GLANCE_MS = 500;
/** For a server that can't tell how things stand either. */
const LONGEST_MS = 10_000;

/**
 * The actions that got no answer. Until the client has caught up nobody knows whether they were done, and to repeat one
 * might pay twice.
 */
export class LostActions {
  private static caughtUpAt = -Infinity;
  private readonly lostAt = new Map<string, number>();

  static noteCaughtUp(): void {
    LostActions.caughtUpAt = platform().clock.elapsed();
  }

  add(action: string): void {
    this.lostAt.set(action, platform().clock.elapsed());
  }

  has(action: string): boolean {
    const lostAt = this.lostAt.get(action);
    if (lostAt === undefined) return false;
    const clearAt = LostActions.caughtUpAt > lostAt ? LostActions.caughtUpAt + GLANCE_MS : lostAt + LONGEST_MS;
    if (platform().clock.elapsed() < Math.max(clearAt, lostAt + READING_MS)) return true;
    this.lostAt.delete(action);
    return false;
  }
}
