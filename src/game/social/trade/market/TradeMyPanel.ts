/*
 * Lets the player pick one of their stalls and then tap an item in the bag, which opens the sell
 * view with both. The shop is requested through the manager and drawn from its `myTradeInfo`. The
 * bag list is built at once from the chosen kind and the search text, without waiting for the
 * shop. Both halves are refreshed when the panel is enabled, on `reload` and on
 * `TRADE_MY_SELL_CHANGE`.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import { GameLogic } from '@/core/GameLogic';
import { Component, type EditBox, type Node, type VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { TradeGridData } from '../Trade_Model';
import { ListingType } from '../tradeApi';
import type { TradeGoodsItem } from './TradeGoodsItem';

export interface TradeMyPanelParts {
  readonly goodsItem: TradeGoodsItem;
  readonly infoBtn: SimpleButton;
  readonly bagList: VirtualList<Prop_TotalItem>;
  readonly noItems: Node;
  readonly togBtnArr: readonly [flowers: SimpleToggle, props: SimpleToggle];
  /** The search box. */
  readonly editBox: EditBox;
}

/** The player's own stalls, above what the bag holds for sale. */
export class TradeMyPanel extends Component<TradeMyPanelParts> {
  private readonly manager = GameLogic.Modules.tradeManager;
  private listingType = ListingType.Flower;

  override onLoad(): void {
    const { infoBtn, editBox, togBtnArr } = this.parts;
    // The callback receives the new state, and only switching on changes the list; the toggle
    // going off is ignored.
    togBtnArr[0].RegisterToggleFunction((isOn) => isOn && this.changeTab(ListingType.Flower), this);
    togBtnArr[1].RegisterToggleFunction((isOn) => isOn && this.changeTab(ListingType.Prop), this);
    infoBtn.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.TradeLogView), this);
    editBox.ended.on(() => this.changeList());
    listen(this, EventID.TRADE_MY_SELL_CHANGE, this.myGridChange);
  }

  override onEnable(): void {
    this.manager.reqMyStore(() => this.isValid && this.drawShop());
    this.changeList();
  }

  /** The stall that is selected stays so. */
  reload(): void {
    // The selection is read when the reply arrives, not when the request leaves, so a stall picked
    // in the meantime is kept.
    this.manager.reqMyStore(() => this.isValid && this.drawShop(this.parts.goodsItem.currSelItemData));
    this.changeList();
  }

  private changeTab(listingType: ListingType): void {
    if (listingType === this.listingType) return;
    this.listingType = listingType;
    this.changeList();
  }

  private changeList(): void {
    const { bagList, noItems, editBox } = this.parts;
    // The search narrows the chosen kind only, and the hint below also appears when nothing
    // matches the text.
    const entries = PropUtil.nameFilter(GameLogic.Modules.Bag.GetItemDataByListType(this.listingType), editBox.text);
    noItems.active = entries.length === 0;
    bagList.show(
      entries,
      (cell, entry) => {
        cell.SetPropCount_model(entry.toPC());
        cell.RegisterClickCallBack(this.clickBagItem, this);
      },
      'itemId',
    );
  }

  private drawShop(selected?: TradeGridData): void {
    if (this.manager.myTradeInfo) this.parts.goodsItem.setData(this.manager.myTradeInfo, selected?.position);
  }

  private myGridChange(): void {
    // No stall is asked for by position, so the selection moves to the first one that can take
    // goods.
    this.drawShop();
    this.changeList();
  }

  private clickBagItem(itemId: number): void {
    // Compared with undefined, so that a position of 0 would still count as a selected stall.
    const pos = this.parts.goodsItem.currSelItemData?.position;
    if (pos === undefined) Logger.info('请选择摊位');
    else UIManager.Instance.Open(ViewType.TradeSellView, { params: { pos, itemId } });
  }
}
