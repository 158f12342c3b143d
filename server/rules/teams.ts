import { Function_ID } from '@/core/unlock/Function_ID';
import { buildRewardsKey, HIDDEN_GIFT, TEAM_LIMIT, type TurntableRecord } from '@/game/activity/teams/teamsApi';
import { type Context, type ItemAmount, itemAmounts, refuse } from '../kit';
import { requireFeature } from './features';
import { claimedBoxes } from './milestones';
import { requireRunning } from './schedule';
import { settingText } from './settings';

/** One player's half of a team. The partner keeps the other half, perhaps in another slot. */
export interface Team {
  readonly slot: number;
  readonly partnerId: number;
  score: number;
  /** The multiplier of the free spin that waits; 0 for none. */
  freeRatio: number;
  /** The multipliers of the gifts that are yet to be picked, the oldest first. */
  gifts: number[];
}

declare module '../core/state' {
  interface PlayerState {
    /** All of it starts afresh with each period. */
    teamUp: {
      teams: Team[];
      /** Those who have invited the player, the earliest first. */
      applicants: number[];
      hasSuperReward: boolean;
      hasVisited: boolean;
    };
  }
  interface Announcements {
    /** The player looks at the teams for the first time in this period. */
    teamsVisited: void;
    teamInvited: { inviterId: number };
    /** The player's partner has spun the wheel. */
    partnerSpun: { partnerId: number; ratio: number };
  }
}

export const TEAMS = Function_ID.MultipleTeam_2102;

export function requireTeamsRunning(ctx: Context): void {
  requireFeature(ctx, TEAMS);
  requireRunning(ctx, TEAMS);
}

export function hasFreeSlot({ player }: Context): boolean {
  return player.teamUp.teams.length < TEAM_LIMIT;
}

export function findTeam({ player }: Context, partnerId: number): Team | undefined {
  return player.teamUp.teams.find((team) => team.partnerId === partnerId);
}

export function teamWith(ctx: Context, partnerId: number): Team {
  return findTeam(ctx, partnerId) ?? refuse('NotTeammates');
}

/** Makes two players partners, each in their next slot, and settles the invitations between them. */
export function formTeam(ctx: Context, partnerId: number): Team {
  const partner = ctx.other(partnerId);
  if (!hasFreeSlot(ctx)) refuse('TeamsFull');
  if (!hasFreeSlot(partner)) refuse('PartnerTeamsFull');
  addHalf(partner, ctx.userId);
  return addHalf(ctx, partnerId);
}

export function dropApplicant({ player: { teamUp } }: Context, userId: number): void {
  teamUp.applicants = teamUp.applicants.filter((id) => id !== userId);
}

export function partnerScore(ctx: Context, team: Team): number {
  if (!ctx.exists(team.partnerId)) return 0;
  return findTeam(ctx.other(team.partnerId), ctx.userId)?.score ?? 0;
}

export function teamScore(ctx: Context, team: Team): number {
  return team.score + partnerScore(ctx, team);
}

/** The scores at which the team's house rises by a stage. */
export function buildTargets({ tables }: Context, { slot }: Team): number[] {
  const rows = tables.rows('public_progress_reward').filter(({ function_id }) => function_id === buildRewardsKey(slot));
  return rows.map(({ target_value }) => target_value);
}

export function claimedTargets(ctx: Context, { slot }: Team): number[] {
  return claimedBoxes(ctx, buildRewardsKey(slot));
}

/** Whether this player has claimed every build reward of the team. */
export function isTeamDone(ctx: Context, team: Team): boolean {
  return claimedTargets(ctx, team).length >= buildTargets(ctx, team).length;
}

/** What can be picked for the partner; nothing while no gift waits. */
export function giftChoices(ctx: Context, { gifts: [ratio] }: Team): ItemAmount[] {
  if (ratio === undefined) return [];
  const shown = itemAmounts(settingText(ctx, 'team_build_partner_gifts'));
  return [
    ...shown.map(({ itemId, count }) => ({ itemId, count: count * ratio })),
    { itemId: HIDDEN_GIFT, count: ratio },
  ];
}

export function turntableRecord(ctx: Context, team: Team): Required<TurntableRecord> {
  return {
    ratio: team.freeRatio || 1,
    free: Number(team.freeRatio > 0),
    friendDord: giftChoices(ctx, team).map(({ itemId, count }) => `${itemId}#${count}`),
  };
}

function addHalf(ctx: Context, partnerId: number): Team {
  const { teams } = ctx.player.teamUp;
  const team = { slot: teams.length + 1, partnerId, score: 0, freeRatio: 0, gifts: [] };
  teams.push(team);
  dropApplicant(ctx, partnerId);
  return team;
}
