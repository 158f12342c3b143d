/*
 * Lets a player enter another's home, leave a like or a step there, and shows the host who came.
 * In a guest's routes `ctx` is the guest and `hostOf` yields the host's context, so one call can
 * write to both: the guest's `outings` hold what was done today, the host's `guestbook` what was
 * received. Outings are emptied each day, while the guestbook's records stay until their owner
 * deletes them.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { type JoinUserRecord, VisitDeed } from '@/game/characters/charactersApi';
import { type Context, defineModule, type Home, noArgs, type Reply, refuse, route } from '../kit';
import { weekNumber } from '../rules/calendar';
import { hasFlowerToSteal } from '../rules/fields';
import { playerRecord } from '../rules/profiles';
import { setting, settingText } from '../rules/settings';
import { hostOf, signGuestbook } from '../rules/visits';

const hostArg = z.tuple([z.int()]);

const homeOf = (userId: number): Home => ({ kind: 'person', id: userId });
/**
 * A function, not a constant: the lists are pushed to in place, so each player and each day needs
 * new ones.
 */
const noOutings = () => ({ liked: [], stepped: [], stoleFrom: [] });

function joinUsers(ctx: Context, hostId: number): JoinUserRecord[] {
  return ctx.othersIn(homeOf(hostId)).map(({ userId, position }) => ({ userId, x: position }));
}

/**
 * Needed on reading too, because the stored list is trimmed only when someone visits: with no
 * guest since Sunday, it still holds last week's times on Monday.
 */
function thisWeeksVisits({ player, now }: Context): number[] {
  return player.guestbook.recentVisits.filter((time) => weekNumber(time) === weekNumber(now));
}

function visit(ctx: Context, hostId: number): Reply<'game.visit'> {
  // Must come before `hostOf`, which refuses a guest who is not in that home.
  ctx.enterHome(homeOf(hostId));
  const host = hostOf(ctx, hostId);
  const { outings, friends } = ctx.player;
  const { plant = [], ikebanaList = [], shopInfo } = host.collect('game.init');
  host.player.guestbook.visits++;
  host.player.guestbook.recentVisits = [...thisWeeksVisits(host), ctx.now];
  // `zan`, `cai` and `times` cover the guest's whole day over all hosts; `friendTimes` is about
  // this host alone. With `stoleFrom` [7, 7, 9] and host 7, `times` is 3 and `friendTimes` is 2.
  return {
    ...playerRecord(host),
    plant,
    ikebanaList,
    shopInfo,
    joinUsers: joinUsers(ctx, hostId),
    stepAndLike: { zan: outings.liked, cai: outings.stepped },
    steal: { times: outings.stoleFrom.length, friendTimes: outings.stoleFrom.filter((id) => id === hostId).length },
    isRobot: host.player.account.isSample,
    friendList: friends.map((uid) => ({ uid, steal: Number(hasFlowerToSteal(ctx.other(uid), ctx.userId)) })),
  };
}

/** Going to other players' homes, what a guest can do there, and what the host learns of it. */
export default defineModule({
  state: {
    outings: noOutings,
    guestbook: () => ({ records: [], visits: 0, recentVisits: [], hasNews: false, isBadgeOff: false }),
  },

  routes: [
    route('game.visit', hostArg, visit),
    route('sundry.leaveHomeGroup', hostArg, (ctx) => ctx.enterHome(homeOf(ctx.userId))),
    route('game.homeJoinUsers', hostArg, (ctx, hostId) => ({ joinUsers: joinUsers(ctx, hostId) })),

    route('friend.visitorLike', hostArg, (ctx, hostId) => {
      const host = hostOf(ctx, hostId);
      const { liked } = ctx.player.outings;
      if (liked.includes(hostId) || liked.length >= setting(ctx, Global_Const.GoodLike_Max_Count))
        refuse('LimitReached');
      liked.push(hostId);
      signGuestbook(ctx, host, VisitDeed.Like);
    }),

    route('friend.visitorStep', hostArg, (ctx, hostId) => {
      const host = hostOf(ctx, hostId);
      const { stepped } = ctx.player.outings;
      if (stepped.includes(hostId)) refuse('LimitReached');
      // An equal level passes: a guest at level 2 may step at a host at level 2, but not at level
      // 3. The step is noted only after the item has been taken.
      if (ctx.player.vipLevel < host.player.vipLevel) refuse('NotAllowed', 'the host has a higher VIP level');
      ctx.items.take(setting(ctx, Global_Const.StepPropID));
      ctx.items.give(settingText(ctx, 'caiyicai_reward'));
      stepped.push(hostId);
      signGuestbook(ctx, host, VisitDeed.Step);
    }),

    route('friend.visitorRecordList', noArgs, (ctx) => {
      const { records, visits } = ctx.player.guestbook;
      ctx.player.guestbook.hasNews = false;
      // A Set keeps the order of first appearance, so records by 5, 8 and 5 become two groups:
      // both of 5's, then 8's.
      const visitorIds = [...new Set(records.map(({ uid }) => uid))];
      return {
        totalTimes: visits,
        weeekTimes: thisWeeksVisits(ctx).length,
        visitorRecordList: visitorIds.map((id) => records.filter(({ uid }) => uid === id)),
      };
    }),

    route('friend.visitorDelete', noArgs, ({ player }) => {
      player.guestbook.records = [];
    }),

    route('friend.redDotSwitch', z.tuple([z.int().min(0).max(1)]), ({ player }, value) => {
      player.guestbook.isBadgeOff = value === 1;
      return { visitRedDotSwitch: value };
    }),
  ],

  fields: {
    'game.init': ({ player }) => ({ visitRedDotSwitch: Number(player.guestbook.isBadgeOff) }),
    'redDot.getRedDot': ({ player }) => ({ visit: Number(player.guestbook.hasNews) }),
  },

  on: {
    dayBegan({ player }) {
      player.outings = noOutings();
    },
  },
});
