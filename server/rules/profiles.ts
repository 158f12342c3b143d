import { DecorationType, type FavouriteFlowers } from '@/game/player/ProfileType';
import type { PlayerRecord, UserRecord } from '@/game/player/playerApi';
import { type Context, Currency, type Tables } from '../kit';
import { SECONDS_PER_DAY } from './calendar';
import { peekGuild } from './guilds';

declare module '../core/state' {
  interface PlayerState {
    profile: {
      name: string;
      signature: string;
      favourites: FavouriteFlowers;
      /** The item chosen for each decoration type. It may have run out since: see `worn`. */
      decorations: Record<number, number>;
      /** How far the newcomer script has come. */
      guideId: number;
    };
  }
  interface Announcements {
    renamed: { name: string; isRookie: boolean };
  }
}

const VISIT_STAGGER_SECONDS = 18_661;

const DEFAULT_DECORATIONS: Readonly<Record<number, string>> = {
  [DecorationType.Head]: 'ENTITY_ACTION_HEAD_IMG_ID',
  [DecorationType.HeadFrame]: 'ENTITY_ACTION_HEAD_FRAME',
  [DecorationType.Background]: 'ENTITY_ACTION_USER_BACKGROUND',
  [DecorationType.ChatBubble]: 'ENTITY_ACTION_USER_CHAT_BUBBLE',
};

/** 0 for the title, which has no default. */
export function defaultDecoration(tables: Tables, type: number): number {
  const key = DEFAULT_DECORATIONS[type];
  return key ? tables.row('globalconfig', key).neirong1 : 0;
}

/** The chosen decoration for as long as the player owns it, and then the default. */
export function worn(ctx: Context, type: DecorationType): number {
  const chosen = ctx.player.profile.decorations[type];
  return chosen && ctx.items.has(chosen) ? chosen : defaultDecoration(ctx.tables, type);
}

/** A neighbour never logs in, but counts as having looked in every day, at an hour of their own. */
export function lastSeen({ userId, now, player: { account } }: Context): number {
  const dailyVisit = now - ((now + userId * VISIT_STAGGER_SECONDS) % SECONDS_PER_DAY);
  return account.isSample ? Math.max(account.lastLoginTime, dailyVisit) : account.lastLoginTime;
}

export function userRecord(ctx: Context): UserRecord {
  const { level, prosperity, account } = ctx.player;
  return {
    userId: ctx.userId,
    level,
    exp: ctx.items.count(Currency.exp),
    fighting: prosperity,
    registerTime: account.registerTime,
    lastLoginTime: lastSeen(ctx),
    online: Number(ctx.isOnline),
  };
}

/** What anybody may see of a player. Other modules add to it, the clothes for one, as `fields` of "roleInfo.init". */
export function playerRecord(ctx: Context): PlayerRecord {
  const { profile, vipLevel } = ctx.player;
  return {
    userInfo: userRecord(ctx),
    otherProfileInfo: {
      name: profile.name,
      signature: profile.signature || undefined,
      flower: profile.favourites,
      headImg: worn(ctx, DecorationType.Head),
      headFrame: worn(ctx, DecorationType.HeadFrame),
      appellation: worn(ctx, DecorationType.Title),
      background: worn(ctx, DecorationType.Background),
      guildName: peekGuild(ctx)?.name ?? '',
    },
    VIPLevel: vipLevel,
    ...ctx.collect('roleInfo.init'),
  };
}
