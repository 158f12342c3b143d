/*
 * Brings partners together and tells what their houses have earned. An invitation is stored with
 * the invited player, as the inviter's id in `applicants`, and becomes a team once accepted. That
 * list may go stale, so it is read through the function `applicants`, which leaves out those who
 * could not join at the moment. House rewards are claimed as milestones under a key per slot, for
 * which this module supplies the progress. A new period replaces the whole state.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import {
  buildRewardsKey,
  type Candidate,
  JoinStatus,
  type NewTeam,
  TEAM_LIMIT,
  TeamAnswer,
} from '@/game/activity/teams/teamsApi';
import { type Context, defineModule, noArgs, type PlayerState, refuse, route } from '../kit';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { areFriends, hasBlocked, recordOfOther } from '../rules/friends';
import { memberIds, peekGuild } from '../rules/guilds';
import { resetMilestones } from '../rules/milestones';
import { isNeighbour } from '../rules/neighbours';
import { pushRedDot } from '../rules/redDots';
import { settingText } from '../rules/settings';
import {
  buildTargets,
  claimedTargets,
  dropApplicant,
  findTeam,
  formTeam,
  hasFreeSlot,
  isTeamDone,
  partnerScore,
  requireTeamsRunning,
  TEAMS,
  teamScore,
  turntableRecord,
} from '../rules/teams';

/**
 * Slots count from 1, the array index from 0.
 */
const SLOT_KEYS = Array.from({ length: TEAM_LIMIT }, (_, index) => buildRewardsKey(index + 1));
const answer = z.enum(TeamAnswer);

/**
 * A function, so that each player gets arrays of their own and not shared ones.
 */
const noTeams = (): PlayerState['teamUp'] => ({ teams: [], applicants: [], hasSuperReward: false, hasVisited: false });

function guildMates(ctx: Context): number[] {
  const guild = peekGuild(ctx);
  return guild ? memberIds(guild).filter((userId) => userId !== ctx.userId && ctx.exists(userId)) : [];
}

/** Whether the other could join the player, if the player has a slot. */
function couldJoin(ctx: Context, other: Context): boolean {
  // A block by either side is enough to keep them apart.
  const isBlocked = hasBlocked(ctx, other.userId) || hasBlocked(other, ctx.userId);
  return !isBlocked && !findTeam(ctx, other.userId) && isFeatureOpen(other, TEAMS) && hasFreeSlot(other);
}

function candidate(ctx: Context, friendId: number): Candidate {
  const other = ctx.other(friendId);
  // Comes before the look at the invitation, so one that still stands shows as `NotInvitable` once
  // either side is full.
  if (!hasFreeSlot(ctx) || !couldJoin(ctx, other)) return { friendId, status: JoinStatus.NotInvitable };
  const isInvited = other.player.teamUp.applicants.includes(ctx.userId);
  return { friendId, status: isInvited ? JoinStatus.Invited : JoinStatus.Invitable };
}

function applicants(ctx: Context): number[] {
  return ctx.player.teamUp.applicants.filter((userId) => ctx.exists(userId) && couldJoin(ctx, ctx.other(userId)));
}

function invite(ctx: Context, userId: number): void {
  const other = ctx.other(userId);
  // The neighbours know everybody, so that a player without friends finds partners too.
  const isKnown = isNeighbour(ctx) || areFriends(ctx, userId) || guildMates(ctx).includes(userId);
  // Checked apart from `candidate`, which would turn full teams into the vaguer `CannotInvite`.
  if (!hasFreeSlot(ctx)) refuse('TeamsFull');
  // Requiring `Invitable` also keeps a second invitation from adding the same id twice.
  if (!isKnown || candidate(ctx, userId).status !== JoinStatus.Invitable) refuse('CannotInvite');
  other.player.teamUp.applicants.push(ctx.userId);
  pushRedDot(other, 'teamUp');
  // If the invited player is a neighbour, this leads to the answer a few seconds later.
  other.announce('teamInvited', { inviterId: ctx.userId });
}

function accept(ctx: Context, userId: number): NewTeam {
  // The filtered list is used, so an invitation from someone who has since filled up or been
  // blocked is refused like one that never existed.
  if (!applicants(ctx).includes(userId)) refuse('NoSuchInvitation');
  const team = formTeam(ctx, userId);
  pushRedDot(ctx.other(userId), 'teamUp');
  return { newTeam: { teamId: team.slot, ...turntableRecord(ctx, team) }, friendInfo: recordOfOther(ctx, userId) };
}

