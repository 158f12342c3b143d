import { formTeam } from '@server/rules/teams';
import { TeamAnswer } from '@/game/activity/teams/teamsApi';
import type { Arrangement } from '../Hands';

/** One team with a neighbour for each of these scores, which are the player's own shares. */
export function withTeams(...scores: readonly number[]): Arrangement {
  return (_player, ctx) => {
    for (const [index, partnerId] of ctx.neighbourIds.slice(0, scores.length).entries()) {
      formTeam(ctx, partnerId).score = scores[index] ?? 0;
    }
  };
}

/** The last neighbours have invited the player. */
export function withTeamApplicants(count: number): Arrangement {
  return (_player, ctx) => {
    for (const userId of ctx.neighbourIds.slice(-count))
      ctx.other(userId).call('TeamUp.invite', ctx.userId, TeamAnswer.Yes);
  };
}

/** A gift waits to be picked for the first team's partner. */
export const withGiftToPick: Arrangement = ({ teamUp }) => {
  teamUp.teams[0]?.gifts.push(2);
};
