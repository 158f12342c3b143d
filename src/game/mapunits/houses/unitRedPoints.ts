import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import { CultivateState } from '@/game/farm/CultivateManager';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { Pve_RedPoint, PveCondition } from '@/game/pve/Pve_RedPoint';
import { AREA_IDS } from '@/game/pve/pveIds';

const FLOWER_CARDS = { type: 11, subtype: 1 } as const;

/** On the greenhouse: a card that has not been looked at, or a finished cultivation. */
export class MapItemHouse_flowerRedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const { Bag, Cultivate } = GameLogic.Modules;
    const cards = Bag.GetItemDataList(FLOWER_CARDS.type, FLOWER_CARDS.subtype);
    return cards.some(({ itemId }) => isNewCard(itemId)) || Cultivate.State === CultivateState.CultivateDone;
  }
}

function isNewCard(cardId: number): boolean {
  const flower = FlowerUtil.GetFlowerConfigByCardId(cardId);
  if (!flower || GameLogic.Modules.Flowers.isFlowerUnlock(flower.id)) return false;
  return RedPointUtil.isNew(RedPointUtil.getNewFlowerCardKey(cardId));
}

/** On the order board: a milestone that is reached and not claimed. */
export class MapItemHouse_FlowerOrderRedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    const { ProgressReward, FlowerOrder } = GameLogic.Modules;
    const milestones = ProgressReward.getProgressRewardArray(Function_ID.FlowerOrder_1004) ?? [];
    return milestones.some((row) => FlowerOrder.isBoxClaimable(row));
  }
}

/** On one note of the order board: that order can be served. */
export class MapFlowerOrder_Redpoint1 extends RedPointBase {
  checkRedPointState(): boolean {
    return GameLogic.Modules.FlowerOrder.getRedPointState(this.ID - RedpointID.RD_FlowerOrder1 + 1);
  }
}

/** On the tour's cart: there is something to do on the tour. */
export class MapItemHouse_PveRedpoint extends Pve_RedPoint {
  protected override readonly typeList = [
    PveCondition.CartUpgrade,
    PveCondition.CartReward,
    PveCondition.Challenge,
    PveCondition.ServerFlag,
  ];

  protected override conditionFunc3(): boolean {
    return AREA_IDS.some((areaId) => GameLogic.Modules.Pve.canChallenge(areaId));
  }
}
