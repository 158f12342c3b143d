import { platform } from '@/engine';
import type { ReplyBase } from './ApiMap';
import { CallOrder } from './CallOrder';

type Answer = ReplyBase | undefined;

export interface Question {
  /** The same for all who ask the same. */
  readonly key: string;
  /** Tell which answers are good. */
  readonly orders: readonly CallOrder[];
  readonly send: () => Promise<Answer>;
  readonly isPatient: boolean;
}

interface Asked {
  /** Those who wait for an answer. */
  readonly askers: ((answer: Answer) => void)[];
  calls: number;
  sentAt: number;
  /** One of the calls will do whatever news cross it. */
  isLast: boolean;
}

/** The first call may be lost, so who asks again after this long sends one more. */
const SHARE_MS = 1000;

/** Lets everybody who asks the same before its answer has come share the first good answer. */
export class SharedQuestions {
  private readonly underway = new Map<string, Asked>();

  async ask(question: Question): Promise<Answer> {
    const mayLackNews = this.underway.get(question.key)?.isLast ?? false;
    const answer = await this.join(question);
    return answer && mayLackNews ? this.join(question) : answer;
  }

  private join(question: Question): Promise<Answer> {
    const asked = this.underway.get(question.key) ?? { askers: [], calls: 0, sentAt: 0, isLast: false };
    this.underway.set(question.key, asked);
    const isShared = asked.askers.length > 0 && platform().clock.now() - asked.sentAt < SHARE_MS;
    const answer = new Promise<Answer>((resolve) => asked.askers.push(resolve));
    if (!isShared) void this.call(question, asked);
    return answer;
  }

  /** The same call is not sent twice in a second, and one that is on its way already then answers for both. */
  private async call({ key, orders, send, isPatient }: Question, asked: Asked): Promise<void> {
    const sendIfAwaited = async (isLast: boolean) => {
      if (asked.askers.length === 0) return undefined;
      asked.sentAt = platform().clock.now();
      asked.isLast ||= isLast;
      return send();
    };
    asked.calls++;
    const answer = await CallOrder.ask(orders, sendIfAwaited, isPatient);
    asked.calls--;
    if (asked.calls === 0) this.underway.delete(key);
    if (answer || asked.calls === 0) for (const tell of asked.askers.splice(0)) tell(answer);
  }
}
