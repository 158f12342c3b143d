/*
 * Fills one goods card from a ShopGoodsItem and opens the purchase dialog when the card is tapped.
 * InitGoods passes the entry to three methods, for the price, the buying state, and the tag with
 * the limit, and then binds the tap to the same entry. The component keeps no copy, so a changed
 * entry shows after InitGoods is called again. Visibility is written as true or false on every
 * fill, so a card can take over other goods without leftovers.
 */
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type RichText } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ShopGoodsItem } from '../ExchangeShop_Model';
import { GoodsTag } from '../exchangeApi';
import { EXCHANGE_GUIDE } from './exchangeGuide';

export interface GoodsItemParts {
  readonly btnBuy: SimpleButton;
  readonly disCountNode: Node;
  readonly disNum: Label;
  readonly spikesNode: Node;
  readonly txtSpikesDes: Label;
  readonly hotNode: Node;
  readonly txtHotDes: Label;
  readonly item: Prop_TotalItem;
  readonly txtLimit: RichText;
  readonly buySprite: Node;
  readonly sellOutNode: Node;
  readonly consumeNode: Node;
  readonly imgIcon: PropImgSimple;
  readonly txtDiscount: Label;
  readonly txtNum: Label;
  readonly mask: Node;
  readonly maskDes: Label;
}

const REMAINING_COLOR = '#69c83a';

/** One goods entry with its price, limit, lock and tag. */
export class GoodsItem extends Component<GoodsItemParts> {
  InitGoods(goodsData: ShopGoodsItem): void {
    this.RefreshConsume(goodsData);
    this.RefreshBuyState(goodsData);
    this.RefreshLimitState(goodsData);
    this.parts.item.SetPropCount_model(goodsData.piece);
    // The handler captures the entry, so it has to be registered again with each fill. Otherwise a
    // refilled card would open the goods it showed before.
    this.parts.btnBuy.RegisterClickFunction(() => this.OnBuyGoods(goodsData), this);
  }

  private RefreshConsume({ price, listPrice }: ShopGoodsItem): void {
    const { imgIcon, txtNum, txtDiscount } = this.parts;
    imgIcon.SetPropID(price.itemId);
    txtNum.text = price.count;
    txtDiscount.text = listPrice;
    // The struck price appears only if it is higher: 100 against 80 shows it, 80 against 80 hides
    // it.
    txtDiscount.node.active = listPrice > price.count;
  }

  private RefreshBuyState({ SoldOut, UnLock, GoodsCfg }: ShopGoodsItem): void {
    const { buySprite, sellOutNode, consumeNode, mask, maskDes } = this.parts;
    if (buySprite.drawable) buySprite.drawable.grayscale = SoldOut;
    sellOutNode.active = SoldOut;
    consumeNode.active = !SoldOut;
    // The veil covers goods that are sold out as well as goods that are locked.
    mask.active = SoldOut || !UnLock;
    // The lock decides the text: goods both locked and sold out show the unlock condition.
    maskDes.text = UnLock ? localize('售空') : tlan(GoodsCfg.unlock_item_condition);
  }

  private RefreshLimitState({ GoodsCfg, limit, LimitDes, BuyNum }: ShopGoodsItem): void {
    const { disCountNode, hotNode, spikesNode, disNum, txtHotDes, txtSpikesDes, txtLimit } = this.parts;
    // The three comparisons exclude each other, so one tag shows at most, and any other value
    // hides them all.
    disCountNode.active = GoodsCfg.tags === GoodsTag.Discount;
    hotNode.active = GoodsCfg.tags === GoodsTag.Hot;
    spikesNode.active = GoodsCfg.tags === GoodsTag.FlashSale;
    // All three captions get the same text, which spares a choice because two of them at least are
    // hidden.
    for (const caption of [disNum, txtHotDes, txtSpikesDes]) caption.text = tlan(GoodsCfg.tag_text);
    txtLimit.node.active = limit !== undefined;
    // Undefined means unlimited. A limit of 0 is a real limit and is shown.
    if (limit === undefined) return;
    // The coloured number is what remains, not what was bought: a limit of 5 with 2 bought gives
    // 3/5. With 7 bought it gives 0/5, as the remainder is held at zero.
    txtLimit.text = `${localize(LimitDes)}<color=${REMAINING_COLOR}>${Math.max(0, limit - BuyNum)}</color>/${limit}`;
  }

  /**
   * Opens the dialog without buying anything itself. The price is checked last, so canPay is not
   * called for locked or sold-out goods. The tutorial moves on only after the dialog has been
   * asked to open.
   */
  private OnBuyGoods(goodsData: ShopGoodsItem): void {
    if (!goodsData.UnLock || goodsData.SoldOut || !PropUtil.canPay(goodsData.price)) return;
    UIManager.Instance.Open(ViewType.ExchangeShopTipView, { params: goodsData });
    GameLogic.Modules.Guide.checkUINextStep(EXCHANGE_GUIDE.id, EXCHANGE_GUIDE.goodsStep);
  }
}
