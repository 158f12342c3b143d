import type { TableRow } from '@/config/tables';
import type { res_activityTime, TimeWindow } from '@/game/activity/activityApi';
import { cellNumbers, defineModule, noArgs, route } from '../kit';

const NO_WINDOW: TimeWindow = [0, 0];
/** Ends in 2100, late enough for the client to call the activity permanent. */
const FOR_EVER: TimeWindow = [1, 4_102_444_800];

/** A window cell is "start#end" in Unix seconds. */
function windowOf(cell: string, whenEmpty: TimeWindow): TimeWindow {
  const [start, end] = cellNumbers(cell).flat();
  return start === undefined || end === undefined ? whenEmpty : [start, end];
}

function scheduleOf({ id, unlockId, advanceTime, duringTime, settleTime }: TableRow<'activity'>): res_activityTime {
  const timeRange = {
    id,
    advance: windowOf(advanceTime, NO_WINDOW),
    during: windowOf(duringTime, FOR_EVER),
    settle: windowOf(settleTime, NO_WINDOW),
  };
  return { peroid: 1, stage: 1, unlockId, timeRange };
}

/** The calendar: every row of the `activity` table that is not yet over. */
export default defineModule({
  routes: [
    route('activity.times', noArgs, ({ tables, now }) => ({
      times: tables
        .rows('activity')
        .map(scheduleOf)
        .filter(({ timeRange }) => now < Math.max(timeRange.during[1], timeRange.settle[1])),
    })),
  ],
});
