/** Fewer than 25 frames a second. */
const SLOW_FRAME_MS = 40;
const FRAMES_JUDGED = 60;

/** Tells a device that cannot keep up from one that stumbles now and then, as every one does while it loads. */
export class FramePace {
  private lastDrawnAt: number | undefined;
  private judged = 0;
  private slow = 0;

  /** Notes a drawn frame, and returns whether it ends a run in which three quarters were slow. */
  drew(now: number): boolean {
    const { lastDrawnAt } = this;
    this.lastDrawnAt = now;
    if (lastDrawnAt === undefined) return false;
    if (now - lastDrawnAt > SLOW_FRAME_MS) this.slow++;
    if (++this.judged < FRAMES_JUDGED) return false;
    const isSlow = this.slow >= 0.75 * FRAMES_JUDGED;
    this.judged = 0;
    this.slow = 0;
    return isSlow;
  }

  /** A frame had nothing to draw, so the wait for the next drawn one says nothing. */
  rested(): void {
    this.lastDrawnAt = undefined;
  }
}
