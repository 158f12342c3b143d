/** Unix seconds, the start included and the end not. [0, 0] is no window at all. */
export type TimeWindow = [start: number, end: number];

export interface res_activityTime_timeRange {
  /** The row of the `activity` table. */
  id: number;
  advance: TimeWindow;
  during: TimeWindow;
  settle: TimeWindow;
}

export interface res_activityTime {
  peroid: number;
  stage: number;
  unlockId: number;
  timeRange: res_activityTime_timeRange;
}

/** An `activity` row's `openType`. The client tells only the first from the rest; the stand-in repeats those. */
export enum ActivityOpenType {
  Permanent = 1,
  Daily = 2,
  /** From Monday. */
  Weekly = 3,
}

/** The entrances that an activity's `showtype` can list. */
export enum ActivityShowType {
  List = 1,
  ActivityBar = 2,
  RechargeTab = 3,
  ChargeBar = 4,
  Banner = 5,
  DrawPool = 6,
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'activity.times': { args: []; reply: { times: res_activityTime[] } };
  }
}
