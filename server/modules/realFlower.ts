/*
 * Keeps a list of the players who cultivated the event's flower and answers with their names. The
 * `cultivated` event writes the list and mails the voucher; the route reads it through `winnersOf`
 * and fills it up with neighbours.
 */
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, defineModule, noArgs, route } from '../kit';
import { sendMail } from '../rules/mail';
import { periodOf } from '../rules/schedule';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface Records {
    /** By feature id; the latest winner comes first. */
    winners: { userIds: number[] };
  }
}

const FEATURE = Function_ID.WinRealFlower_1051;
const WINNERS_LISTED = 20;
const MADE_UP_WINNERS = 8;

/** Without those whose account is gone. */
function winnersOf(ctx: Context): number[] {
  const { userIds } = ctx;
  return (ctx.records('winners').find(FEATURE)?.userIds ?? []).filter((userId) => userIds.includes(userId));
}

/** Whoever cultivates the event's flower is listed and gets its voucher by mail. Nothing real is delivered. */
export default defineModule({
  routes: [
    route('sundry.getNewFlowerUserIds', noArgs, (ctx) => {
      // Winners come first and the set keeps the first mention. With 15 winners and 8 other
      // neighbours there are 23, and the cut to 20 drops three neighbours.
      const userIds = [...new Set([...winnersOf(ctx), ...ctx.neighbourIds.slice(0, MADE_UP_WINNERS)])];
      return { userList: userIds.slice(0, WINNERS_LISTED).map((userId) => ctx.peek(userId).profile.name) };
    }),
  ],

  on: {
    cultivated(ctx, { flowerId }) {
      if (flowerId !== setting(ctx, 'plant_flower_activity_flower') || periodOf(ctx, FEATURE).phase !== 'during')
        return;
      // Cultivating the flower again enters the player again, and the oldest entry falls out
      // beyond 20.
      ctx.records('winners').put(FEATURE, { userIds: [ctx.userId, ...winnersOf(ctx)].slice(0, WINNERS_LISTED) });
      const reward = [{ itemId: setting(ctx, Global_Const.Activity_WinRealFlowerID), count: 1 }];
      sendMail(ctx, { title: 'mail_real_flower_title', content: 'mail_real_flower', reward });
    },
  },
});
