import type { PlayerRecord } from '@/game/player/playerApi';

export enum RankType {
  Prosperity = 1,
  Flowers = 2,
  Employees = 3,
}

/** The `index` of a player who is not in the ranking. */
export const NOT_RANKED = -1;
/** The most rows that a ranking has. */
export const RANKING_LENGTH = 1000;

export interface RankRow {
  /** The place, from 1. */
  index: number;
  userId: number;
  score: number;
}

export interface RankPage {
  rankInfo: RankRow[];
  myRank: RankRow & { userInfo: PlayerRecord };
  /** Whether the player has liked this ranking already. */
  rankLikes: boolean;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'rank.getRankInfo': { args: [type: RankType, page: number]; reply: RankPage };
    'rank.rankLikes': { args: [type: RankType]; reply: { deltaItems?: string[] } };
  }
}
