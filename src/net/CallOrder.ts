import type { ApiName } from './ApiMap';
import { CallLine } from './CallLine';

/** On a slow network, news may come faster than answers. Who asks would then wait for as long as it goes on. */
const MOST_ASKS_FOR_NEWS = 5;

/**
 * Calls travel each by itself, so an answer may lack what an action did meanwhile, or hold what its reply is yet to add.
 * This tells which answers are good, for the questions about one matter.
 */
export class CallOrder {
  /** Every action counts here, whatever it is about. */
  static readonly everything = new CallOrder();
  private static readonly byQuestion = new Map<ApiName, CallOrder>();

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

  /** Asks until no change has crossed the answer. */
  static async ask<R>(orders: readonly CallOrder[], ask: () => Promise<R | undefined>): Promise<R | undefined> {
    const heeded = [...orders, CallOrder.everything];
    const ended = () => orders.reduce((sum, order) => sum + order.ended, 0);
    const news = () => heeded.reduce((sum, order) => sum + order.news, 0);
    for (let asks = 1; ; asks++) {
      const [endedBefore, newsBefore] = [ended(), news()];
      const answer = await ask();
      if (answer === undefined) return undefined;
      while (orders.some(({ underway }) => underway > 0)) for (const order of orders) await order.quiet();
      if (ended() === endedBefore && (news() === newsBefore || asks >= MOST_ASKS_FOR_NEWS)) return answer;
    }
  }
}
