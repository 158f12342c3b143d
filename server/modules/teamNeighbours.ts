/*
 * Lets the neighbours act as building partners by calling the same routes as a player, so that the
 * rules for invitations and spins hold for them too. Two habits start things unasked: applying to
 * a player, and spinning for one. The rest is reaction: an event such as `teamInvited` or
 * `partnerSpun` arrives in the neighbour's context, `later` puts off a second event by some
 * seconds, and that one calls the route.
 */
import { Global_Const } from '@/core/Global_Const';
import { TEAM_LIMIT, TeamAnswer } from '@/game/activity/teams/teamsApi';
import { type Context, defineModule, refuse } from '../kit';
import { hasBlocked } from '../rules/friends';
import { isNeighbour, later, someNeighbour } from '../rules/neighbours';
import { settingText } from '../rules/settings';
import {
  buildTargets,
  findTeam,
  hasFreeSlot,
  requireTeamsRunning,
  type Team,
  teamScore,
  teamWith,
} from '../rules/teams';

declare module '../core/state' {
  // Each is announced in the neighbour's own context, so the id it carries is that of the player
  // on the other side.
  interface Announcements {
    /** A neighbour gets round to inviting a player, to answering one, and to their own turn at the wheel. */
    teamWanted: { userId: number };
    teamInvitationRead: { inviterId: number };
    teamTurnTaken: { partnerId: number; ratio: number };
  }
}

const ANSWER_SECONDS = 3;
/** Longer than the player's wheel turns. */
const TURN_SECONDS = 8;
/**
 * Teams and waiting applicants both count towards this number.
 */
const FIRST_APPLICANTS = 2;
const IDLE_RATIO = 1;

/**
 * A house is under construction until its score reaches the highest target, whether or not the
 * rewards below it were claimed.
 */
const isBuilding = (ctx: Context, team: Team) => teamScore(ctx, team) < Math.max(...buildTargets(ctx, team));

/**
 * Applications count against the limit like teams do, so neighbours never ask for more places than
 * are left: two teams and two applicants fill a limit of four.
 */
function applyToBuild(ctx: Context): void {
  const { teams, applicants } = ctx.player.teamUp;
  requireTeamsRunning(ctx);
  if (teams.length + applicants.length >= TEAM_LIMIT) refuse('TeamsFull');
  const isNew = (userId: number) => !applicants.includes(userId) && !findTeam(ctx, userId) && !hasBlocked(ctx, userId);
  someNeighbour(ctx, ({ account }) => isNew(account.userId)).call('TeamUp.invite', ctx.userId, TeamAnswer.Yes);
}

/** A neighbour always has the bricks for a spin, and passes on any gift at once. */
function takeTurn(neighbour: Context, partnerId: number, ratio: number): void {
  // This is the neighbour's own record of the team, with its own free spin and gifts, not the
  // player's.
  const team = teamWith(neighbour, partnerId);
  if (!isBuilding(neighbour, team)) refuse('HouseFinished');
  if (team.freeRatio === 0) neighbour.items.give(settingText(neighbour, Global_Const.MultipleTeam_Cost), ratio);
  // A waiting free spin must be played at its own multiplier, because `spin` refuses any other. A
  // `freeRatio` of 0 means there is none, and the given ratio applies.
  const { friendDord } = neighbour.call('teamUp.rotateTurntable', partnerId, team.freeRatio || ratio);
  if (friendDord.length === 0) return;
  neighbour.call('teamUp.friendDordSelect', partnerId, neighbour.random.int(0, friendDord.length - 1));
}

function helpToBuild(ctx: Context): void {
  const sites = ctx.player.teamUp.teams.filter(
    (team) => ctx.peek(team.partnerId).account.isSample && isBuilding(ctx, team),
  );
  // `pick` below needs at least one site to choose from.
  if (sites.length === 0) refuse('NotTeammates');
  takeTurn(ctx.other(ctx.random.pick(sites).partnerId), ctx.userId, IDLE_RATIO);
}

/** The made-up players as partners: they invite, accept, and match each of the player's spins. */
export default defineModule({
  habits: {
    applyToBuild: { everySeconds: 60, act: applyToBuild },
    helpToBuild: { everySeconds: 90, act: helpToBuild },
  },

  on: {
    teamsVisited(ctx) {
      const { teams, applicants } = ctx.player.teamUp;
      // With three teams the difference is -1. Without the floor at 0, `slice(0, -1)` would take
      // nearly every neighbour instead of none.
      const wanted = Math.max(0, FIRST_APPLICANTS - teams.length - applicants.length);
      for (const userId of ctx.random.shuffled(ctx.neighbourIds).slice(0, wanted)) {
        later(ctx.other(userId), 0, 'teamWanted', { userId: ctx.userId });
      }
    },
    teamWanted: (ctx, { userId }) => ctx.call('TeamUp.invite', userId, TeamAnswer.Yes),
    // Real players hear this event too, but they answer for themselves.
    teamInvited(ctx, details) {
      if (isNeighbour(ctx)) later(ctx, ANSWER_SECONDS, 'teamInvitationRead', details);
    },
    teamInvitationRead(ctx, { inviterId }) {
      // Looked at only now, since either side may have filled up while the answer was pending. A
      // `No` also removes the application, which would otherwise stay in the list.
      const fits = hasFreeSlot(ctx) && hasFreeSlot(ctx.other(inviterId));
      ctx.call('TeamUp.applyHandle', inviterId, fits ? TeamAnswer.Yes : TeamAnswer.No);
    },
    // The neighbour's answering spin announces `partnerSpun` to the player in turn. This check
    // ends the exchange there.
    partnerSpun(ctx, details) {
      if (isNeighbour(ctx)) later(ctx, TURN_SECONDS, 'teamTurnTaken', details);
    },
    teamTurnTaken: (ctx, { partnerId, ratio }) => takeTurn(ctx, partnerId, ratio),
  },
});
