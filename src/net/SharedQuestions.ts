import { platform } from '@/engine';
import type { ReplyBase } from './ApiMap';
import { CallOrder } from './CallOrder';

type Answer = ReplyBase | undefined;

interface Question {
  readonly answer: Promise<Answer>;
  readonly settle: (answer: Answer) => void;
  calls: number;
  sentAt: number;
  /** Its answer will be given whatever news cross it. */
  isLast: boolean;
}

/** The first call may be lost, so who asks again after this long sends one more. */
const SHARE_MS = 1000;

/** Lets everybody who asks the same before its answer has come share the first good answer. */
export class SharedQuestions {
  private readonly underway = new Map<string, Question>();

  async ask(
    key: string,
    orders: readonly CallOrder[],
    send: () => Promise<Answer>,
    isPatient: boolean,
  ): Promise<Answer> {
    const question = this.underway.get(key) ?? this.open(key);
    const { clock } = platform();
    if (clock.now() - question.sentAt >= SHARE_MS) {
      question.calls++;
      const sendNoted = (isLast: boolean) => {
        question.sentAt = clock.now();
        question.isLast ||= isLast;
        return send();
      };
      void CallOrder.ask(orders, sendNoted, isPatient).then((answer) => {
        question.calls--;
        if (answer || question.calls === 0) question.settle(answer);
      });
    }
    const mayLackNews = question.isLast;
    const answer = await question.answer;
    return answer && mayLackNews ? this.ask(key, orders, send, isPatient) : answer;
  }

  private open(key: string): Question {
    let settle: Question['settle'] = () => {};
    const answer = new Promise<Answer>((resolve) => {
      settle = (first) => {
        if (this.underway.get(key) === question) this.underway.delete(key);
        resolve(first);
      };
    });
    const question = { answer, settle, calls: 0, sentAt: -Infinity, isLast: false };
    this.underway.set(key, question);
    return question;
  }
}
