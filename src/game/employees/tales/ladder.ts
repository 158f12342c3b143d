/** The rules of the story ladder, which lists the highest story first. */

/** How far the favour has come from the story below to this one, from 0 to 1. */
export function rungFill(favour: number, level: number, lowerLevel: number): number {
  if (favour >= level) return 1;
  return favour >= lowerLevel ? (favour - lowerLevel) / (level - lowerLevel) : 0;
}

/** The position of the next story to reach; the top one when all are reached. */
export function nextRung(favour: number, levels: readonly number[]): number {
  const highestReached = levels.findIndex((level) => favour >= level);
  return highestReached < 0 ? levels.length - 1 : Math.max(0, highestReached - 1);
}
