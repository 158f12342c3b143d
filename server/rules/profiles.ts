import { DecorationType, type FavouriteFlowers } from '@/game/player/ProfileType';
import type { PlayerRecord, UserRecord } from '@/game/player/playerApi';
import { type Context, Currency, type Tables } from '../kit';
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

export function userRecord(ctx: Context): UserRecord {
  const { level, prosperity, account } = ctx.player;
  return {
    userId: ctx.userId,
    level,
    exp: ctx.items.count(Currency.exp),
    fighting: prosperity,
    registerTime: account.registerTime,
    lastLoginTime: account.lastLoginTime,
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
