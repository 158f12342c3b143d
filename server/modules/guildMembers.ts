/*
 * Lists a guild's members, appoints them to posts, and handles the ways out: quitting, being
 * kicked and disbanding. Posts are numbers in which a lower one ranks higher, and both the sort
 * order and the checks on authority rest on that. Deeds of an officer first get the guild through
 * `guildAllowing`, which names the power needed, and those aimed at one member then pass through
 * `subordinate`. Changes are stored before the guild is told of them.
 */
import { z } from 'zod';
import { SystemLine } from '@/game/chat/chatApi';
import { GuildJobTitle, GuildPowerEnum, type MemberRecord } from '@/game/guild/guildApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, cellNumbers, defineModule, noArgs, refuse, route } from '../kit';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { postGuildLine } from '../rules/chat';
import {
  discharge,
  type Guild,
  type GuildMember,
  guildAllowing,
  guildById,
  guildOf,
  memberIds,
  memberOf,
  membersOf,
  presidentIdOf,
  pushToGuild,
  weeksContribution,
} from '../rules/guilds';
import { lastSeen, playerRecord, userRecord } from '../rules/profiles';
import { setting } from '../rules/settings';

const { Chairman, ViceChairman, Elite, Member } = GuildJobTitle;

/**
 * Keyed by the post being given, not by the one the member holds now.
 */
const POWER_TO_APPOINT: Readonly<Record<number, GuildPowerEnum>> = {
  [Chairman]: GuildPowerEnum.TransferChair,
  [ViceChairman]: GuildPowerEnum.SetViceChair,
  [Elite]: GuildPowerEnum.SetElite,
  [Member]: GuildPowerEnum.SetMember,
};
const LONGEST_ABSENCE = 3 * SECONDS_PER_DAY;

const rejoinWait = (ctx: Context) => setting(ctx, 'guild_rejoin_wait');

function memberRecord(ctx: Context, member: GuildMember): MemberRecord {
  const them = ctx.other(member.userId);
  const { otherProfileInfo = {}, VIPLevel = 0 } = playerRecord(them);
  return {
    userInfo: userRecord(them),
    otherProfileInfo,
    VIPLevel,
    powerId: member.post,
    contributionCnt: member.contribution,
    sevenDaysContributionCnt: weeksContribution(ctx, member),
    online: them.isOnline,
  };
}

/** An officer manages only those of a lower post. */
function subordinate(ctx: Context, guild: Guild, userId: number): GuildMember {
  const member = memberOf(guild, userId);
  // Strictly lower, so officers cannot manage an equal, nor themselves.
  return member.post > memberOf(guild, ctx.userId).post ? member : refuse('NoGuildPower');
}

function isPostFull({ tables }: Context, guild: Guild, post: GuildJobTitle): boolean {
  // These two have no quota here: the president is swapped, not added, and plain membership is not
  // limited by post.
  if (post === Chairman || post === Member) return false;
  // The cell holds pairs of post and quota. A post missing from it gets a quota of 0 and therefore
  // counts as full.
  const [, most = 0] =
    cellNumbers(tables.row('guild_lv', guild.level).jobtitle_number).find(([id]) => id === post) ?? [];
  return guild.members.filter((member) => member.post === post).length >= most;
}

function isAway(ctx: Context): boolean {
  // Being online settles it; otherwise exactly three days is still allowed and one second more is
  // not.
  return !ctx.isOnline && ctx.now - lastSeen(ctx) > LONGEST_ABSENCE;
}

function appoint(ctx: Context, userId: number, post: GuildJobTitle): void {
  const guild = guildAllowing(ctx, POWER_TO_APPOINT[post] ?? refuse('BadArguments', `post ${post}`));
  const member = subordinate(ctx, guild, userId);
  if (member.post === post) refuse('NotAllowed', 'they hold this post');
  if (isPostFull(ctx, guild, post)) refuse('PostFull');
  // Absence blocks a promotion only; someone away can still be demoted.
  if (post < member.post && isAway(ctx.other(userId))) refuse('MemberAway');
  // The old president is named first: a client redraws when it hears of the new one.
  const changed = post === Chairman ? [memberOf(guild, ctx.userId), member] : [member];
  // On a transfer the old president falls to plain `Member`. Both posts are set before the first
  // push, so no client hears of a half-made change.
  for (const each of changed) each.post = each === member ? post : Member;
  for (const each of changed) {
    pushToGuild(ctx, guild, Wss_NotifyType.T9_GuildInfoUpdate, { userId: each.userId, powerId: each.post });
  }
  postGuildLine(ctx, guild, SystemLine.Appointed, ctx.peek(userId).profile.name, post);
}

/** Of their own will or not. */
function leave(ctx: Context, guild: Guild): void {
  // The guild is passed in, so the line can still be posted to it once the player is out.
  discharge(ctx, guild, rejoinWait(ctx));
  postGuildLine(ctx, guild, SystemLine.Left, ctx.player.profile.name);
}

/** Only the president has to wait afterwards: the others did not choose to leave. */
function disband(ctx: Context): void {
  const guild = guildAllowing(ctx, GuildPowerEnum.DisbandedGuild);
  // Members are discharged while the guild's record still exists; deletion and the announcement
  // follow.
  for (const member of membersOf(ctx, guild)) discharge(member, guild, member === ctx ? rejoinWait(ctx) : 0);
  ctx.records('guild').delete(guild.id);
  ctx.announce('guildDisbanded', { guildId: guild.id });
}

/** A guild's members, their posts, and the ways out. */
export default defineModule({
  routes: [
    route('guild.memberList', z.tuple([z.int().min(0)]), (ctx, page) => {
      // Copied first, because `sort` would reorder the guild's stored members. Within a post, the
      // larger contribution comes first.
      const byStanding = [...guildOf(ctx).members].sort((a, b) => a.post - b.post || b.contribution - a.contribution);
      // Page 0 carries the whole list, so later pages are empty.
      return { members: page === 0 ? byStanding.map((member) => memberRecord(ctx, member)) : [] };
    }),
    route('guild.memberListUid', z.tuple([z.int()]), (ctx, id) => ({ listUid: memberIds(guildById(ctx, id)) })),

    route('guild.modifyPower', z.tuple([z.int(), z.enum(GuildJobTitle)]), appoint),

    route('guild.kickOut', z.tuple([z.int()]), (ctx, userId) => {
      const guild = guildAllowing(ctx, GuildPowerEnum.KickOut);
      leave(ctx.other(subordinate(ctx, guild, userId).userId), guild);
    }),

    route('guild.quit', noArgs, (ctx) => {
      const guild = guildOf(ctx);
      // A president has to hand over the post or disband, or the guild would be left without one.
      if (presidentIdOf(guild) === ctx.userId) refuse('PresidentMustStay');
      leave(ctx, guild);
    }),

    route('guild.dismiss', noArgs, disband),
  ],

  on: { guildJoined: (ctx) => postGuildLine(ctx, guildOf(ctx), SystemLine.Joined, ctx.player.profile.name) },
});
