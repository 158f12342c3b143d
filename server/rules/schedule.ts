import type { TableRow } from '@/config/tables';
import type { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityOpenType, type TimeWindow } from '@/game/activity/activityApi';
import { type Context, cellNumbers, refuse } from '../kit';
import { DAYS_PER_WEEK, dayNumber, firstDayOfWeek, timeOnDay, weekNumber } from './calendar';

export type Activity = TableRow<'activity'>;

/** One run of an activity. One that does not repeat has only period 1. */
export interface Period {
  /** Rises by one from each run to the next. */
  readonly number: number;
  readonly phase: 'advance' | 'during' | 'settle' | 'closed';
  readonly advance: TimeWindow;
  readonly during: TimeWindow;
  readonly settle: TimeWindow;
}

declare module '../core/state' {
  interface Announcements {
    /** Once when a player is first seen in a new period of a repeating activity: reset what belongs to one. */
    periodBegan: { unlockId: number; activityId: number; number: number; previous: number };
  }
}

const NO_WINDOW: TimeWindow = [0, 0];
/** Ends in 2100, late enough for the client to call the activity permanent. */
const FOR_EVER: TimeWindow = [1, 4_102_444_800];

interface Rhythm {
  readonly days: number;
  numberAt(now: number): number;
  firstDay(number: number): number;
}

const RHYTHMS: Readonly<Partial<Record<number, Rhythm>>> = {
  [ActivityOpenType.Daily]: { days: 1, numberAt: dayNumber, firstDay: (day) => day },
  [ActivityOpenType.Weekly]: { days: DAYS_PER_WEEK, numberAt: weekNumber, firstDay: firstDayOfWeek },
};

export function periodNumber({ openType }: Activity, now: number): number {
  return RHYTHMS[openType]?.numberAt(now) ?? 1;
}

/**
 * A window cell is "start#end": Unix seconds, or for a repeating activity seconds from the midnight that begins its
 * period. Without a running window, an activity runs all the time.
 */
export function periodAt(activity: Activity, now: number, number = periodNumber(activity, now)): Period {
  const rhythm = RHYTHMS[activity.openType];
  const timeOf = (seconds: number, days = 0) => (rhythm ? timeOnDay(rhythm.firstDay(number) + days, seconds) : seconds);
  const windowOf = (cell: string, whenEmpty = NO_WINDOW): TimeWindow => {
    const [start, end] = cellNumbers(cell).flat();
    return start === undefined || end === undefined ? whenEmpty : [timeOf(start), timeOf(end)];
  };
  const windows = {
    advance: windowOf(activity.advanceTime),
    during: windowOf(activity.duringTime, rhythm ? [timeOf(0), timeOf(0, rhythm.days)] : FOR_EVER),
    settle: windowOf(activity.settleTime),
  };
  const phases = ['advance', 'during', 'settle'] as const;
  const phase = phases.find((each) => windows[each][0] <= now && now < windows[each][1]) ?? 'closed';
  return { number, phase, ...windows };
}

/** The present period of a feature's activity. `featureConfig` tells several of one feature apart, such as pools. */
export function periodOf(ctx: Context, unlockId: Function_ID, featureConfig?: number): Period {
  const activity = ctx.tables
    .rows('activity')
    .find((row) => row.unlockId === unlockId && row.feature_config === (featureConfig ?? row.feature_config));
  return periodAt(activity ?? refuse('ActivityClosed', `feature ${unlockId}`), ctx.now);
}

/** Refuses outside the running window. */
export function requireRunning(ctx: Context, unlockId: Function_ID, featureConfig?: number): Period {
  const period = periodOf(ctx, unlockId, featureConfig);
  return period.phase === 'during' ? period : refuse('ActivityClosed', `feature ${unlockId}`);
}
