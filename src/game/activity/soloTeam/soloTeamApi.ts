export interface SoloTeamRecord {
  /** The claimed targets, each counted from the start of the first cycle. */
  hasReward: number[];
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'teamUp.info': { args: []; reply: SoloTeamRecord };
  }
}
