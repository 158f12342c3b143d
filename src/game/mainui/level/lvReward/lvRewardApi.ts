declare module '@/net/ApiMap' {
  interface ApiMap {
    /** A status by level; both may come as text. */
    lvReward_info: { args: []; reply: { rewardInfo?: Record<string, number | string> } };
  }
}

export enum LvRewardStatus {
  NotReached = 0,
  Claimable = 1,
  Claimed = 2,
}
