/*
 * Decides the state of the sign-in red dot: the function must be unlocked and the dailyAttendance
 * state lit, and while it is locked that state is not read.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

/** Today is not yet signed. */
export class DailySignIn_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const isOpen = GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.DailySignIn_1017);
    return isOpen && RedPointUtil.GetRedDotStateByRedType(RedDotType.dailyAttendance);
  }
}
