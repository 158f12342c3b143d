/** Spent on a step in another player's home. The last one is never offered, so every source gives several. */
export const STEP_ITEM = 13060001;
