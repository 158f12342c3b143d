/*
 * Lets the player pick a count and a unit price for one item and sends the listing request.
 * OnEnterStart sets the title and wires the controls; OnEnterDone reads the config and the bag
 * entry and gives both steppers their ranges. Any stepper change goes through OnChange, which
 * redraws the total, and the two buttons read the steppers at the moment of the tap.
 */
import { localize } from '@/base/localization';
import { ConfigUtil, firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import type { PropDetilInfo } from '@/game/items/tip/PropDetilInfo';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ChangeCountCom } from '@/widgets/ChangeCountCom';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { ListingType } from '../tradeApi';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** `pos` is the selected stall's position. */
    [ViewType.TradeSellView]: { readonly pos: number; readonly itemId: number };
  }
}

export interface TradeSellParts {
  readonly txtTitle: Label;
  readonly DetiInfo: PropDetilInfo;
  readonly changeCnt: ChangeCountCom;
  readonly changePrice: ChangeCountCom;
  readonly priceIcon: PropImgSimple;
  /** The total. */
  readonly sellPrice: Label;
  readonly saleBtn: SimpleButton;
  readonly allSaleBtn: SimpleButton;
}

/** Sets the count and the unit price of goods, and puts them on the selected stall or on all that are free. */
export class TradeSellView extends UIViewBase<TradeSellParts, ViewType.TradeSellView> {
  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.tradeItem_onSell, NetApi.tradeItem_oneKeyOnSell);
    const { txtTitle, sellPrice, changeCnt, changePrice, saleBtn, allSaleBtn } = this.parts;
    // An item without a config, or of another type than Prop, gets the flower title.
    const isProp = ConfigUtil.getConfigByItemId(this.GetParam().itemId)?.list_type === ListingType.Prop;
    txtTitle.text = localize(isProp ? '上架道具' : '上架鲜花');
    sellPrice.text = '';
    saleBtn.RegisterClickFunction(this.saleBtnClick, this);
    allSaleBtn.RegisterClickFunction(this.allSaleBtnClick, this);
    for (const stepper of [changeCnt, changePrice]) stepper.RegisterChangeFunc(this.OnChange, this);
  }

  override OnEnterDone(): void {
    const { DetiInfo, changeCnt, changePrice, priceIcon } = this.parts;
    const { itemId } = this.GetParam();
    const config = ConfigUtil.getConfigByItemId(itemId);
    const entry = GameLogic.Modules.Bag.GetItemDataByItemID(itemId);
    const lowest = firstAmount(config?.down_price);
    // Without a config, a bag entry or a lowest price there is no range to offer, so the view
    // closes itself.
    if (!config || !entry || !lowest) {
      this.SetEnableClose(true);
      this.SelfClose();
      return;
    }
    DetiInfo.propCount_model = entry.toPC();
    // Capped by both the config and the stock: a price_number of 10 with 4 in the bag gives 1 to
    // 4.
    setRange(changeCnt, 1, Math.min(config.price_number, entry.count));
    // A down_price of 5 and an up_price of 20 give 5 to 20. Without an up_price the lowest price
    // is also the highest.
    setRange(changePrice, Math.max(1, lowest.count), firstAmount(config.up_price)?.count ?? lowest.count);
    priceIcon.SetPropID(lowest.itemId);
  }

  private OnChange(): void {
    const { changeCnt, changePrice, sellPrice } = this.parts;
    const total = changeCnt.count * changePrice.count;
    // A product of 0 means that a stepper stands at 0, and the label then keeps its text. A count
    // of 3 at 20 each shows 60.
    if (total !== 0) sellPrice.text = total;
  }

  private saleBtnClick(): void {
    const { changeCnt, changePrice } = this.parts;
    const { pos, itemId } = this.GetParam();
    GameLogic.Modules.tradeManager.reqOnSell(pos, itemId, changeCnt.count, changePrice.count, () => this.SelfClose());
  }

  private allSaleBtnClick(): void {
    const { changeCnt, changePrice } = this.parts;
    const { itemId } = this.GetParam();
    // Takes no stall position, unlike the single listing.
    GameLogic.Modules.tradeManager.reqOneKeyOnSell(itemId, changeCnt.count, changePrice.count, () => this.SelfClose());
  }
}

function setRange(stepper: ChangeCountCom, min: number, max: number): void {
  // The count is assigned last, when both limits of the new range are in place.
  stepper.currentMax = max;
  stepper.currentMin = min;
  stepper.count = min;
}
