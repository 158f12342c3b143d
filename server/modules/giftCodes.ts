import { z } from 'zod';
import { defineModule, refuse, route } from '../kit';

declare module '../core/state' {
  interface PlayerState {
    redeemedCodes: string[];
  }
}

/** A code is the `globalconfig` row of this prefix and its name in capitals; the row holds the reward. */
const ROW_PREFIX = 'gift_code_';

/** Gift codes, each good once for every player. */
export default defineModule({
  state: { redeemedCodes: () => [] },

  routes: [
    route('sundry.exchangeCode', z.tuple([z.string()]), (ctx, typed) => {
      const code = typed.trim().toUpperCase();
      const gift = ctx.tables.find('globalconfig', ROW_PREFIX + code) ?? refuse('BadGiftCode');
      if (ctx.player.redeemedCodes.includes(code)) refuse('GiftCodeUsed');
      ctx.player.redeemedCodes.push(code);
      ctx.items.give(gift.neirong2);
    }),
  ],
});
