import type { NetFailure } from './http/RequestRecord';

/** A call that changes something, and all that tells it from others. */
export interface LineCall {
  readonly text: string;
  /** Ignored while another such call is in the line, whatever that one asks for. */
  readonly isAlone: boolean;
  start(): void;
  fail(failure: NetFailure): void;
}

interface Place {
  readonly call: LineCall;
  /** The calls that were ignored because this one stands here. */
  readonly ignored: LineCall[];
}

/** The calls about one subject. One at a time is on its way, so that their replies never cross; the others wait. */
export class CallLine {
  private underway: Place | undefined;
  private waiting: Place[] = [];

  /** A call that is ignored hears of it once the one that stands for it has ended. */
  join(call: LineCall): void {
    const places = this.underway ? [this.underway, ...this.waiting] : this.waiting;
    const twin = call.isAlone ? places.find((place) => place.call.isAlone) : places.at(-1);
    if (twin && (call.isAlone || twin.call.text === call.text)) {
      twin.ignored.push(call);
      return;
    }
    const isFree = places.length === 0;
    this.waiting.push({ call, ignored: [] });
    if (isFree) this.startNext();
  }

  /**
   * For the call that is on its way: `settle` hands its caller the outcome. After one that got no answer, those behind
   * it fail as well, rather than surprise a player who has long gone on.
   */
  end(settle: () => void, unanswered?: NetFailure): void {
    const ignored = this.underway?.ignored ?? [];
    this.underway = undefined;
    const given = unanswered ? this.waiting.splice(0) : [];
    settle();
    for (const call of ignored) call.fail({ isIgnored: true });
    for (const place of given) for (const call of [place.call, ...place.ignored]) call.fail({ ...unanswered });
    if (!this.underway) this.startNext();
  }

  private startNext(): void {
    this.underway = this.waiting.shift();
    this.underway?.call.start();
  }
}
