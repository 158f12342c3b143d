import { platform } from '@/engine';
import type { ReplyBase } from './ApiMap';
import { CallOrder } from './CallOrder';

type Answer = ReplyBase | undefined;

interface Question {
  readonly answer: Promise<Answer>;
  readonly resolve: (answer: Answer) => void;
  calls: number;
  sentAt: number;
}

/** The first call may be lost, so who asks again after this long sends one more. */
const SHARE_MS = 1000;

/** Lets everybody who asks the same before its answer has come share one answer. */
export class SharedQuestions {
  private readonly underway = new Map<string, Question>();
  /** The items of answers that nobody was given: the server tells them only once. */
  private readonly untold = new Map<string, string[]>();

  /** Only the first asker gets the items that came with the answer. */
  async ask(key: string, orders: readonly CallOrder[], send: () => Promise<Answer>): Promise<Answer> {
    const known = this.underway.get(key);
    const question = known ?? this.open(key);
    const now = platform().clock.now();
    if (now - question.sentAt >= SHARE_MS) {
      question.sentAt = now;
      question.calls++;
      void CallOrder.ask(orders, () => this.keepItems(key, send)).then((reply) => {
        question.calls--;
        if (reply || question.calls === 0) this.settle(key, question, reply);
      });
    }
    const answer = await question.answer;
    return known && answer ? { ...answer, deltaItems: [] } : answer;
  }

  private open(key: string): Question {
    let resolve: Question['resolve'] = () => {};
    const answer = new Promise<Answer>((settle) => {
      resolve = settle;
    });
    const question = { answer, resolve, calls: 0, sentAt: -Infinity };
    this.underway.set(key, question);
    return question;
  }

  private async keepItems(key: string, send: () => Promise<Answer>): Promise<Answer> {
    const reply = await send();
    if (reply?.deltaItems?.length) this.untold.set(key, [...(this.untold.get(key) ?? []), ...reply.deltaItems]);
    return reply;
  }

  /** The first good answer counts. One that comes after it is older, or tells nothing new. */
  private settle(key: string, question: Question, reply: Answer): void {
    if (this.underway.get(key) !== question) return;
    this.underway.delete(key);
    question.resolve(reply && { ...reply, deltaItems: this.untold.get(key) ?? [] });
    if (reply) this.untold.delete(key);
  }
}
