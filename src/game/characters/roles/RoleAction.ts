import type { Point } from '@/engine';

/** What a role does. */
export enum ActionType {
  None = 0,
  Walk = 1,
  StandTo = 2,
  Plant = 3,
  Water = 4,
  Harvest = 5,
  Dongzuo1 = 6,
  Dongzuo2 = 7,
}

/** Which animation its avatar plays. */
export enum SpineActionType {
  Idle = 0,
  Walk = 1,
  /** Watering. */
  Jiaoshui = 2,
  /** Harvesting. */
  Shouhuo = 3,
  /** Planting. */
  Zhongzhi = 4,
  /** The two gestures. */
  Dongzuo1 = 5,
  Dongzuo2 = 6,
}

export interface RoleAction {
  readonly type: ActionType;
  readonly point: Point;
  /** Map units per second; 0 for an action that does not walk. */
  readonly speed: number;
}
