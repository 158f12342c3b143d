import { HttpFailure, platform } from '../platform/Platform';

const FIRST_PAUSE_MS = 1000;
const LONGEST_PAUSE_MS = 4000;
const PATIENCE_MS = 30_000;

/**
 * Runs a download again, after growing pauses, while the network breaks it and somebody wants it, for half a minute at
 * most. Any answer is final, even a refusal. Not for what offers the player a retry, who would wait for the message.
 */
export async function patiently<T>(download: () => Promise<T>, isWanted: () => boolean): Promise<T> {
  const { clock } = platform();
  let brokenAt: number | undefined;
  for (let pauseMs = FIRST_PAUSE_MS; ; pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS)) {
    try {
      return await download();
    } catch (reason) {
      brokenAt ??= clock.elapsed();
      if (!(reason instanceof HttpFailure) || clock.elapsed() - brokenAt > PATIENCE_MS) throw reason;
      await new Promise<void>((resume) => clock.setTimeout(resume, pauseMs));
      if (!isWanted()) throw reason;
    }
  }
}
