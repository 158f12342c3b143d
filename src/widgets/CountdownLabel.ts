import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { TimerManager } from '@/base/TimerManager';
import { SECONDS_PER_DAY } from '@/base/time';
import { Component, type Label, type RichText } from '@/engine';

export interface CountdownOptions {
  /** The whole text for the seconds that are left; `formatCountdown` by default. */
  readonly format?: (secondsLeft: number) => string;
  /** Called whenever the text changes, the first time inside `countTo`. */
  readonly onTick?: (secondsLeft: number) => void;
  /** Called once, in the first frame that finds the time up; never inside `countTo`. */
  readonly onEnd?: () => void;
}

/** "01:02:03", with the days in front when there are any. */
export function formatCountdown(seconds: number): string {
  return formatTimespan(seconds, seconds >= SECONDS_PER_DAY ? `dd${localize('天')} HH:mm:ss` : 'HH:mm:ss');
}

/** Shows the time left until a moment of the server's clock. It reads that clock, so no pause makes it drift. */
export class CountdownLabel extends Component<{ readonly label: Label | RichText }> {
  readonly label = this.parts.label;
  private countdown: (CountdownOptions & { readonly endTime: number }) | undefined;
  private shownSeconds = 0;

  get secondsLeft(): number {
    if (!this.countdown) return 0;
    return Math.max(0, Math.ceil(this.countdown.endTime - TimerManager.Instance.getServerTime()));
  }

  /** Replaces any earlier countdown, as a recycled cell needs. `endTime` is in Unix seconds. */
  countTo(endTime: number, options: CountdownOptions = {}): void {
    this.countdown = { ...options, endTime };
    this.show();
  }

  /** Ends the countdown without `onEnd`, and shows a fixed text. */
  stop(text = ''): void {
    this.countdown = undefined;
    this.label.text = text;
  }

  override update(): void {
    const { countdown, secondsLeft } = this;
    if (!countdown) return;
    if (secondsLeft !== this.shownSeconds) this.show();
    if (secondsLeft > 0) return;
    this.countdown = undefined;
    countdown.onEnd?.();
  }

  private show(): void {
    this.shownSeconds = this.secondsLeft;
    this.label.text = (this.countdown?.format ?? formatCountdown)(this.shownSeconds);
    this.countdown?.onTick?.(this.shownSeconds);
  }
}
