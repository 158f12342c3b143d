import type { SideRecord } from '../pveApi';

/** One side of a battle. */
export class PkUserInfo implements SideRecord {
  id = 0;
  cloths: readonly number[] = [];
  username = '';
  power = 0;
  buffpower = 0;

  /** The server has already counted the inspire bonus in. */
  get TotalPower(): number {
    return this.power;
  }
}

/** A battle that is being prepared. */
export interface PkInfo {
  /** The level. */
  readonly id: number;
  /** The inspires made so far, with currency and with items. */
  time1: number;
  time2: number;
  /** The player and the opponent. */
  readonly user1: PkUserInfo;
  readonly user2: PkUserInfo;
}
