/*
 * Lets the player choose a number of pieces and exchange an item for them. OnEnterStart registers
 * the handlers, and OnEnterDone fills the dialog and sets the stepper, whose change handler shows
 * the cost. Buying checks the total price and sends the order; its callback moves the tutorial on
 * and closes the dialog. The goods are read from the view's parameter at each use and not stored,
 * so an open dialog can be refilled for other goods.
 */
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label } from '@/engine';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ChangeCountCom } from '@/widgets/ChangeCountCom';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ShopGoodsItem } from '../ExchangeShop_Model';
import { EXCHANGE_GUIDE } from './exchangeGuide';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ExchangeShopTipView]: ShopGoodsItem;
  }
}

export interface ExchangeShopTipViewParts {
  readonly item: Prop_TotalItem;
  readonly txtDes: Label;
  readonly changeCount: ChangeCountCom;
  readonly consumeIcon: PropImgSimple;
  readonly txtNum: Prop_NumberLabel;
  readonly btnBuy: SimpleButton;
}

/** Asks how many pieces to buy. */
export class ExchangeShopTipView extends UIViewBase<ExchangeShopTipViewParts, ViewType.ExchangeShopTipView> {
  private get goodsData(): ShopGoodsItem {
    return this.GetParam();
  }

  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.Shop_ExchangeShopGoods);
    const { btnBuy, changeCount } = this.parts;
    btnBuy.RegisterClickFunction(this.buy, this);
    changeCount.RegisterChangeFunc(this.showCost, this);
    const { Guide } = GameLogic.Modules;
    Guide.addUICatch(EXCHANGE_GUIDE.id, [EXCHANGE_GUIDE.buyStep], btnBuy.node);
    // The tutorial keeps the dialog when no answer comes, and ends once the purchase is found.
    Guide.currentGuideInfo?.registerEvent(this.SelfClose, this);
  }

  override OnEnterDone(): void {
    const { item, txtDes, consumeIcon, changeCount } = this.parts;
    const { piece, price, limit, BuyNum } = this.goodsData;
    item.SetPropCount_model(piece);
    item.RegisterClickCallBack((itemId) => PropUtil.ShowPropTip({ itemId, count: 0 }), this);
    txtDes.text = tlan(ConfigUtil.getConfigByItemId(piece.itemId)?.description ?? '');
    consumeIcon.SetPropID(price.itemId);
    // Whole pieces only: with 250 held at a price of 60, floor(250 / 60) gives 4. The inner
    // Math.max keeps a price of 0 from dividing by zero.
    const affordable = Math.floor(PropUtil.getItemCount_ByItemId(price.itemId) / Math.max(1, price.count));
    // Where there is a limit, what is left of it sets the maximum and the player's holdings do
    // not: a limit of 5 with 3 bought allows 2. The maximum never falls below 1, so the cost of
    // one piece can be shown even to a player who cannot pay it.
    changeCount.currentMax = Math.max(1, limit === undefined ? affordable : limit - BuyNum);
    // Starts over at one piece, so that a dialog refilled for other goods does not keep the count
    // chosen before.
    changeCount.count = 1;
  }

  /** Two fingers can open two goods at once. */
  override onUpdateData(): void {
    this.OnEnterDone();
  }

  private showCost(pieces: number): void {
    // The price is per piece, so 3 pieces at 60 need 180.
    const { itemId, count } = this.goodsData.price;
    this.parts.txtNum.SetPropIdAndNeedCount(itemId, pieces * count);
  }

  private buy(): void {
    const { goodsData } = this;
    const { itemId, count: each } = goodsData.price;
    const { count } = this.parts.changeCount;
    // The stepper's maximum does not promise that the player can pay, as it may come from the
    // limit or from the floor of 1. The total is therefore checked here before anything is sent.
    if (!PropUtil.canPay({ itemId, count: count * each })) return;
    const { ExchangeShop, Guide } = GameLogic.Modules;
    // The goods and the count travel in one string: 4 pieces of goods 1203 become `1203#4`. The
    // dialog stays open until the callback runs.
    ExchangeShop.SendBuyExchangeShopItem(goodsData.GoodsCfg.store_id, [`${goodsData.goodsID}#${count}`], () => {
      Guide.checkUINextStep(EXCHANGE_GUIDE.id, EXCHANGE_GUIDE.buyStep);
      this.SelfClose();
    });
  }
}
