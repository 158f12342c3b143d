import { Function_ID } from '@/core/unlock/Function_ID';
import type { PlayerRecord } from '@/game/player/playerApi';
import type { Wss_NotifyType } from '@/net/socket/WssEnums';

/** The teams of one player, whose slots count from 1. */
export const TEAM_LIMIT = 4;
/** Stands for the item of a gift that is not shown before it is picked. */
export const HIDDEN_GIFT = 0;

/** The `function_id` of a slot's rows in `public_progress_reward`. */
export function buildRewardsKey(teamId: number): number {
  return Function_ID.MultipleTeam_2102 * 100 + teamId;
}

export enum JoinStatus {
  Applicant = -1,
  Invitable = 0,
  Invited = 1,
  NotInvitable = 2,
}

/** Invites or withdraws; accepts or refuses. */
export enum TeamAnswer {
  No = 0,
  Yes = 1,
}

export interface TeamRecord {
  teamId: number;
  friendId: number;
  /** The target values of the claimed build rewards. */
  hasReward: number[];
  score: number;
  friendScore: number;
}

export interface TeamsRecord {
  teamUpList: TeamRecord[];
  /** 1 once the super reward is claimed. */
  bigGift: number;
}

export interface TurntableRecord {
  /** The multiplier of a free spin. */
  ratio?: number;
  free?: number;
  /** The item strings of the gifts that can be picked for the partner. */
  friendDord?: string[];
}

export interface NewTeam {
  newTeam: TurntableRecord & { teamId: number };
  friendInfo: PlayerRecord;
}

export interface Candidate {
  friendId: number;
  status: JoinStatus;
}

export interface Candidates {
  friendList: Candidate[];
  guildFriendList: Candidate[];
}

export interface SpinResult {
  /** The item string of the cell that was drawn. */
  drom: string;
  isFree: number;
  addScore: number;
  friendDord: string[];
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'teamUp.teamInfo': { args: []; reply: TeamsRecord };
    'teamUp.teamDetail': { args: [friendId: number]; reply: { teamDetail: TurntableRecord } };
    'teamUp.applyList': { args: []; reply: { appliedList: number[] } };
    'teamUp.rotateTurntable': { args: [friendId: number, ratio: number]; reply: SpinResult };
    'teamUp.friendDordSelect': { args: [friendId: number, index: number]; reply: { reward: string } };
    'teamUp.bigReward': { args: []; reply: object };
    'TeamUp.friendList': { args: []; reply: Candidates };
    'TeamUp.invite': { args: [friendId: number, state: TeamAnswer]; reply: object };
    /** A refusal has no fields. */
    'TeamUp.applyHandle': { args: [userId: number, state: TeamAnswer]; reply: Partial<NewTeam> };
    'TeamUp.applyHandleAll': { args: [state: TeamAnswer]; reply: { newTeams: NewTeam[] } };
  }
  interface NotifyMap {
    [Wss_NotifyType.T16_AddTeamScore]: { teamScore: number; friendId: number };
  }
}
