/*
 * Shows the shops of one entrance as tabs and requests a shop's offer whenever its tab is
 * selected. The reply sets the current index, the header and the countdown, and then showOffer
 * draws the goods from the shared shop data, as it also does on the goods refresh event. The end
 * of the countdown and the CAUGHT_UP event repeat the request for the selected tab. Handlers are
 * attached in OnEnterStart, before OnEnterDone fills the tabs and selects one.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { director, type Label, type Node, type VirtualList } from '@/engine';
import type { MoneyItem } from '@/game/items/MoneyItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import { type CountdownLabel, formatCountdown } from '@/widgets/CountdownLabel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import { ExchangeShopType } from '../exchangeApi';
import type { ListTab } from '../ListTab';
import { EXCHANGE_GUIDE } from './exchangeGuide';
import type { GoodsItem } from './GoodsItem';

export interface ExchangeShopViewParts {
  readonly moneyItemMap: readonly MoneyItem[];
  readonly btnHelp: SimpleButton;
  readonly refreshNode: Node;
  readonly refreshIcon: PropImgSimple;
  readonly txtRefreshNum: Label;
  readonly btnRefresh: SimpleButton;
  readonly timeNode: Node;
  readonly txtTime: CountdownLabel;
  readonly itemView: VirtualList<GoodsItem>;
  readonly tglView: VirtualList<ListTab>;
}

/** The client's clock may be this far ahead, and asking too early would bring the old offer again. */
const RELOAD_DELAY = 1;

/** The shops of one entrance, a tab for each. */
export class ExchangeShopView extends UIViewBase<ExchangeShopViewParts, ViewType.ExchangeShopView> {
  private readonly manager = GameLogic.Modules.ExchangeShop;
  /**
   * Shared state that holds one shop at a time. Its shopId tells which, and showOffer checks that
   * before drawing.
   */
  private readonly shop = this.manager.ExchangeShopData;
  private ids: readonly number[] = [];
  /**
   * The tab whose shop is on display. It is -1 when the caller names none, and ids[-1] is
   * undefined, so RefreshShop then sends nothing.
   */
  private currentIndex = -1;

  override OnEnterStart(): void {
    const { btnHelp, btnRefresh, tglView } = this.parts;
    // Parameters of the opening take precedence over QuickData. With neither, the view has no tabs
    // and no selection.
    const { ids = [], idx = -1 } = this.GetParam() ?? this.manager.QuickData ?? {};
    this.ids = ids;
    this.currentIndex = idx;
    btnHelp.RegisterClickFunction(openHelp, this);
    btnRefresh.RegisterClickFunction(this.OnRefreshExchangeShop, this);
    tglView.onSelect = (_tab, index) => this.OnSelect(index);
    listen(this, EventID.EXCHANGESHOP_REFRESHGOODS, this.showOffer);
    listen(this, EventID.CAUGHT_UP, () => this.RefreshShop(tglView.selectedIndex));
  }

  override OnEnterDone(): void {
    const { tglView } = this.parts;
    tglView.show(this.ids, (tab, shopId, index) => this.OnSetCell(tab, shopId, index));
    tglView.scrollTo(this.currentIndex);
    // The selection comes last, when the tabs exist and onSelect is in place.
    tglView.selectedIndex = this.currentIndex;
  }

  private OnSetCell(tab: ListTab, shopId: number, index: number): void {
    const { id, tabStep, tabIndex } = EXCHANGE_GUIDE;
    tab.SetLabal(tlan(this.manager.ExchangeShopCfg(shopId)?.name ?? ''));
    if (index === tabIndex) GameLogic.Modules.Guide.addUICatch(id, [tabStep], tab.node);
  }

  private OnSelect(index: number): void {
    const { id, tabStep, tabIndex } = EXCHANGE_GUIDE;
    this.RefreshShop(index);
    if (index === tabIndex) GameLogic.Modules.Guide.checkUINextStep(id, tabStep);
  }

