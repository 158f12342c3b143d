/** The fields that a new account owns. */
export const FIRST_FIELDS = 6;

/** Choose-gift boxes of cultivation materials, one for each of `MATERIAL_TIERS`. */
export const MATERIAL_BOXES = [12010201, 12010202, 12010203] as const;

const LEVELS_BETWEEN_BOXES = 3;
const LEVELS_PER_TIER = 9;
const BOXES_PER_GIFT = 3;

/** Every few levels the growth path hands out boxes, of the tier that the player is then cultivating. */
export function materialBoxesAt(level: number): [itemId: number, count: number][] {
  const box = MATERIAL_BOXES[Math.floor(level / LEVELS_PER_TIER)] ?? MATERIAL_BOXES[2];
  return level % LEVELS_BETWEEN_BOXES === 0 ? [[box, BOXES_PER_GIFT]] : [];
}
