/** A number of one item: held, needed, gained, or with a negative count taken away. */
export interface PropCount_Model {
  itemId: number;
  count: number;
  /** Above 0, one time-limited instance; -1 or absent for a permanent item. */
  id?: number;
  /** Unix seconds; -1 or absent for never. */
  expireTime?: number;
}

/** The `deltaItems` of a reply, as item strings or already parsed. */
export type RewardInput = readonly string[] | readonly PropCount_Model[] | null | undefined;

/** The `id` and `expireTime` of a permanent item. */
export const PERMANENT = -1;

export function isInstance({ id = PERMANENT }: PropCount_Model): boolean {
  return id > 0;
}

export function expires({ expireTime = PERMANENT }: PropCount_Model): boolean {
  return expireTime > 0;
}
