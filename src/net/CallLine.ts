import type { NetFailure } from './http/RequestRecord';

/** A call that changes something, and all that tells it from others. */
export interface LineCall {
  readonly text: string;
  /** Ignored while another such call is in the line, whatever that one asks for. */
  readonly isAlone: boolean;
  /** `isSure` is false when one ahead of it got no answer: nobody knows what that one has changed. */
  start(isSure: boolean): void;
  fail(failure: NetFailure): void;
}

interface Place {
  readonly call: LineCall;
  /** The calls that were ignored because this one stands here. */
  readonly ignored: LineCall[];
  isSure: boolean;
}

/** After so many in a row without an answer, those behind would only surprise a player who has long gone on. */
const MOST_LOST = 2;

/** The calls about one subject. One at a time is on its way, so that their replies never cross; the others wait. */
export class CallLine {
  private underway: Place | undefined;
  private waiting: Place[] = [];
  private lostInARow = 0;

  /** A call that is ignored hears of it once the one that stands for it has ended. */
  join(call: LineCall): void {
    const places = this.underway ? [this.underway, ...this.waiting] : this.waiting;
    const twin = call.isAlone ? places.find((place) => place.call.isAlone) : places.at(-1);
    if (twin && (call.isAlone || twin.call.text === call.text)) {
      twin.ignored.push(call);
      return;
    }
    const isFree = places.length === 0;
    this.waiting.push({ call, ignored: [], isSure: true });
    if (!isFree) return;
    this.lostInARow = 0;
    this.startNext();
  }

  /** For the call that is on its way: `settle` hands its caller the outcome. */
  end(settle: () => void, unanswered?: NetFailure): void {
    const ended = this.underway;
    this.underway = undefined;
    const given = ended && unanswered ? this.giveUpAfter(ended.call) : [];
    if (!unanswered) this.lostInARow = 0;
    settle();
    for (const call of ended?.ignored ?? []) call.fail({ isIgnored: true });
    for (const place of given) for (const call of [place.call, ...place.ignored]) call.fail({ ...unanswered });
    if (!this.underway) this.startNext();
  }

  /** Takes out what fails with a call that got no answer: a repeat of it, which might pay twice, or else all. */
  private giveUpAfter(lost: LineCall): Place[] {
    this.lostInARow++;
    const isGivenUp = ({ call }: Place) => this.lostInARow >= MOST_LOST || call.text === lost.text;
    const given = this.waiting.filter(isGivenUp);
    this.waiting = this.waiting.filter((place) => !given.includes(place));
    for (const place of this.waiting) place.isSure = false;
    return given;
  }

  private startNext(): void {
    this.underway = this.waiting.shift();
    this.underway?.call.start(this.underway.isSure);
  }
}
