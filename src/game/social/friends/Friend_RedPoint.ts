/*
 * Lights the badge when the friend function is unlocked and the red dot for friend applications is
 * set; while the function is locked, the red dot is not looked up.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

/** Lit while a friend request waits. */
export class Friend_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    return (
      GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Friend_1012) &&
      RedPointUtil.GetRedDotStateByRedType(RedDotType.friendApply)
    );
  }
}
