/** The condition of an `unlock` row, whose `number` is compared. Any other value keeps the feature locked. */
export const UnlockType = { Level: 1, Guild: 2, Item: 3, MainTask: 4 } as const;
