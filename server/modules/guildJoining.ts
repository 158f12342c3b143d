/*
 * Brings players into guilds by search, application or founding. An application first has to clear
 * the player's own state and then the guild's conditions; after that the guild's review type
 * decides between admission at once and a place in its list of applicants. Those who may review
 * answer that list through dealWith. Applications are kept on the guild and not on the player, so
 * one player can wait at several guilds. Neighbours apply and answer through the same routes, set
 * going by delayed announcements and a habit.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ALL_APPLICANTS, ANY_GUILD, DealType, Guild_ReviewType, GuildPowerEnum } from '@/game/guild/guildApi';
import type { ErrorName } from '../ErrorCode';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { isWaitOver } from '../rules/calendar';
import { requireFeature } from '../rules/features';
import {
  admit,
  allGuilds,
  createGuild,
  freePlaces,
  type Guild,
  guildAllowing,
  guildById,
  guildRecord,
  hasPower,
  memberOf,
  peekGuild,
  presidentIdOf,
} from '../rules/guilds';
import { checkedGuildName, checkedNotice } from '../rules/guildTexts';
import { isNeighbour, later, someNeighbour } from '../rules/neighbours';
import { pushRedDot } from '../rules/redDots';
import { seedSampleGuilds } from '../rules/sampleGuilds';
import { settingText } from '../rules/settings';

declare module '../core/state' {
  interface Announcements {
    /** To a neighbour who is a president. */
    guildApplicationSeen: { applicantId: number };
    /** To a neighbour without a guild. */
    guildHeardOf: { guildId: number };
  }
}

const PAGE_SIZE = 50;
const MOST_APPLICANTS = 30;
const LONGEST_SEARCH = 100;
const ANSWER_SECONDS = 8;
/** After a founding, a neighbour applies at each of these. */
const FIRST_APPLICANTS_SECONDS = [15, 40, 90];
/** Neighbours leave this many places to real players, and never queue up beyond as many. */
const PLACES_LEFT_FREE = 2;

const pageArg = z.tuple([z.int().min(0)]);
const guildArg = z.tuple([z.int()]);

/**
 * Both applying and founding start here, so the waiting time before a player may join again holds
 * for either way.
 */
function requireFree(ctx: Context): void {
  requireFeature(ctx, Function_ID.Guild_1019);
  if (peekGuild(ctx)) refuse('AlreadyInGuild');
  if (!isWaitOver(ctx.player.membership.mayJoinAt, ctx.now)) refuse('JoinTooSoon');
}

/**
 * Returns the first obstacle and does not refuse, so that lists can use it as a test; undefined
 * means that the player may join. The order decides what is reported: a player of level 9 who
 * tries a full guild that asks for level 10 is told LevelTooLow.
 */
function obstacleTo(ctx: Context, guild: Guild): ErrorName | undefined {
  if (guild.reviewType === Guild_ReviewType.Reject) return 'GuildClosed';
  if (ctx.player.level < guild.leastLevel) return 'LevelTooLow';
  if (ctx.player.prosperity < guild.leastProsperity) return 'ProsperityTooLow';
  return freePlaces(ctx, guild) > 0 ? undefined : 'GuildFull';
}

/**
 * Guilds that review applicants are left out, so a player who asks for any guild never ends up
 * waiting in a list.
 */
function someOpenGuild(ctx: Context): Guild {
  const open = allGuilds(ctx).filter((guild) => guild.reviewType === Guild_ReviewType.Auto && !obstacleTo(ctx, guild));
  return open.length > 0 ? ctx.random.pick(open) : refuse('NoOpenGuild');
}

function apply(ctx: Context, guild: Guild): void {
  const obstacle = obstacleTo(ctx, guild);
  if (obstacle) refuse(obstacle);
  // Applying again to a guild that reviews is no error and adds no second entry.
  if (guild.reviewType === Guild_ReviewType.Auto) admit(ctx, guild);
  else if (!guild.applicants.includes(ctx.userId)) queueUp(ctx, guild);
}

function queueUp(ctx: Context, guild: Guild): void {
  // With 30 waiting, the next applicant is refused until a place in the list is free.
  if (guild.applicants.length >= MOST_APPLICANTS) refuse('TooManyApplicants');
  guild.applicants.push(ctx.userId);
  for (const member of guild.members) {
    if (hasPower(ctx, member, GuildPowerEnum.OpenApplyList)) pushRedDot(ctx.other(member.userId), 'guildApply');
  }
  const president = ctx.other(presidentIdOf(guild));
  // A president who is a neighbour gets the notice after 8 seconds and then approves through the
  // usual route.
  if (isNeighbour(president)) later(president, ANSWER_SECONDS, 'guildApplicationSeen', { applicantId: ctx.userId });
}

/** Of all applicants, those are admitted for whom there is room; the others go on waiting. */
function dealWith(ctx: Context, applicantId: number, dealType: DealType): void {
  const guild = guildAllowing(ctx, GuildPowerEnum.OpenApplyList);
  // A copy of the matching ids, in the order in which they applied. ALL_APPLICANTS matches the
  // whole list.
  const meant = guild.applicants.filter((userId) => applicantId === ALL_APPLICANTS || userId === applicantId);
  if (dealType === DealType.Refused) {
    guild.applicants = guild.applicants.filter((userId) => !meant.includes(userId));
    // Refusing somebody who is no longer on the list simply changes nothing, whereas approving
    // them ends in ApplicationGone.
    return;
  }
  const room = freePlaces(ctx, guild);
  if (meant.length === 0) refuse('ApplicationGone');
  if (room <= 0) refuse('GuildFull');
  // Earlier applicants go first: with 5 waiting and 2 places, the first two are admitted. The loop
  // runs over the copy, so it does not depend on what happens to guild.applicants meanwhile.
  for (const userId of meant.slice(0, room)) admit(ctx.other(userId), guild);
}

