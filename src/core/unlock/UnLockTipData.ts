export const UnLockTipType = { Field: 1, SellTable: 2 } as const;

/** What the player is asked to buy. */
export interface UnLockTipData {
  /** An `UnLockTipType`. */
  readonly type: number;
  /** The field or table, counted from 1. */
  readonly id: number;
  /** "item id#count". */
  readonly price: string;
}
