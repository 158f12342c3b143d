const MS_PER_SECOND = 1000;
export const SECONDS_PER_DAY = 86_400;

/** The last midnight, in Unix seconds. Days are those of this machine's time zone, as they are on the client. */
export function dayStart(now: number): number {
  return new Date(now * MS_PER_SECOND).setHours(0, 0, 0, 0) / MS_PER_SECOND;
}

/** The client rounds its clock up, so it sees a wait end up to this much before the server does. */
export const CLIENT_LEAD_SECONDS = 1;

/** Whether a wait that the client counts down is over, as far as the client can tell. */
export function isWaitOver(endTime: number, now: number): boolean {
  return now + CLIENT_LEAD_SECONDS >= endTime;
}
