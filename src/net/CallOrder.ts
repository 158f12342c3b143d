import { platform } from '@/engine';
import type { ApiName } from './ApiMap';
import { CallLine } from './CallLine';

/** On a slow network, news may come faster than answers. Who asks would then wait for as long as it goes on. */
const MOST_ASKS_FOR_NEWS = 5;
/** The pushes of an action follow its reply, and a question that they cross would have to be asked again. */
const PUSHES_MS = 100;
/** Calls don't all take the same time, nor follow each other at once. */
const SPARE_MS = 500;
/** Beyond this, calls take about as long as their time-out, and no answer is worth a wait. */
const LONGEST_HOLD_MS = 6000;

/**
 * Calls travel each by itself, so an answer may lack what an action did meanwhile, or hold what its reply is yet to add.
 * This tells which answers are good, for the questions about one matter.
 */
export class CallOrder {
  /** Every action counts here, whatever it is about. */
  static readonly everything = new CallOrder();
  private static readonly byQuestion = new Map<ApiName, CallOrder>();

  private readonly lines = new Map<string, CallLine>();
  private readonly underway = new Set<Promise<void>>();
  /** Of the answers that new actions wait for. */
  private readonly holds = new Set<Promise<void>>();
  private ended = 0;
  private news = 0;

  /** For the actions of other matters that change the answer to a question. */
  static about(question: ApiName): CallOrder {
    const order = CallOrder.byQuestion.get(question) ?? new CallOrder();
    CallOrder.byQuestion.set(question, order);
    return order;
  }

  /** The line of the calls about one subject. */
  line(subject: string): CallLine {
    const line = this.lines.get(subject) ?? new CallLine();
    this.lines.set(subject, line);
    return line;
  }

  get hasActed(): boolean {
    return this.ended > 0;
  }

  /**
   * For a change that comes from elsewhere, such as a push: what was asked before it has to be asked again. Noted of
   * `everything`, it counts for every question.
   */
  noteChange(): void {
    this.news++;
  }

  /** Calls back when an action may be sent: at once, or after the answers for which new actions have to wait. */
  static whenFree(orders: readonly CallOrder[], send: () => void): void {
    const holds = orders.flatMap((order) => [...order.holds]);
    if (holds.length === 0) send();
    else void Promise.all(holds).then(send);
  }

  /** For an action that is being sent. Gives what to call when it has ended. */
  static begin(orders: readonly CallOrder[]): () => void {
    const end = openIn(orders.map(({ underway }) => underway));
    return () => {
      for (const order of orders) order.ended++;
      end();
    };
  }

  /**
   * Asks until no change has crossed the answer. A player who goes on acting would spoil one after the other, so once
   * that has happened, new actions wait for the next, unless the question `isPatient`. It comes in the time of two
   * calls, after the actions that are on their way; if one of those is lost, nobody waits for longer. The answer to the
   * last ask is given whatever news cross it.
   */
  static async ask<R>(
    orders: readonly CallOrder[],
    ask: (isLast: boolean) => Promise<R | undefined>,
    isPatient = false,
  ): Promise<R | undefined> {
    const { clock } = platform();
    const heeded = [...orders, CallOrder.everything];
    const ended = () => orders.reduce((sum, order) => sum + order.ended, 0);
    const news = () => heeded.reduce((sum, order) => sum + order.news, 0);
    const underway = () => orders.flatMap((order) => [...order.underway]);
    let hold: (() => void) | undefined;
    const letGo = () => {
      hold?.();
      hold = undefined;
    };
    for (let asks = 1; ; asks++) {
      const [askedAt, endedBefore, newsBefore] = [clock.elapsed(), ended(), news()];
      const isLast = asks >= MOST_ASKS_FOR_NEWS;
      const answer = await ask(isLast);
      const isSpoilt = underway().length > 0 || ended() !== endedBefore;
      const isGood = !isSpoilt && (isLast || news() === newsBefore);
      if (answer === undefined || isGood) {
        // By then whoever asked has taken the answer over, so the actions that waited go by what it has changed.
        clock.setTimeout(letGo, 0);
        return answer;
      }
      if (!isSpoilt) continue;
      const patience = Math.min(2 * (clock.elapsed() - askedAt) + SPARE_MS, LONGEST_HOLD_MS);
      do {
        if (!hold && !isPatient) {
          hold = openIn(orders.map(({ holds }) => holds));
          clock.setTimeout(letGo, patience);
        }
        await Promise.all(underway());
        await new Promise<void>((resolve) => clock.setTimeout(resolve, PUSHES_MS));
      } while (underway().length > 0);
    }
  }
}

/** Adds a promise to each of these, and gives what fulfils it and takes it out. */
function openIn(sets: readonly Set<Promise<void>>[]): () => void {
  let fulfil = () => {};
  const promise = new Promise<void>((resolve) => {
    fulfil = resolve;
  });
  for (const set of sets) set.add(promise);
  return () => {
    for (const set of sets) set.delete(promise);
    fulfil();
  };
}
