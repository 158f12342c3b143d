/*
 * Shows one bag entry and decides what a tap on it opens. UpdateItem stores the entry and its
 * page, then refreshes picture and badge; the tap handler reads the stored pair later, so a reused
 * cell acts on what it shows now.
 */
import { ConfigUtil } from '@/config/ConfigUtil';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Component } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { BagToggleType } from '../Bag';
import { isPill } from '../itemsApi';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUtil } from '../PropUtil';
import type { BagItem_RedPoint } from './BagItem_RedPoint';

export interface BagPropItemParts {
  readonly prop_TotalItem: Prop_TotalItem;
  readonly redPoint: BagItem_RedPoint;
}

/** One cell of the bag: an entry, or on the fusion page a recipe's product. */
export class BagPropItem extends Component<BagPropItemParts> {
  itemData: PropCount_Model = { itemId: 0, count: 0 };
  private packageType = BagToggleType.items;

  override onLoad(): void {
    // Registered once per cell, not per entry, so refilling the cell does not add handlers.
    this.parts.prop_TotalItem.RegisterClickCallBack(this.OnPropClick_ClickCallBack, this);
  }

  UpdateItem(data: PropCount_Model, packageType: BagToggleType): void {
    const { prop_TotalItem, redPoint } = this.parts;
    this.itemData = data;
    this.packageType = packageType;
    const isRecipe = packageType === BagToggleType.fusion;
    prop_TotalItem.NumberActive = !isRecipe;
    // On the fusion page the entry's id is a recipe's. Only the picture uses the product's id, or
    // 0 if there is none; badge and tip keep the recipe's id.
    prop_TotalItem.SetPropCount_model(
      isRecipe ? { itemId: ConfigUtil.getFusionOutData(data.itemId)?.itemId ?? 0, count: data.count } : data,
    );
    redPoint.SetPropID(data.itemId, packageType);
  }

  private OnPropClick_ClickCallBack(): void {
    const { itemId, count } = this.itemData;
    if (this.packageType === BagToggleType.fusion) {
      PropUtil.ShowPropFusionTip({ itemId, count });
      return;
    }
    const item = ConfigUtil.getConfigByItemId(itemId);
    // An item without a row also lands here and gets the plain tip.
    if (!item?.can_use) PropUtil.ShowPropTip({ itemId, count });
    else if (isPill(item)) UIManager.Instance.Open(ViewType.PropUseCommonTipView, { params: this.itemData });
    else PropUtil.ShowPropUseTip({ itemId, count });
    // Not reached for a recipe, which returned above.
    RedPointUtil.ClickNewItem(this.packageType, itemId);
  }
}
