/*
 * Keeps the growth path's badge dark while the feature is locked, and otherwise lights it if
 * either the stored growthRode state is set or the manager's list holds a claimable level.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

/** Lit while a reached level's reward has not been claimed. */
export class GrowPath_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const { Unlock, GrowPath } = GameLogic.Modules;
    if (!Unlock.checkIsUnlock(Function_ID.GrowPath_1044)) return false;
    return RedPointUtil.GetRedDotStateByRedType(RedDotType.growthRode) || GrowPath.HasRewardCaneGet;
  }
}
