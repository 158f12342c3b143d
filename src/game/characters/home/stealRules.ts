/** Text keys. The spaces are part of them. */
export const StealTip = {
  Stolen: 'Visit _ Flower_Steal _ Tip_1',
  AlreadyStolen: 'Visit _ Flower_Steal _ Tip_2',
  FriendLimit: 'Visit _ Flower_Steal _ Tip_3',
  DailyLimit: 'Visit _ Flower_Steal _ Tip_4',
  TooFewLeft: 'Visit _ Flower_Steal _ Tip_5',
  NotFriends: 'Visit _ Flower_Steal _ Tip_6',
} as const;

/** All that decides whether the player may take a flower from one ripe field. */
export interface StealCase {
  readonly isRobot: boolean;
  /** The flowers of the harvest that are neither stolen nor kept for the owner. */
  readonly spare: number;
  readonly leftToday: number;
  readonly leftWithHost: number;
  readonly hasStolenHere: boolean;
}

export function maySteal({ isRobot, spare, leftToday, leftWithHost, hasStolenHere }: StealCase): boolean {
  return (isRobot || spare > 0) && leftToday > 0 && leftWithHost > 0 && !hasStolenHere;
}

/** The first thing in the way. Unlike `maySteal`, it makes no exception for a robot's field. */
export function stealObstacle({ spare, leftToday, leftWithHost, hasStolenHere }: StealCase): string | undefined {
  if (spare <= 0) return StealTip.TooFewLeft;
  if (leftToday <= 0) return StealTip.DailyLimit;
  if (leftWithHost <= 0) return StealTip.FriendLimit;
  return hasStolenHere ? StealTip.AlreadyStolen : undefined;
}