function found(ctx: Context, name: string, flagId: number, notice: string): void {
  requireFree(ctx);
  const guild = createGuild(ctx, {
    name: checkedGuildName(ctx, name),
    flagId: ctx.tables.row('guild_flag', flagId).id,
    notice: checkedNotice(notice),
  });
  ctx.items.take(settingText(ctx, Global_Const.GUILD_FOUND_COST));
  // A guildId of 0 stands for no guild, which is why a plain truth test will do.
  const guildless = ctx.random.shuffled(ctx.neighbourIds.filter((userId) => !ctx.peek(userId).membership.guildId));
  for (const [index, seconds] of FIRST_APPLICANTS_SECONDS.entries()) {
    // With fewer guildless neighbours than times, the remaining times pass without an applicant.
    const userId = guildless[index];
    if (userId) later(ctx.other(userId), seconds, 'guildHeardOf', { guildId: guild.id });
  }
}

function hasApplicantsToReview(ctx: Context): boolean {
  const guild = peekGuild(ctx);
  if (!guild || guild.applicants.length === 0) return false;
  return hasPower(ctx, memberOf(guild, ctx.userId), GuildPowerEnum.OpenApplyList);
}

/** The ways into a guild: finding one, applying and being answered, and founding one. */
export default defineModule({
  state: { membership: () => ({ guildId: 0, mayJoinAt: 0 }) },

  routes: [
    route('guild.guildList', pageArg, (ctx, page) => {
      // Guilds that this player could join come first. The sort is stable, so both groups keep
      // their order, and it comes before the slicing so that it holds across pages. Page 1 holds
      // the entries from 50 to 99.
      const guilds = allGuilds(ctx).sort((a, b) => Number(!obstacleTo(ctx, b)) - Number(!obstacleTo(ctx, a)));
      return { list: guilds.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE).map((guild) => guildRecord(ctx, guild)) };
    }),

    // The guild of that id comes first, ahead of any that has the digits in its name.
    route('guild.findGuild', z.tuple([z.string().max(LONGEST_SEARCH)]), (ctx, text) => {
      const wanted = text.trim().toLowerCase();
      const guilds = allGuilds(ctx);
      const byId = guilds.filter(({ id }) => String(id) === wanted);
      // Every name contains the empty string, so without the first test a blank search would list
      // all guilds.
      const byName = guilds.filter(({ name }) => wanted !== '' && name.toLowerCase().includes(wanted));
      // The set keeps the first place of a guild found both ways, so the match by id stays on top
      // and is not listed twice.
      return { list: [...new Set([...byId, ...byName])].slice(0, PAGE_SIZE).map((guild) => guildRecord(ctx, guild)) };
    }),

    route('guild.applyGuildList', noArgs, (ctx) => ({
      guildIds: allGuilds(ctx).flatMap(({ id, applicants }) => (applicants.includes(ctx.userId) ? id : [])),
      cdTime: Math.max(0, ctx.player.membership.mayJoinAt - ctx.now),
    })),

    route('guild.applyJoin', guildArg, (ctx, guildId) => {
      requireFree(ctx);
      // The caller learns from the reply which guild was picked.
      const guild = guildId === ANY_GUILD ? someOpenGuild(ctx) : guildById(ctx, guildId);
      apply(ctx, guild);
      return { guildId: guild.id };
    }),

    // No error when the application is gone: an applicant is not told of a refusal.
    route('guild.cancleApply', guildArg, (ctx, guildId) => {
      const guild = guildById(ctx, guildId);
      guild.applicants = guild.applicants.filter((userId) => userId !== ctx.userId);
    }),

    route('guild.applyList', pageArg, (ctx, page) => {
      const { applicants } = guildAllowing(ctx, GuildPowerEnum.OpenApplyList);
      // The whole list goes out as page 0, so any later page is empty.
      return { list: page === 0 ? applicants : [] };
    }),
    route('guild.dealAppy', z.tuple([z.int(), z.literal([DealType.Approved, DealType.Refused])]), dealWith),

    route('guild.found', z.tuple([z.string(), z.int(), z.string()]), found),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ guildApply: Number(hasApplicantsToReview(ctx)) }) },

  on: {
    neighboursSeeded: seedSampleGuilds,
    // Here ctx is the president, whose own power is what the route checks.
    guildApplicationSeen: (ctx, { applicantId }) => void ctx.call('guild.dealAppy', applicantId, DealType.Approved),
    guildHeardOf: (ctx, { guildId }) => void ctx.call('guild.applyJoin', guildId),
  },

  habits: {
    applyToGuild: {
      everySeconds: 240,
      act(ctx) {
        const guild = peekGuild(ctx);
        // Acts for presidents alone, so a guild gets one round per interval and not one per
        // member. Two applicants already waiting are enough to stop it.
        if (!guild || presidentIdOf(guild) !== ctx.userId || guild.applicants.length >= PLACES_LEFT_FREE) return;
        // Those waiting are counted as if they were in. With 5 places and 1 waiting, 4 remain and
        // another may apply; with 3 places and 1 waiting, 2 remain and nobody does.
        if (freePlaces(ctx, guild) - guild.applicants.length <= PLACES_LEFT_FREE) return;
        someNeighbour(ctx, ({ membership }) => !membership.guildId).call('guild.applyJoin', guild.id);
      },
    },
  },
});
