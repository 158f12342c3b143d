/** What a tap on a pay button means. */
export enum PayState {
  Buy = 0,
  /** Bought, and its follow-up reward is waiting. */
  Claimable = 1,
  Claimed = 2,
  /** Bought, but its follow-up reward comes later. */
  NotYet = 3,
  SoldOut = 4,
}
