import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import type { UpgradeTaskType } from '../ShopUpgrade';

/** On one task of the shop's level: its reward waits. */
export class ShopUpgradeTask_RedPoint extends RedPointBase<RedPointParts & { readonly taskType: UpgradeTaskType }> {
  checkRedPointState(): boolean {
    return GameLogic.Modules.ShopUpgrade.GetShopUpgradeTaskRedPointState(this.parts.taskType);
  }
}
