/** What a row of the `action` table does, and so what its `jumpParams` means. */
export enum ActionJumpType {
  /** A view type. */
  OpenView = 1,
  /** A `FieldSelector`. */
  Fly2Field = 3,
  /** A `TableSelector`. */
  Fly2Table = 4,
}

/** Which field to fly to; always the first that fits. */
export enum FieldSelector {
  Empty = 1,
  ForSale = 2,
  /** Ripe, else thirsty, else empty. */
  NeedsWork = 3,
  NeedsWater = 4,
}

/** Which display table is meant. Any other number counts as `First`. */
export enum TableSelector {
  /** Opens its sell view, without a flight. */
  Free = 1,
  ForSale = 2,
  First = 3,
}
