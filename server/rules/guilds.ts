import { Guild_ReviewType, GuildJobTitle, type GuildPowerEnum, type GuildRecord } from '@/game/guild/guildApi';
import type { NotifyMap, NotifyType } from '@/net/ApiMap';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, type ItemList, itemAmounts, refuse } from '../kit';
import { DAYS_PER_WEEK, dayNumber } from './calendar';
import { layoutOfSetting } from './layouts';
import { settingText } from './settings';

export interface GuildMember {
  readonly userId: number;
  readonly joinedAt: number;
  post: GuildJobTitle;
  contribution: number;
  /** The contribution of each of the last days, by day number. */
  recent: Record<number, number>;
}

export interface Guild {
  readonly id: number;
  name: string;
  flagId: number;
  notice: string;
  level: number;
  /** Gathered within the present level. */
  exp: number;
  gold: number;
  giftScore: number;
  reviewType: Guild_ReviewType;
  leastLevel: number;
  leastProsperity: number;
  /** In the order of their joining. */
  members: GuildMember[];
  /** The user ids of those who wait for an answer. */
  applicants: number[];
  home: {
    layout: string;
    /** The decorations that the guild owns, by item id. */
    items: Record<number, number>;
    /** Empty for an open home. It is kept readable, because the president's screen shows it. */
    password: string;
    /** The outsiders who have given the present password. */
    guests: number[];
  };
}

declare module '../core/state' {
  interface Records {
    guild: Guild;
  }
  interface PlayerState {
    /** `guildId` is 0 without a guild. */
    membership: { guildId: number; mayJoinAt: number };
  }
  interface Announcements {
    /** The player has become a member; a founder hears it too. */
    guildJoined: { guildId: number };
    /** The player is a member no longer. The guild's record is still there. */
    guildLeft: { guildId: number };
    /** To the last president, when all have left and the record is gone: drop what is kept under its id. */
    guildDisbanded: { guildId: number };
    /** To the member whose deed raised the level. */
    guildLevelReached: { guildId: number; level: number };
  }
}

const GUILD_ID_BASE = 10_000;

// Finding a guild

/** Refuses when there is none. Players whose accounts are lost drop out of it here. */
export function guildById(ctx: Context, guildId: number): Guild {
  const guild = ctx.records('guild').find(guildId) ?? refuse('NoSuchGuild', String(guildId));
  guild.members = guild.members.filter(({ userId }) => ctx.exists(userId));
  guild.applicants = guild.applicants.filter((userId) => ctx.exists(userId));
  const [eldest] = guild.members;
  if (eldest && presidentIdOf(guild) === 0) eldest.post = GuildJobTitle.Chairman;
  return guild;
}

/** The oldest first. */
export function allGuilds(ctx: Context): Guild[] {
  const guildIds = ctx.records('guild').keys();
  return guildIds.map((guildId) => guildById(ctx, Number(guildId)));
}

/** The player's guild for reading only, at the cost of no copy. */
export function peekGuild(ctx: Context): Readonly<Guild> | undefined {
  const { guildId } = ctx.player.membership;
  return guildId > 0 ? ctx.records('guild').peek(guildId) : undefined;
}

export function findGuild(ctx: Context): Guild | undefined {
  return peekGuild(ctx) && guildOf(ctx);
}

/** The player's guild. Refuses when they are in none. */
export function guildOf(ctx: Context): Guild {
  return guildById(ctx, peekGuild(ctx)?.id ?? refuse('NotInGuild'));
}

/** The player's guild, if their post has this permission. */
export function guildAllowing(ctx: Context, power: GuildPowerEnum): Guild {
  const guild = guildOf(ctx);
  return hasPower(ctx, memberOf(guild, ctx.userId), power) ? guild : refuse('NoGuildPower');
}

// Members

export function memberOf(guild: Readonly<Guild>, userId: number): GuildMember {
  return guild.members.find((member) => member.userId === userId) ?? refuse('NotAMember', String(userId));
}

export function memberIds(guild: Readonly<Guild>): number[] {
  return guild.members.map(({ userId }) => userId);
}

/** The members' own `ctx`. */
export function membersOf(ctx: Context, guild: Readonly<Guild>): Context[] {
  return memberIds(guild).map((userId) => ctx.other(userId));
}

export function presidentIdOf(guild: Readonly<Guild>): number {
  return guild.members.find(({ post }) => post === GuildJobTitle.Chairman)?.userId ?? 0;
}

export function hasPower({ tables }: Context, { post }: GuildMember, power: GuildPowerEnum): boolean {
  return (tables.row('guild_member_power', post).power & power) > 0;
}

export function freePlaces({ tables }: Context, guild: Readonly<Guild>): number {
  return tables.row('guild_lv', guild.level).members - guild.members.length;
}

/** To every member, the player included. */
export function pushToGuild<T extends NotifyType>(ctx: Context, guild: Guild, type: T, data: NotifyMap[T]): void {
  for (const member of membersOf(ctx, guild)) member.push(type, data);
}

