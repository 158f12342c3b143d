import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type MailInfo, MailStatus, MailType } from '@/game/social/mailApi';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { sendMail } from '../rules/mail';
import { settingText } from '../rules/settings';

const LONGEST_LIST = 1000;
const mailsArg = z.tuple([z.array(z.int()).min(1).max(LONGEST_LIST)]);

/** Each has the texts "<key>_title", "<key>_sender" and "<key>_content", and its attachments as a setting. */
const WELCOME_MAILS = [
  ['mail_post_office', MailType.System],
  ['mail_opening_gift', MailType.System],
  ['mail_from_grandma', MailType.Social],
  ['mail_from_neighbours', MailType.Social],
] as const;

/** Those of the ids that are in the box, each once. A full box may have dropped the others since it was fetched. */
function mailsOf(ctx: Context, mailIds: readonly number[]): MailInfo[] {
  requireFeature(ctx, Function_ID.Email_1052);
  const mails = ctx.player.mailbox.mails.filter(({ mailId }) => mailIds.includes(mailId));
  return mails.length > 0 ? mails : refuse('MailGone');
}

/** Opening a mail again is no error, and pays nothing. */
function open(ctx: Context, mailIds: readonly number[]): void {
  for (const mail of mailsOf(ctx, mailIds)) {
    if (mail.status === MailStatus.New) ctx.items.give(mail.reward);
    mail.status = MailStatus.Done;
  }
}

/** The mailbox; features fill it with `sendMail`. */
export default defineModule({
  state: { mailbox: () => ({ mails: [], lastId: 0 }) },

  routes: [
    route('mail.mailInfo', noArgs, ({ player }) => ({ mailList: player.mailbox.mails })),
    route('mail.openMail', z.tuple([z.int()]), (ctx, mailId) => open(ctx, [mailId])),
    route('mail.openAllMail', mailsArg, open),
    route('mail.deleteMail', mailsArg, (ctx, mailIds) => {
      const { mailbox } = ctx.player;
      const doomed = mailsOf(ctx, mailIds);
      if (doomed.some(({ status }) => status === MailStatus.New)) refuse('MailUnread');
      mailbox.mails = mailbox.mails.filter((mail) => !doomed.includes(mail));
    }),
  ],

  fields: {
    'redDot.getRedDot': (ctx) => {
      const hasNew = ctx.player.mailbox.mails.some(({ status }) => status === MailStatus.New);
      return { mail: Number(hasNew && isFeatureOpen(ctx, Function_ID.Email_1052)) };
    },
  },

  on: {
    mainTaskClaimed(ctx, { id }) {
      if (ctx.tables.find('unlock', Function_ID.Email_1052)?.number !== id) return;
      for (const [key, type] of WELCOME_MAILS) {
        const reward = settingText(ctx, key);
        sendMail(ctx, { type, title: `${key}_title`, sender: `${key}_sender`, content: `${key}_content`, reward });
      }
    },
  },
});
