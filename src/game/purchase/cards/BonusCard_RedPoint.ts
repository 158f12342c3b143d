/*
 * Lights a dot from the shop's card data, read at each check and not stored. The list of cards
 * comes with the parts, so one class serves a tab of two cards and a tab of one.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import type { CardID } from '../purchaseApi';

export interface BonusCardRedPointParts extends RedPointParts {
  readonly typeList: readonly CardID[];
}

/** Shows while one of its cards has today's reward waiting. */
export class BonusCard_RedPoint extends RedPointBase<BonusCardRedPointParts> {
  checkRedPointState(): boolean {
    return this.parts.typeList.some((id) => this.BonusesCardRedPoint(id));
  }

  BonusesCardRedPoint(id: CardID): boolean {
    // A card that the data does not hold counts as not waiting.
    return GameLogic.Modules.Activity.ActivityShopDt.card(id)?.isRewardWaiting ?? false;
  }
}
