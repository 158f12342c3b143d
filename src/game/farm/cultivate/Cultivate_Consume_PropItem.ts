/*
 * Shows one material of a cultivation and lets the player make up a shortage from gift boxes. The
 * page fills each cell through InitItem and then lets one lacking cell at a time show its offer. A
 * yes to the question uses boxes from the bag; when that is done, the cell redraws itself and
 * hands the turn back to the page through List.
 */
import { localize } from '@/base/localization';
import type { ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { isLacking } from '../CultivateManager';

export interface ConsumePropItemParts {
  readonly item: Prop_TotalItem;
  /** The offer of a gift box. */
  readonly gift: Node;
  readonly giftItem: Prop_TotalItem;
  readonly btnUse: SimpleButton;
}

/** One material of a cultivation, with the offer to make up what lacks from gift boxes. */
export class Cultivate_Consume_PropItem extends Component<ConsumePropItemParts> {
  /** The page, which passes the offer on to the next material. */
  List: { ShowChooseGiftState(): void } | undefined;

  private giftID: number | undefined;
  private itemData: ItemAmount = { itemId: 0, count: 0 };

  override onLoad(): void {
    this.parts.btnUse.RegisterClickFunction(this.OnCultivateGift_ClickCallBack, this);
  }

  /**
   * The offer starts hidden even if the material is lacking, because the page decides whose turn
   * it is.
   */
  InitItem(giftID: number | undefined, material: ItemAmount): void {
    this.giftID = giftID;
    this.itemData = material;
    this.parts.gift.active = false;
    this.parts.item.SetPropCount_model(material);
  }

  ShowGift(): void {
    // The cells of one flower share the gift id, so if no box is left here, the next cell would
    // have none to offer either.
    if (!this.giftID || PropUtil.getItemCount_ByItemId(this.giftID) === 0) return;
    this.parts.gift.active = true;
    this.parts.giftItem.SetPropCount_model({ itemId: this.giftID, count: 0 });
  }

  HasNumSatisfy(): { id: number; result: boolean } {
    return { id: this.itemData.itemId, result: !isLacking(this.itemData) };
  }

  private OnCultivateGift_ClickCallBack(): void {
    TipsUtil.ShowConfirm(localize('确定立即补全缺失数量吗'), (confirmed) => confirmed && this.useBoxes(), this);
  }

  /** Counts anew, since the bag may have changed since the cell was filled. */
  private useBoxes(): void {
    const { giftID, itemData } = this;
    if (!giftID) return;
    const boxes = PropUtil.getItemCount_ByItemId(giftID);
    // With 10 needed, 4 owned and 3 boxes, needNum is 6 and min(3, 6) = 3 boxes are used.
    const needNum = itemData.count - PropUtil.getItemCount_ByItemId(itemData.itemId);
    // The answer counts only while the cell exists and still holds the same amount object. Once
    // InitItem has stored another one, a late answer must not end the offer of the new material.
    const onUsed = () => this.isValid && this.itemData === itemData && this.endOffer();
    if (needNum <= 0) this.endOffer();
    else if (boxes === 0) PropUtil.ShowPropTip({ itemId: giftID, count: 0 });
    else GameLogic.Modules.Bag.bagUseItem(onUsed, giftID, Math.min(boxes, needNum), String(itemData.itemId));
  }

  private endOffer(): void {
    // Hides this offer before the page shows the next, so that two never stand side by side.
    this.InitItem(this.giftID, this.itemData);
    this.List?.ShowChooseGiftState();
  }
}
