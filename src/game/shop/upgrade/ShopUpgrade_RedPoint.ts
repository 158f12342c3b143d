/*
 * Decides whether a badge of the shop is lit, according to the ShopBadge given to it. While the
 * shop function is locked, every kind stays dark.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { isNewScene } from '@/core/unlock/UnLockSceneItem_RedPoint';

/** What a badge of the shop's level stands for. */
export enum ShopBadge {
  TaskReward = 1,
  NewScene = 2,
  Anything = 3,
}

const SCENE_ITEMS = { type: 12, subtype: 4 } as const;

/** On the shop's button, and on the tabs of its screen. */
export class ShopUpgrade_RedPoint extends RedPointBase<RedPointParts & { readonly redDotType: ShopBadge }> {
  checkRedPointState(): boolean {
    const { Unlock, ShopUpgrade } = GameLogic.Modules;
    if (!Unlock.checkIsUnlock(Function_ID.SmallStore_1040)) return false;
    if (this.parts.redDotType === ShopBadge.TaskReward) return ShopUpgrade.hasRewardToClaim;
    if (this.parts.redDotType === ShopBadge.NewScene) return ownsNewScene();
    // What remains is Anything, lit by the shop's general red dot or by a new scene. A new
    // ShopBadge without its own branch would land here too.
    return RedPointUtil.GetRedDotStateByRedType(RedDotType.shop) || ownsNewScene();
  }
}

function ownsNewScene(): boolean {
  const scenes = GameLogic.Modules.Bag.GetItemDataList(SCENE_ITEMS.type, SCENE_ITEMS.subtype);
  // One new scene is enough, and a bag without scenes gives false.
  return scenes.some(({ itemId }) => isNewScene(itemId));
}
