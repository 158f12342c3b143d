export enum PkType {
  Pve = 1,
  PvP = 2,
}

export enum InspireKind {
  Currency = 1,
  Item = 2,
}

export enum AreaStatus {
  Open = 0,
  Finished = 1,
}

/** The player's progress in one area. */
export interface AreaRecord {
  /** The next level to challenge; in a finished area, its last one. */
  id: number;
  areaId: number;
  status: AreaStatus;
  /** The charm that counts in this area. */
  power: number;
}

export interface CartRecord {
  level: number;
  /** The levels whose reward is claimed. */
  levelReward: number[];
  /** The earnings that wait: item strings joined by ";". */
  reward: string;
  /** When they began to pile up, in server seconds. */
  startTime: number;
  leftItemId: number;
  /** The fixed and the random output, per hour. */
  leftRate: number;
  rightRate: number;
}

/** One side of a battle. */
export interface SideRecord {
  /** A user id, or a row of `monster`. */
  id: number;
  cloths: readonly number[];
  username: string;
  /** With the inspire bonus included. */
  power: number;
  /** In hundredths of a percent. */
  buffpower: number;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'cruise.info': {
      args: [];
      reply: { cruiseCar: CartRecord; cruisePveList: AreaRecord[] | Record<string, AreaRecord> };
    };
    'cruise.carInfo': { args: []; reply: { cruiseCar: CartRecord } };
    'cruise.getAfkReward': { args: []; reply: { startTime: number } };
    'cruise.cruiseCarLvReward': { args: [level: number]; reply: object };
    'cruise.upgradeCruiseCar': { args: []; reply: { cruiseCar: CartRecord } };
    'cruise.battleReady': {
      args: [levelId: number, type: PkType];
      reply: { userInfo: [player: SideRecord, opponent: SideRecord]; times: [currency: number, item: number] };
    };
    /** `info` counts the inspires of this kind, this one included. */
    'cruise.inspire': {
      args: [levelId: number, kind: InspireKind];
      reply: { info: number; buffpower: number; power: number };
    };
    /** `id`, `power` and `status` are the area's after the battle. */
    'cruise.battle': {
      args: [levelId: number, type: PkType];
      reply: Omit<AreaRecord, 'areaId'> & { win: boolean | number; type: PkType };
    };
  }
}
