/*
 * Shows the log of the player's sales and loads it again on tradeItem news. Each load asks the
 * manager, whose `logDataArr` is then read in the callback, so the view holds no copy of its own.
 * An empty log brings up the hint.
 */
import { reloadOnNews } from '@/base/EventMgr';
import { formatPassTimes, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import type { Label, ListCell, Node, RichText, VirtualList } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { TradeLogData } from '../Trade_Model';

export interface SaleRow extends ListCell {
  readonly buyer: UserInfo_item;
  readonly timeLab: Label;
  readonly descLab: RichText;
}

const SALE_TEXT = '购买了<color=#d98314>{0}x{1}</color>\n您获得了<color=#4ea15a>{2}x{3}</color>';

interface TradeLogParts {
  readonly list: VirtualList<SaleRow>;
  readonly noSales: Node;
}

/** Who has bought from the player's stalls, what, and when. */
export class TradeLogView extends UIViewBase<TradeLogParts, ViewType.TradeLogView> {
  override OnEnterDone(): void {
    this.load();
    reloadOnNews(this, this.load, RedDotType.tradeItem);
  }

  private load(): void {
    const manager = GameLogic.Modules.tradeManager;
    manager.reqTradeInfoList(() => {
      // The reply can come after the view has been closed, when its parts must not be touched.
      if (!this.isValid) return;
      this.parts.noSales.active = manager.logDataArr.length === 0;
      this.parts.list.show(manager.logDataArr, drawSale);
    });
  }
}

function drawSale({ buyer, timeLab, descLab }: SaleRow, sale: TradeLogData): void {
  // The order must match the placeholders of `SALE_TEXT`: 5 of item A sold for 100 of item B gives
  // [A, 5, B, 100] for {0} to {3}.
  const values = [sale.goodsInfo, sale.rewardInfo].flatMap(({ itemId, count }) => [
    PropUtil.GetPropName(itemId),
    count,
  ]);
  buyer.SetData(sale.userInfo);
  timeLab.text = formatPassTimes(sale.time);
  descLab.text = wlan(localize(SALE_TEXT), ...values);
}
