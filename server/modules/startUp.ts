import { DECORATION_ROWS, DecorationType, ProfileType } from '@/game/player/ProfileType';
import type { GameInitReply, ProfileRecord } from '@/game/player/playerApi';
import { type Context, Currency, defineModule, noArgs, route } from '../kit';
import { dayStart, monthNumber, weekNumber } from '../rules/calendar';
import { peekGuild } from '../rules/guilds';
import { userRecord, worn } from '../rules/profiles';
import { settingText } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    /** The midnight that began the day on which the player was last seen. */
    today: number;
  }
  interface Announcements {
    /** Once when a player is first seen on a new day: reset what is daily. */
    dayBegan: void;
    /** Likewise, just before it. `previous` is the `weekNumber` in which the player was last seen. */
    weekBegan: { previous: number };
    monthBegan: void;
  }
}

/** The shares that no feature fills. */
const QUIET_FEATURES = { progressReward: [] } satisfies Partial<GameInitReply>;

const DECORATION_TYPES = Object.values(DecorationType).filter((type) => typeof type === 'number');

function profileRows(ctx: Context): ProfileRecord[] {
  const { profile, water } = ctx.player;
  return [
    { infoType: ProfileType.UserName, info: profile.name },
    { infoType: ProfileType.UserSignature, info: profile.signature },
    { infoType: ProfileType.User_Flower, info: profile.favourites },
    { infoType: ProfileType.Water, info: ctx.items.count(Currency.water), time: water.nextStepAt },
    { infoType: ProfileType.My_Guild_ID, info: peekGuild(ctx)?.id ?? 0 },
    ...DECORATION_TYPES.map((type) => ({ infoType: DECORATION_ROWS[type], info: worn(ctx, type) })),
  ];
}

/** The two replies that a client starts from. Each feature adds its share as `fields`. */
export default defineModule({
  state: { today: ({ now }) => dayStart(now) },

  routes: [
    route('game.init', noArgs, (ctx) => ({ ...QUIET_FEATURES, ...ctx.collect('game.init') })),
    route('game.initOther', noArgs, (ctx) => ctx.collect('game.initOther')),
  ],

  fields: {
    'gameLogin.login': ({ player }) => ({ guideId: player.profile.guideId, userLevel: player.level }),
    'game.init': (ctx) => ({
      userInfo: {
        ...userRecord(ctx),
        bonusMoney: ctx.items.count(Currency.diamonds),
        freeMoney: ctx.items.count(Currency.gold),
      },
      profileInfo: profileRows(ctx),
      vipLevel: ctx.player.vipLevel,
      bag: ctx.items.bag,
      timeBag: [...ctx.items.timeBag],
    }),
  },

  on: {
    registered: (ctx) => ctx.items.give(settingText(ctx, 'starting_items')),
    catchUp(ctx) {
      const { today: lastSeen } = ctx.player;
      if (lastSeen === dayStart(ctx.now)) return;
      ctx.player.today = dayStart(ctx.now);
      if (monthNumber(lastSeen) !== monthNumber(ctx.now)) ctx.announce('monthBegan');
      if (weekNumber(lastSeen) !== weekNumber(ctx.now)) ctx.announce('weekBegan', { previous: weekNumber(lastSeen) });
      ctx.announce('dayBegan');
    },
  },
});