  /**
   * Nothing on the page changes until the reply comes, so the former shop stays visible while the
   * request is under way. An index without a shop ends here.
   */
  private RefreshShop(index: number): void {
    const shopId = this.ids[index];
    if (shopId === undefined) return;
    this.manager.SendExchangeShopInit(shopId, () => {
      // The view may have been closed while the request was under way.
      if (!this.isValid) return;
      const { timeNode, refreshNode, moneyItemMap, itemView } = this.parts;
      // Compared before currentIndex is overwritten: another shop starts at the top, while a
      // reload of the same one keeps the player's place in the list.
      if (index !== this.currentIndex) itemView.scrollTo(0);
      // Must precede showOffer, which drops an offer whose shopId does not belong to this index.
      this.currentIndex = index;
      // A regular shop shows neither row, a timed one the time alone, and a refreshable one both.
      timeNode.active = this.shop.ShopType !== ExchangeShopType.Regular;
      refreshNode.active = this.shop.ShopType === ExchangeShopType.Refreshable;
      this.startCountdown();
      showEach(moneyItemMap, this.shop.ExchangeCfg?.currency_id ?? [], (cell, item) => cell.SetMoneyItem(item.int(0)));
      this.showOffer();
    });
  }

  private startCountdown(): void {
    const { txtTime, tglView } = this.parts;
    // Ends the countdown of the former shop first, so that it cannot trigger a reload for a shop
    // that has none.
    txtTime.stop(formatCountdown(0));
    if (this.shop.ShopType === ExchangeShopType.Regular || this.shop.IsTimeEnd) return;
    // The target lies one second after the close, and the format takes that second off again. With
    // closeTime 1000, the label reads 5 at 995 and 0 at 1000, and the reload goes out at 1001.
    txtTime.countTo(this.shop.closeTime + RELOAD_DELAY, {
      format: (seconds) => formatCountdown(seconds - RELOAD_DELAY),
      onEnd: () => this.RefreshShop(tglView.selectedIndex),
    });
  }

  private showOffer(): void {
    const { btnRefresh, refreshIcon, txtRefreshNum, itemView } = this.parts;
    const { shopId, refreshPrice, goodsItemList } = this.shop;
    // A purchase made in an earlier opening may be answered before this one's shop has come.
    if (shopId !== this.ids[this.currentIndex]) return;
    if (refreshPrice) {
      // The label still holds the former price here, so the touch is renewed only when the count
      // differs. This has to stay above the assignment of the new text.
      if (txtRefreshNum.text !== String(refreshPrice.count)) director.touches.renew(btnRefresh.node);
      refreshIcon.SetPropID(refreshPrice.itemId);
      txtRefreshNum.text = refreshPrice.count;
    }
    itemView.show(
      goodsItemList,
      (cell, goods, index) => {
        cell.InitGoods(goods);
        // The tutorial points at the first goods, whose cell is known only while the list fills
        // it.
        if (index === 0) this.markFirstGoods(cell);
      },
      'goodsID',
    );
  }

  private markFirstGoods(cell: GoodsItem): void {
    const { id, goodsStep, tabIndex } = EXCHANGE_GUIDE;
    // Limited to the tutorial's tab, as the first goods of the other shops would otherwise
    // register for the same step.
    if (this.currentIndex === tabIndex) GameLogic.Modules.Guide.addUICatch(id, [goodsStep], cell.parts.btnBuy.node);
  }

  private OnRefreshExchangeShop(): void {
    const { refreshPrice, shopId } = this.shop;
    // Without a refresh price, or when it cannot be paid, no request is sent. The new offer
    // arrives through the goods refresh event rather than a callback here.
    if (refreshPrice && PropUtil.canPay(refreshPrice)) this.manager.SendExchangeShopRefresh(shopId);
  }
}

function openHelp(): void {
  UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.ExchangeShopView } });
}
