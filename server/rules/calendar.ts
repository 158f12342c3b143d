const MS_PER_SECOND = 1000;
export const SECONDS_PER_DAY = 86_400;
export const DAYS_PER_WEEK = 7;
const MONTHS_PER_YEAR = 12;
/** Day 0, the first of January 1970, was a Thursday. */
const DAYS_SINCE_MONDAY_ON_DAY_0 = 3;

/** The last midnight, in Unix seconds. Days are those of this machine's time zone, as they are on the client. */
export function dayStart(now: number): number {
  return new Date(now * MS_PER_SECOND).setHours(0, 0, 0, 0) / MS_PER_SECOND;
}

/** Counts days from 1970. */
export function dayNumber(now: number): number {
  const date = new Date(now * MS_PER_SECOND);
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / MS_PER_SECOND / SECONDS_PER_DAY;
}

/** Counts weeks, which begin on Monday. */
export function weekNumber(now: number): number {
  return Math.floor((dayNumber(now) + DAYS_SINCE_MONDAY_ON_DAY_0) / DAYS_PER_WEEK);
}

export function firstDayOfWeek(week: number): number {
  return week * DAYS_PER_WEEK - DAYS_SINCE_MONDAY_ON_DAY_0;
}

export function dayOfMonth(now: number): number {
  return new Date(now * MS_PER_SECOND).getDate();
}

export function monthNumber(now: number): number {
  const date = new Date(now * MS_PER_SECOND);
  return date.getFullYear() * MONTHS_PER_YEAR + date.getMonth();
}

/** The moment at which the wall clock is `seconds` past a day's midnight, also across a change to summer time. */
export function timeOnDay(day: number, seconds = 0): number {
  return new Date(1970, 0, 1 + day, 0, 0, seconds).getTime() / MS_PER_SECOND;
}

/** The client rounds its clock up, so it sees a wait end up to this much before the server does. */
export const CLIENT_LEAD_SECONDS = 1;

/** Whether a wait that the client counts down is over, as far as the client can tell. */
export function isWaitOver(endTime: number, now: number): boolean {
  return now + CLIENT_LEAD_SECONDS >= endTime;
}
