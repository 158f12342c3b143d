import type { Archive } from '../storage/Archive';
import type { Records } from './state';

declare module './state' {
  interface Records {
    /** How far a developer has moved this world's time on. */
    clock: { aheadSeconds: number };
  }
}

export const CLOCK_KEY = 'world';

/** A world that was moved on stays ahead, also when it is next served without the developer tools. */
export function worldClock(realClock: { now(): number }, archive: Archive): { now(): number } {
  const aheadSeconds = () => archive.view<Records['clock']>('clock', CLOCK_KEY)?.aheadSeconds ?? 0;
  return { now: () => realClock.now() + aheadSeconds() * 1000 };
}
