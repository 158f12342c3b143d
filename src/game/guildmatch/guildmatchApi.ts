import type { MainTaskRecord } from '@/game/mainui/task/taskApi';
import type { PlayerRecord } from '@/game/player/playerApi';
import type { Wss_NotifyType } from '@/net/socket/WssEnums';

/** The league tiers. */
export enum GUILD_MATCH_LV {
  NONE = 0,
  COPPER = 1,
  SILVER = 2,
  GOLD = 3,
  DIAMOND = 4,
}

export const TIERS = [
  GUILD_MATCH_LV.COPPER,
  GUILD_MATCH_LV.SILVER,
  GUILD_MATCH_LV.GOLD,
  GUILD_MATCH_LV.DIAMOND,
] as const;

/** A guild's history holds this many counts for each tier. */
export const COUNTS_PER_TIER = 3;

/** Asks for the whole board in place of one position. */
export const EVERY_POSITION = -1;

/** The `iconType` of a `guildTask` row. */
export enum TaskIconType {
  Picture = 1,
  Item = 2,
}

export enum RewardKind {
  Rank = 0,
  Mvp = 1,
  Auction = 2,
}

/** The `rank_id` values of the competition's rewards. */
export enum RankRewardType {
  guildMatch_rankReward_1 = 102601,
  guildMatch_mvpReward_1 = 102602,
  guildMatch_auctionReward_1 = 102603,
  guildMatch_rankReward_2 = 102604,
  guildMatch_mvpReward_2 = 102605,
  guildMatch_auctionReward_2 = 102606,
  guildMatch_rankReward_3 = 102607,
  guildMatch_mvpReward_3 = 102608,
  guildMatch_auctionReward_3 = 102609,
  guildMatch_rankReward_4 = 102610,
  guildMatch_mvpReward_4 = 102611,
  guildMatch_auctionReward_4 = 102612,
}

const REWARD_PREFIXES = ['guildMatch_rankReward_', 'guildMatch_mvpReward_', 'guildMatch_auctionReward_'];

/** None for a kind or a tier that does not exist. */
export function rankRewardId(kind: RewardKind, tier: GUILD_MATCH_LV): RankRewardType | undefined {
  return Reflect.get(RankRewardType, `${REWARD_PREFIXES[kind]}${tier}`);
}

/** The `unlockLimit` of a personal task that opens with a tier. */
export const OPENS_WITH_TIER = 1;

export function isOpenToTier(task: { unlockLimit: number; unlockValue: number }, tier: GUILD_MATCH_LV): boolean {
  return task.unlockLimit !== OPENS_WITH_TIER || tier >= task.unlockValue;
}

const WHOLE_RATE = 10_000;

/** What a task of a special flower scores on top; `rate` is in ten-thousandths. */
export function specialBonus(score: number, rate: number): number {
  return Math.floor((score * rate) / WHOLE_RATE);
}

/** The client merges it into the task that it holds, so zeros and an empty `playerData` are sent too. */
export interface BoardTaskRecord {
  pos: number;
  /** A row of `guildTask`. */
  id: number;
  taskId: number;
  isSpecialTask: number;
  curCnt: number;
  needCnt: number;
  /** When the take ends, in Unix seconds; 0 for a free task. */
  limitedTime: number;
  receiveUserId: number;
  playerData: PlayerRecord;
}

/** A guild that does not take part gets `join` alone. */
export interface CompetitionReply {
  join: boolean;
  /** 1 for a member who joined in time to compete. */
  memberJoinStatus?: number;
  matchLv?: GUILD_MATCH_LV;
  rankNum?: number;
  score?: number;
  oddTaskCnt?: number;
  specialFlowers?: number[];
  /** Three counts for each tier, joined by commas. */
  historyInfo?: string;
  taskList?: BoardTaskRecord[];
  /** The row ids of the claimed boxes. */
  rewardIds?: number[];
}

export interface GuildPlaceRecord {
  guildId: number;
  flagId: number;
  rankNum: number;
  guildName: string;
  score: number;
}

export interface MemberPlaceRecord {
  userId: number;
  rankNum: number;
  score: number;
  taskCnt: number;
}

/** The id lets the server see whether the position still holds the task that the player saw. */
type BoardSlot = [pos: number, id: number];

declare module '@/net/ApiMap' {
  interface ApiMap {
    'guild.competitionInfo': { args: []; reply: CompetitionReply };
    'guild.selfTask': { args: []; reply: { taskRewards: number[]; taskList: Omit<MainTaskRecord, 'status'>[] } };
    'guild.selfTaskReward': { args: [id: number]; reply: object };
    'guild.getTaskByPos': { args: [pos: number]; reply: { taskList: BoardTaskRecord[] } };
    'guild.receive': { args: BoardSlot; reply: { task: BoardTaskRecord; oddTaskCnt?: number } };
    'guild.submitTask': {
      args: BoardSlot;
      reply: { task: BoardTaskRecord; rankNum?: number; score?: number; oddTaskCnt?: number };
    };
    'guild.refresh': { args: BoardSlot; reply: { task: BoardTaskRecord } };
    'guild.guildCompetitionRank': { args: []; reply: { rankList: GuildPlaceRecord[] } };
    'guild.memberCompetitionRank': { args: []; reply: { rankList: MemberPlaceRecord[] } };
  }
  interface NotifyMap {
    [Wss_NotifyType.T21_GuildMatch_SelfTask]: object;
    [Wss_NotifyType.T22_GuildMatch_Progress]: object;
    [Wss_NotifyType.T24_GuildPlant]: object;
  }
}
