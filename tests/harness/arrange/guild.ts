import type { Context } from '@server/kit';
import { admit, allGuilds, createGuild, type Guild, guildOf, memberOf, presidentIdOf } from '@server/rules/guilds';
import { SAMPLE_GUILDS } from '@server/rules/sampleGuilds';
import { GuildJobTitle } from '@/game/guild/guildApi';
import type { Arrangement } from '../Hands';

export type SampleGuildKind = keyof typeof SAMPLE_GUILDS;

export function sampleGuild(ctx: Context, kind: SampleGuildKind = 'automatic'): Guild {
  const guild = allGuilds(ctx).find(({ name }) => name === SAMPLE_GUILDS[kind].name);
  if (!guild) throw new Error(`The ${kind} guild is gone`);
  return guild;
}

/** A member of a guild of neighbours, by default the one of level 3 and 7 members. As its president they take over. */
export function inGuild(post = GuildJobTitle.Member, kind?: SampleGuildKind): Arrangement {
  return (_player, ctx) => {
    const guild = sampleGuild(ctx, kind);
    const president = memberOf(guild, presidentIdOf(guild));
    admit(ctx, guild, post);
    if (post === GuildJobTitle.Chairman) president.post = GuildJobTitle.Member;
  };
}

/** The president and only member of a new guild. */
export function withOwnGuild(name = '繁花商会'): Arrangement {
  return (_player, ctx) => void createGuild(ctx, { name, flagId: 1, notice: '欢迎加入我的商会' });
}

/** A member of another player's guild. */
export function inGuildOf(userId: number, post?: GuildJobTitle): Arrangement {
  return (_player, ctx) => admit(ctx, guildOf(ctx.other(userId)), post);
}

/** So many neighbours wait for an answer from the player's guild. */
export function withApplicants(count: number): Arrangement {
  return (_player, ctx) => {
    guildOf(ctx).applicants = ctx.neighbourIds.filter((id) => !ctx.peek(id).membership.guildId).slice(0, count);
  };
}
