/** The two pools that the screens know by their id. */
export const STANDARD_POOL = 1001;
export const LIMITED_POOL = 1002;

export interface PoolRecord {
  drawId: number;
  /** The draws made since the last guaranteed reward. */
  times: number;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'draw.info': { args: []; reply: { drawList: PoolRecord[] } };
    /** `getReward` holds one item string for each card; the bag's change, with the cost, is in `deltaItems`. */
    'draw.draw': { args: [drawId: number, count: number]; reply: { times: number; getReward: string[] } };
  }
}
