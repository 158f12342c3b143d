/** The ids of the two team events. */

/** What a spin of the wheel costs. */
export const BRICK = 13420701;
/** Its count is the solo event's progress. */
export const SOLO_POINTS = 13420702;
/** Symbols on the wheel, which never reach the bag. */
export const BUILD_SCORE = 13420703;
export const FREE_SPIN = 13420704;
export const PARTNER_GIFT = 13420705;

export const BRICKS_PER_SPIN = 10;
/** What every spin builds, whatever the wheel stops on; multiplied like the cost. */
export const SCORE_PER_SPIN = 10;
/** The team scores at which a house rises by a stage. */
export const BUILD_TARGETS = [150, 300, 500, 800, 1200] as const;
