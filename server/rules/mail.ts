/*
 * Appends a letter to a player's mailbox, filling in the defaults and making room first when the
 * box is full. The red dot follows once the mail is stored, and only if the mail feature is open
 * to the player.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { type MailInfo, MailStatus, MailType } from '@/game/social/mailApi';
import { type Context, type ItemList, itemAmounts, itemText } from '../kit';
import { isFeatureOpen } from './features';
import { isNeighbour } from './neighbours';
import { pushRedDot } from './redDots';

export { MailType };

export interface Letter
  extends Pick<MailInfo, 'title' | 'content'>,
    Partial<Pick<MailInfo, 'type' | 'sender' | 'params'>> {
  readonly reward?: ItemList;
}

declare module '../core/state' {
  interface PlayerState {
    mailbox: { mails: MailInfo[]; lastId: number };
  }
}

const POST_OFFICE = '花语小镇邮局';
const MAILS_KEPT = 100;

/** Puts a mail into this player's box. A full box drops its oldest mail that holds nothing to claim. */
export function sendMail(ctx: Context, letter: Letter): void {
  if (isNeighbour(ctx)) return;
  const { type = MailType.System, sender = POST_OFFICE, title, content, params = [], reward = [] } = letter;
  const { mailbox } = ctx.player;
  // Mails are appended, so the first match is the oldest.
  const spent = mailbox.mails.find((mail) => mail.status === MailStatus.Done || !mail.reward);
  // When no mail can be spared, the filter removes nothing and the box grows past 100 instead of
  // losing an unclaimed reward.
  if (mailbox.mails.length >= MAILS_KEPT) mailbox.mails = mailbox.mails.filter((mail) => mail !== spent);
  mailbox.mails.push({
    mailId: ++mailbox.lastId,
    type,
    status: MailStatus.New,
    mailTime: ctx.now,
    title,
    sender,
    content,
    params,
    reward: itemText(itemAmounts(reward)),
  });
  if (isFeatureOpen(ctx, Function_ID.Email_1052)) pushRedDot(ctx, 'mail');
}
