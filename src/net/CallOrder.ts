import { platform } from '@/engine';
import type { ApiName } from './ApiMap';
import { CallLine } from './CallLine';

/** On a slow network, news may come faster than answers. Who asks would then wait for as long as it goes on. */
const MOST_ASKS_FOR_NEWS = 5;
/** An action that has waited this long for an answer is sent all the same. */
const LONGEST_HOLD_MS = 3000;

/**
 * Calls travel each by itself, so an answer may lack what an action did meanwhile, or hold what its reply is yet to add.
 * This tells which answers are good, for the questions about one matter.
 */
export class CallOrder {
  /** Every action counts here, whatever it is about. */
  static readonly everything = new CallOrder();
  private static readonly byQuestion = new Map<ApiName, CallOrder>();

  /** Of the answers that new actions wait for. */
  readonly holds = new Set<Promise<void>>();
  private readonly lines = new Map<string, CallLine>();
  private underway = 0;
  private ended = 0;
  private news = 0;
  private waiting: (() => void)[] = [];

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

  /** For an action that is being sent. */
  begin(): void {
    this.underway++;
  }

  end(): void {
    this.underway--;
    this.ended++;
    if (this.underway > 0) return;
    for (const resume of this.waiting.splice(0)) resume();
  }

  /**
   * For a change that comes from elsewhere, such as a push: what was asked before it has to be asked again. Noted of
   * `everything`, it counts for every question.
   */
  noteChange(): void {
    this.news++;
  }

  /** Resolves once no action is underway. */
  async quiet(): Promise<void> {
    while (this.underway > 0) await new Promise<void>((resume) => this.waiting.push(resume));
  }

  /** Calls back when an action may be sent: at once, or after the answers for which new actions have to wait. */
  static whenFree(orders: readonly CallOrder[], send: () => void): void {
    const holds = orders.flatMap((order) => [...order.holds]);
    if (holds.length === 0) {
      send();
      return;
    }
    const patience = new Promise<void>((resolve) => platform().clock.setTimeout(resolve, LONGEST_HOLD_MS));
    void Promise.race([Promise.all(holds), patience]).then(send);
  }

  /**
   * Asks until no change has crossed the answer. A player who goes on acting would spoil one after the other, so once
   * that has happened, new actions wait for the next, unless the question `isPatient`.
   */
  static async ask<R>(
    orders: readonly CallOrder[],
    ask: () => Promise<R | undefined>,
    isPatient = false,
  ): Promise<R | undefined> {
    const heeded = [...orders, CallOrder.everything];
    const ended = () => orders.reduce((sum, order) => sum + order.ended, 0);
    const news = () => heeded.reduce((sum, order) => sum + order.news, 0);
    const isActing = () => orders.some(({ underway }) => underway > 0);
    let letGo: (() => void) | undefined;
    for (let asks = 1; ; asks++) {
      const [endedBefore, newsBefore] = [ended(), news()];
      const answer = await ask();
      const isSpoilt = isActing() || ended() !== endedBefore;
      const isGood = !isSpoilt && (news() === newsBefore || asks >= MOST_ASKS_FOR_NEWS);
      if (answer === undefined || isGood) {
        // By then whoever asked has taken the answer over, so the actions that waited go by what it has changed.
        if (letGo) platform().clock.setTimeout(letGo, 0);
        return answer;
      }
      if (isSpoilt && !isPatient) letGo ??= holdUp(orders);
      while (isActing()) for (const order of orders) await order.quiet();
    }
  }
}

/** Keeps new actions waiting until the function that it gives is called. */
function holdUp(orders: readonly CallOrder[]): () => void {
  let end = () => {};
  const hold = new Promise<void>((resolve) => {
    end = resolve;
  });
  for (const { holds } of orders) holds.add(hold);
  return () => {
    for (const { holds } of orders) holds.delete(hold);
    end();
  };
}
