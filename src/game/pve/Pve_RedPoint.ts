/*
 * Decides whether a badge of the tour is lit. The base class's check asks `checkRedPointState`,
 * which goes through the conditions given at creation and reads the answers from the tour's
 * manager.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Function_ID } from '@/core/unlock/Function_ID';

/** What a badge of the tour can stand for. */
export enum PveCondition {
  CartUpgrade = 1,
  CartReward = 2,
  Challenge = 3,
  ServerFlag = 4,
}

/** Every badge of the tour. It is lit while one of its conditions holds. */
export class Pve_RedPoint extends RedPointBase<RedPointParts & { readonly typeList?: readonly PveCondition[] }> {
  protected readonly typeList = this.parts.typeList ?? [];
  /**
   * Used by the `Challenge` condition alone, which looks for area 0 until `SetArea` is called.
   */
  private areaid = 0;

  SetArea(areaId: number): void {
    this.areaid = areaId;
    this.check();
  }

  checkRedPointState(): boolean {
    // While the tour is locked no condition counts, not even the server's flag.
    if (!GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.PVE_1039)) return false;
    // One condition that holds is enough. An empty list never lights the badge.
    return this.typeList.some((condition) => this.holds(condition));
  }

  protected conditionFunc3(): boolean {
    return GameLogic.Modules.Pve.canChallenge(this.areaid);
  }

  private holds(condition: PveCondition): boolean {
    const { Pve } = GameLogic.Modules;
    switch (condition) {
      case PveCondition.CartUpgrade:
        return Pve.HuacheCanLvUp;
      case PveCondition.CartReward:
        return Pve.HasLvRewardCanGet || Pve.HasRewardCanGet;
      case PveCondition.Challenge:
        return this.conditionFunc3();
      case PveCondition.ServerFlag:
        // This flag is reset when the tour is refreshed or the cart's earnings are claimed.
        return RedPointUtil.GetRedDotStateByRedType(Function_ID.PVE_1039);
    }
  }
}