function canClaimSuperReward(ctx: Context): boolean {
  const { teams, hasSuperReward } = ctx.player.teamUp;
  // `every` is true for an empty list, so without the check for a free slot a player with no team
  // could claim.
  return !hasSuperReward && !hasFreeSlot(ctx) && teams.every((team) => isTeamDone(ctx, team));
}

function hasWorkWaiting(ctx: Context): boolean {
  const hasBuildReward = ctx.player.teamUp.teams.some((team) => {
    const reached = buildTargets(ctx, team).filter((target) => target <= teamScore(ctx, team));
    // Compares counts only: with three targets reached and two claimed, one reward is waiting.
    return reached.length > claimedTargets(ctx, team).length;
  });
  return hasBuildReward || canClaimSuperReward(ctx) || (hasFreeSlot(ctx) && applicants(ctx).length > 0);
}

/** Team building: finding partners, and the rewards of the houses. The wheel is in `teamTurntable`. */
export default defineModule({
  state: { teamUp: noTeams },

  routes: [
    route('teamUp.teamInfo', noArgs, (ctx) => {
      const { teamUp } = ctx.player;
      requireFeature(ctx, TEAMS);
      // Once per period, because `noTeams` clears the flag. Neighbours take it as the cue to send
      // the first applications.
      if (!teamUp.hasVisited) ctx.announce('teamsVisited');
      teamUp.hasVisited = true;
      const teamUpList = teamUp.teams.map((team) => ({
        teamId: team.slot,
        friendId: team.partnerId,
        hasReward: claimedTargets(ctx, team),
        score: team.score,
        friendScore: partnerScore(ctx, team),
      }));
      return { teamUpList, bigGift: Number(teamUp.hasSuperReward) };
    }),
    route('TeamUp.friendList', noArgs, (ctx) => ({
      friendList: ctx.player.friends.map((userId) => candidate(ctx, userId)),
      guildFriendList: guildMates(ctx).map((userId) => candidate(ctx, userId)),
    })),
    route('teamUp.applyList', noArgs, (ctx) => ({ appliedList: applicants(ctx) })),
    route('TeamUp.invite', z.tuple([z.int(), answer]), (ctx, userId, state) => {
      requireTeamsRunning(ctx);
      if (state === TeamAnswer.Yes) return invite(ctx, userId);
      // `No` from the inviter withdraws the invitation, which has to be removed from the other
      // player's list.
      const other = ctx.other(userId);
      if (!other.player.teamUp.applicants.includes(ctx.userId)) refuse('NoSuchInvitation');
      return dropApplicant(other, ctx.userId);
    }),
    route('TeamUp.applyHandle', z.tuple([z.int(), answer]), (ctx, userId, state) => {
      requireTeamsRunning(ctx);
      if (state === TeamAnswer.Yes) return accept(ctx, userId);
      // Also one that was withdrawn meanwhile, so that its row can be cleared away.
      return dropApplicant(ctx, userId);
    }),
    route('TeamUp.applyHandleAll', z.tuple([answer]), (ctx, state) => {
      const { teamUp } = ctx.player;
      requireTeamsRunning(ctx);
      // With one team out of four there is room for 3. For a `No` it is 0, so the slice is empty
      // and nobody is accepted.
      const room = state === TeamAnswer.Yes ? TEAM_LIMIT - teamUp.teams.length : 0;
      const newTeams = applicants(ctx)
        .slice(0, room)
        .map((userId) => accept(ctx, userId));
      // Clears the list after either answer, including applicants who did not fit.
      teamUp.applicants = [];
      return { newTeams };
    }),
    route('teamUp.bigReward', noArgs, (ctx) => {
      const { teamUp } = ctx.player;
      if (!canClaimSuperReward(ctx)) refuse(teamUp.hasSuperReward ? 'AlreadyClaimed' : 'NotFinished');
      teamUp.hasSuperReward = true;
      ctx.items.give(settingText(ctx, Global_Const.MultipleTeam_SuperReward));
    }),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ teamUp: Number(hasWorkWaiting(ctx)) }) },

  on: {
    // The question is answered by writing into it. Keys that belong to none of the player's teams
    // are left for others to answer.
    milestoneProgressAsked(ctx, question) {
      const team = ctx.player.teamUp.teams.find(({ slot }) => buildRewardsKey(slot) === question.functionId);
      if (team) question.progress = teamScore(ctx, team);
    },
    periodBegan(ctx, { unlockId }) {
      if (unlockId !== TEAMS) return;
      ctx.player.teamUp = noTeams();
      // The keys go by slot and not by partner, so without this the next team in a slot would
      // inherit the claims of the last.
      for (const key of SLOT_KEYS) resetMilestones(ctx, key);
    },
  },
});
