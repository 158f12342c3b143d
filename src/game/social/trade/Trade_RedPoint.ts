/*
 * Reports waiting trade money only when the market function is unlocked and the tradeItem red dot
 * is set; while the function is locked, the dot isn't looked up.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

/** Money waits at one of the player's stalls. */
export class Trade_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const isOpen = GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.Trade_1015);
    return isOpen && RedPointUtil.GetRedDotStateByRedType(RedDotType.tradeItem);
  }
}
