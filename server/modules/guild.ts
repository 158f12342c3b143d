/*
 * Shows a player their guild, lets those with the right power change its settings, and ranks all
 * guilds by prosperity. Each change first gets the guild through `guildAllowing`, which names the
 * power needed, and then writes to the guild directly. Changes of name or flag are also pushed to
 * the guild. The ranking is worked out afresh at each request and nothing of it is stored.
 */
import { z } from 'zod';
import {
  Guild_ReviewType,
  type GuildInfoReply,
  GuildPowerEnum,
  type GuildRankRecord,
  HIGHEST_LEVEL_LIMIT,
} from '@/game/guild/guildApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import {
  allGuilds,
  guildAllowing,
  guildOf,
  guildProsperity,
  guildRecord,
  memberOf,
  peekGuild,
  presidentIdOf,
  pushToGuild,
} from '../rules/guilds';
import { checkedGuildName, checkedNotice } from '../rules/guildTexts';
import { playerRecord } from '../rules/profiles';

const RANKED_GUILDS = 50;
const HIGHEST_PROSPERITY_LIMIT = 999_999_999;

/**
 * Checked before the handler runs, so the values can be stored as they come.
 */
const joinRules = z.tuple([
  z.enum(Guild_ReviewType),
  z.int().min(1).max(HIGHEST_LEVEL_LIMIT),
  z.int().min(0).max(HIGHEST_PROSPERITY_LIMIT),
]);

function guildInfo(ctx: Context): GuildInfoReply {
  const guild = guildOf(ctx);
  const presidentId = presidentIdOf(guild);
  // Only the president gets the password. For others the key is set to undefined after the spread
  // of the record, so it overrides whatever the record may hold.
  const password = presidentId === ctx.userId ? guild.home.password : undefined;
  return {
    // Other modules add their share as `fields`; they are asked only about a member.
    ...ctx.collect('guild.guildInfo'),
    guild: { ...guildRecord(ctx, guild), password },
    presidentInfo: playerRecord(ctx.other(presidentId)),
    me: { powerId: memberOf(guild, ctx.userId).post },
    guildItems: Object.entries(guild.home.items).map(([itemId, count]) => ({ itemId: Number(itemId), count })),
  };
}

/** Every guild; those beyond the ranking's length have the place 0. */
function ranking(ctx: Context): GuildRankRecord[] {
  // The place counts from 0: the guild at place 49 gets index 50, and the next one gets 0.
  return allGuilds(ctx)
    .map((guild) => ({ targetId: guild.id, score: guildProsperity(ctx, guild) }))
    .sort((a, b) => b.score - a.score)
    .map((row, place) => ({ ...row, index: place < RANKED_GUILDS ? place + 1 : 0 }));
}

/** The player's guild, its settings, and the ranking of all guilds. */
export default defineModule({
  routes: [
    route('guild.guildInfo', noArgs, guildInfo),

    route('guild.modifyFlag', z.tuple([z.int()]), (ctx, flagId) => {
      const guild = guildAllowing(ctx, GuildPowerEnum.ChangeGuildFlag);
      guild.flagId = ctx.tables.row('guild_flag', flagId).id;
      pushToGuild(ctx, guild, Wss_NotifyType.T8_GuildNameOrFlagUpdate, { flagId });
      return { flagId };
    }),

    route('guild.modifyGuildName', z.tuple([z.string()]), (ctx, guildName) => {
      const guild = guildAllowing(ctx, GuildPowerEnum.ChangeGuildName);
      // Compared before the name is checked, so an unchanged name gets its own refusal whatever
      // the check would say.
      if (guildName === guild.name) refuse('SameName');
      guild.name = checkedGuildName(ctx, guildName);
      pushToGuild(ctx, guild, Wss_NotifyType.T8_GuildNameOrFlagUpdate, { guildName });
      return { guildName };
    }),

    route('guild.modifyNotice', z.tuple([z.string()]), (ctx, notice) => {
      // The left side is evaluated first, so a player without the power is refused before the text
      // is looked at.
      guildAllowing(ctx, GuildPowerEnum.ChangeGuildName).notice = checkedNotice(notice);
    }),

    route('guild.modifyApplyCodition', joinRules, (ctx, reviewType, leastLevel, leastProsperity) => {
      const guild = guildAllowing(ctx, GuildPowerEnum.ChangeJoinCondition);
      Object.assign(guild, { reviewType, leastLevel, leastProsperity });
    }),

    route('guild.guildRank', noArgs, (ctx) => {
      const rows = ranking(ctx);
      // The own guild is searched in the full ranking, so one beyond the list still gets its
      // score, with index 0. A player without a guild has no `myRank`.
      const ownId = peekGuild(ctx)?.id;
      return { list: rows.slice(0, RANKED_GUILDS), myRank: rows.find(({ targetId }) => targetId === ownId) };
    }),

    route('guild.guildRankInfos', z.tuple([z.array(z.int()).max(RANKED_GUILDS)]), (ctx, guildIds) => ({
      list: allGuilds(ctx)
        .filter(({ id }) => guildIds.includes(id))
        .map(({ id, name, flagId, home }) => ({
          guildId: id,
          guildName: name,
          flagId,
          ismy: id === peekGuild(ctx)?.id,
          isSetPassword: home.password !== '',
        })),
    })),
  ],
});
