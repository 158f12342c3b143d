import { Logger } from '@/base/Logger';
import { platform } from '@/engine';

const RULE = '-'.repeat(43);
/** Makes a line name the code that called the stopwatch. */
const CALLER_DEPTH = 6;

/** The stopwatch that writes the times of start-up steps and scene switches to the log. */
export class ZqWatch {
  private startedAt = 0;

  private get elapsed(): number {
    return platform().clock.elapsed() - this.startedAt;
  }

  StartWatch(message?: string): number {
    this.startedAt = platform().clock.elapsed();
    if (message) this.write(`StartWatch>>>>${message}`);
    return this.startedAt;
  }

  Watch(message = ''): void {
    this.write(`Watch>>>>${message}:${this.elapsed}`);
  }

  /** Returns the milliseconds measured. */
  StopWatch(message = ''): number {
    const { elapsed } = this;
    this.write(`StopWatch>>>>${message}:${elapsed}`);
    this.startedAt = 0;
    return elapsed;
  }

  /** Ends one measurement and starts the next; returns its start. */
  CutWatch(message = ''): number {
    this.write(`CutWatch>>>>${message}:${this.elapsed}`);
    return this.StartWatch();
  }

  private write(text: string): void {
    Logger.gray(RULE + text, '', CALLER_DEPTH);
  }
}
