import { type Context, type ItemList, itemAmounts, itemText } from '../kit';
import { isNeighbour } from './neighbours';
import { pushRedDot } from './redDots';

/** The tab that lists a mail. */
export enum MailType {
  System = 1,
  Social = 2,
}

/** A mail as the client reads it. */
export interface Mail {
  readonly mailId: number;
  readonly type: MailType;
  /** 1 once it is read, or its attachments are claimed. */
  status: 0 | 1;
  readonly mailTime: number;
  /** These three are text keys, or the texts themselves. */
  readonly title: string;
  readonly sender: string;
  readonly content: string;
  /** Appended to the content. */
  readonly params: string[];
  /** Item strings joined by ";". */
  readonly reward: string;
}

export interface Letter extends Pick<Mail, 'title' | 'content'>, Partial<Pick<Mail, 'type' | 'sender' | 'params'>> {
  readonly reward?: ItemList;
}

declare module '../core/state' {
  interface PlayerState {
    mailbox: { mails: Mail[]; lastId: number };
  }
}

const POST_OFFICE = '花语小镇邮局';
const MAILS_KEPT = 100;

/** Puts a mail into this player's box. A full box drops its oldest mail that holds nothing to claim. */
export function sendMail(ctx: Context, letter: Letter): void {
  if (isNeighbour(ctx)) return;
  const { type = MailType.System, sender = POST_OFFICE, title, content, params = [], reward = [] } = letter;
  const { mailbox } = ctx.player;
  const spent = mailbox.mails.find((mail) => mail.status === 1 || !mail.reward);
  if (mailbox.mails.length >= MAILS_KEPT) mailbox.mails = mailbox.mails.filter((mail) => mail !== spent);
  mailbox.mails.push({
    mailId: ++mailbox.lastId,
    type,
    status: 0,
    mailTime: ctx.now,
    title,
    sender,
    content,
    params,
    reward: itemText(itemAmounts(reward)),
  });
  pushRedDot(ctx, 'mail');
}