/** Makes a guild with the player as its president. It checks and charges nothing. */
export function createGuild(ctx: Context, fields: Pick<Guild, 'name' | 'flagId' | 'notice'> & Partial<Guild>): Guild {
  const guilds = ctx.records('guild');
  const id = guilds.nextId(GUILD_ID_BASE);
  const guild = guilds.put(id, {
    id,
    level: 1,
    exp: 0,
    gold: 0,
    giftScore: 0,
    reviewType: Guild_ReviewType.Approve,
    leastLevel: 1,
    leastProsperity: 0,
    members: [],
    applicants: [],
    home: { layout: layoutOfSetting(ctx, 'guild_starting_layout'), items: {}, password: '', guests: [] },
    ...fields,
  });
  addGuildItems(guild, settingText(ctx, 'guild_starting_decorations'));
  admit(ctx, guild, GuildJobTitle.Chairman);
  return guild;
}

/** Makes the player a member, and withdraws their other applications. It checks nothing. */
export function admit(ctx: Context, guild: Guild, post = GuildJobTitle.Member): void {
  const { userId, now } = ctx;
  for (const asked of allGuilds(ctx)) asked.applicants = asked.applicants.filter((id) => id !== userId);
  guild.members.push({ userId, joinedAt: now, post, contribution: 0, recent: {} });
  ctx.player.membership.guildId = guild.id;
  ctx.push(Wss_NotifyType.T5_JoinGuild, { guildId: guild.id });
  ctx.announce('guildJoined', { guildId: guild.id });
}

/** Takes the player out of the guild. It checks nothing. */
export function discharge(ctx: Context, guild: Guild, waitSeconds: number): void {
  guild.members = guild.members.filter(({ userId }) => userId !== ctx.userId);
  ctx.player.membership = { guildId: 0, mayJoinAt: ctx.now + waitSeconds };
  ctx.push(Wss_NotifyType.T6_QuitGuild, {});
  ctx.announce('guildLeft', { guildId: guild.id });
}

// What a guild gains and spends

/** Raises the level as far as the experience goes. At the last level the bar fills and stays full. */
export function addGuildExp(ctx: Context, guild: Guild, amount: number): void {
  const needed = () => ctx.tables.row('guild_lv', guild.level).exp;
  guild.exp += amount;
  while (guild.exp >= needed() && ctx.tables.find('guild_lv', guild.level + 1)) {
    guild.exp -= needed();
    ctx.announce('guildLevelReached', { guildId: guild.id, level: ++guild.level });
  }
  guild.exp = Math.min(guild.exp, needed());
}

export function addGuildFunds(guild: Guild, amount: number): void {
  guild.gold += amount;
}

/** Refuses when the guild is short. */
export function spendGuildFunds(guild: Guild, amount: number): void {
  if (guild.gold < amount) refuse('NotEnoughGuildFunds');
  guild.gold -= amount;
}

/** Decorations for the guild's home. */
export function addGuildItems({ home }: Guild, list: ItemList, multiplier = 1): void {
  for (const { itemId, count } of itemAmounts(list))
    home.items[itemId] = (home.items[itemId] ?? 0) + count * multiplier;
}

/** Credits the player in the member list. */
export function addContribution(ctx: Context, guild: Guild, amount: number): void {
  const member = memberOf(guild, ctx.userId);
  const today = dayNumber(ctx.now);
  member.contribution += amount;
  member.recent = { ...Object.fromEntries(lastWeek(ctx, member)), [today]: (member.recent[today] ?? 0) + amount };
}

export function weeksContribution(ctx: Context, member: GuildMember): number {
  return lastWeek(ctx, member).reduce((sum, [, amount]) => sum + amount, 0);
}

function lastWeek({ now }: Context, { recent }: GuildMember): [day: string, amount: number][] {
  return Object.entries(recent).filter(([day]) => Number(day) > dayNumber(now) - DAYS_PER_WEEK);
}

// On the wire

/** The sum of the members' own. */
export function guildProsperity(ctx: Context, guild: Readonly<Guild>): number {
  return guild.members.reduce((sum, { userId }) => sum + ctx.peek(userId).prosperity, 0);
}

/** What anybody may see of a guild. The client takes the `exp` of the level before off again. */
export function guildRecord(ctx: Context, guild: Readonly<Guild>): GuildRecord {
  return {
    guildId: guild.id,
    guildName: guild.name,
    flagId: guild.flagId,
    level: guild.level,
    exp: (ctx.tables.find('guild_lv', guild.level - 1)?.exp ?? 0) + guild.exp,
    gold: guild.gold,
    giftScore: guild.giftScore,
    presidentId: presidentIdOf(guild),
    memberCnt: guild.members.length,
    memberLimitLevel: guild.leastLevel,
    memberLimitFighting: guild.leastProsperity,
    notice: guild.notice,
    isSetPassword: guild.home.password !== '',
    reviewType: guild.reviewType,
    fighting: guildProsperity(ctx, guild),
  };
}
