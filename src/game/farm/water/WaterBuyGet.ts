/*
 * Sells water for diamonds, one purchase per click. `refreshView` reads the day's purchases and
 * stores the next price in `cost`; `clickBuy` checks that stored price, sends the request and
 * refreshes once it is answered, so the next click meets the next price.
 */
import { localize } from '@/base/localization';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { renewIfShort } from '@/game/items/renewIfShort';
import { BonusID } from '@/game/player/BonusID';
import { WaterSource } from '@/game/player/playerApi';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface WaterBuyGetParts {
  /** The purchases left today. */
  readonly word: Label;
  /** The water that one brings. */
  readonly numLabel: Label;
  /** Its price. */
  readonly propItem: Prop_TotalItem;
  readonly btn: SimpleButton;
}

/** Water for diamonds, dearer with each of the day's purchases. */
export class WaterBuyGet extends Component<WaterBuyGetParts> {
  private cost: ItemAmount | undefined;

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.clickBuy, this);
    this.refreshView();
  }

  refreshView(): void {
    const { word, numLabel, propItem, btn } = this.parts;
    const { User, Bonus } = GameLogic.Modules;
    const purchases = User.purchase.GetPurchase(Function_ID.BuyWaterCostBunus_1008);
    // The daily allowance is a bonus value, from which the purchases made are taken. With an
    // allowance of 10 and 3 purchases, 7 are left; without a purchase record all 10 are.
    const left = Bonus.GetBonusTotalValue(BonusID.B2_BuyWaterCount) - (purchases?.info ?? 0);
    const next = purchases?.NextPurchaseCfg;
    this.cost = firstAmount(next?.cost);
    word.text = `${localize('今日剩余购买')}:${left}`;
    numLabel.text = firstAmount(next?.reward)?.count ?? 0;
    if (this.cost) propItem.SetPropCount_model(this.cost);
    btn.SetEnableWithGray(left > 0);
  }

  private clickBuy(): void {
    if (!this.cost || !PropUtil.canPay(this.cost)) return;
    GameLogic.Modules.User.send_receiveWater(WaterSource.Diamonds, 0, () => {
      if (!this.isValid) return;
      this.refreshView();
      // `refreshView` has just replaced `cost`, so this looks at the price of the next purchase
      // and not at the one just paid.
      renewIfShort(this.parts.btn.node, this.cost ? [this.cost] : []);
    });
  }
}
