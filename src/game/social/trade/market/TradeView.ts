/*
 * Switches between the market's tabs and refreshes the visible panel on tradeItem news. The
 * friends' and the guild's tabs share one panel, which is told what to list. Toggles are wired in
 * `OnEnterStart`, before `OnEnterDone` opens the first tab.
 */
import { reloadOnNews } from '@/base/EventMgr';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { SellerList } from '../tradeApi';
import type { TradeGoodsPanel } from './TradeGoodsPanel';
import type { TradeMyPanel } from './TradeMyPanel';

export interface TradeParts {
  readonly goodsPanel: TradeGoodsPanel;
  readonly myPanel: TradeMyPanel;
  readonly togBtnArr: readonly SimpleToggle[];
}

/** What each tab lists; the one in the middle is the player's own shop. */
const TAB_LISTS = [SellerList.Friends, undefined, SellerList.Guild] as const;

/** The market: the friends' stalls, the player's own, and those of the guild's members. */
export class TradeView extends UIViewBase<TradeParts, ViewType.TradeView> {
  /**
   * No tab has the index -1, so the first `changeTab(0)` isn't taken for a repeat.
   */
  private currIndex = -1;

  override OnEnterStart(): void {
    for (const [index, toggle] of this.parts.togBtnArr.entries()) {
      toggle.RegisterToggleFunction((isOn) => isOn && this.changeTab(index), this);
    }
  }

  override OnEnterDone(): void {
    this.changeTab(0);
    const { goodsPanel, myPanel } = this.parts;
    // The panel is chosen when the news arrives, so it is the one visible then.
    reloadOnNews(this, () => void (myPanel.node.active ? myPanel : goodsPanel).reload(), RedDotType.tradeItem);
  }

  private changeTab(index: number): void {
    if (index === this.currIndex) return;
    this.currIndex = index;
    const { goodsPanel, myPanel } = this.parts;
    const listType = TAB_LISTS[index];
    goodsPanel.node.active = listType !== undefined;
    myPanel.node.active = listType === undefined;
    // The own panel needs no call here, as it loads itself on being enabled.
    if (listType) void goodsPanel.updateView(listType);
  }
}
