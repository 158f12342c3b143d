/*
 * Counts down to the market's end, with a suffix after the time, and then calls one handler.
 */
import { formatTimespan } from '@/base/functions';
import { CountdownLabel } from '@/widgets/CountdownLabel';

/** The time until the market shuts. */
export class BlackMarketeersActiveTime extends CountdownLabel {
  private timeDone: (() => void) | undefined;

  InitTime(endTime: number, suffix: string): void {
    // The handler is looked up when time runs out, so it may be registered after InitTime. A later
    // one replaces it.
    this.countTo(endTime, { format: (seconds) => formatTimespan(seconds) + suffix, onEnd: () => this.timeDone?.() });
  }

  RegisterTimeDoneHandler(handler: () => void, target: object): void {
    this.timeDone = handler.bind(target);
  }
}
