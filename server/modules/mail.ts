import { defineModule } from '../kit';

/** The mailbox; features fill it with `sendMail`. */
export default defineModule({
  state: { mailbox: () => ({ mails: [], lastId: 0 }) },

  fields: {
    'redDot.getRedDot': ({ player }) => ({ mail: Number(player.mailbox.mails.some(({ status }) => status === 0)) }),
  },
});
