/*
 * Lists the sellers of one kind, friends or guild members, and keeps their rows in step with
 * purchases. The manager owns the seller array; the panel remembers just the kind it shows. A new
 * kind is loaded and scrolled to the top, while a reload leaves the scroll position alone.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import { SellerList } from '../tradeApi';
import type { TradeGoodsItem } from './TradeGoodsItem';

export interface TradeGoodsPanelParts {
  readonly goodsList: VirtualList<TradeGoodsItem>;
  /** Shown when nobody sells anything. */
  readonly tipNode: Node;
  readonly tipLab: Label;
}

const NO_SELLERS = { [SellerList.Friends]: '暂无好友上架商品~', [SellerList.Guild]: '暂无商会成员上架商品~' } as const;

/** The friends or the guild members who have goods on sale, a row each. */
export class TradeGoodsPanel extends Component<TradeGoodsPanelParts> {
  private readonly manager = GameLogic.Modules.tradeManager;
  private listType = SellerList.Friends;

  override onLoad(): void {
    listen(this, EventID.TRADE_BUY_RET, this.updateSomePlayer);
  }

  async updateView(listType: SellerList): Promise<void> {
    this.listType = listType;
    if (await this.reload()) this.parts.goodsList.scrollTo(0);
  }

  /** False when nothing has come to be shown. */
  async reload(): Promise<boolean> {
    // The panel may be gone once the wait is over, so `isValid` is tested after the reply and not
    // before.
    if (!(await this.manager.reqList(this.listType)) || !this.isValid) return false;
    this.changeShow();
    return true;
  }

  private changeShow(): void {
    const { goodsList, tipNode, tipLab } = this.parts;
    const sellers = this.manager.tradeInfoArr;
    goodsList.node.active = sellers.length > 0;
    tipNode.active = sellers.length === 0;
    tipLab.text = localize(NO_SELLERS[this.listType]);
    goodsList.show(sellers, (row, seller) => row.setData(seller));
  }

  private updateSomePlayer({ Params1: sellerId }: EventPayload<EventID.TRADE_BUY_RET>): void {
    const seller = this.manager.findSeller(sellerId);
    if (!seller) return;
    if (seller.gridDataArr.some((stall) => stall !== null)) {
      // The row is found by the identity of its shop object. A seller without a row at present
      // needs no drawing here.
      this.parts.goodsList.cells.find((row) => row.getData() === seller)?.setData(seller);
      return;
    }
    // With the last goods bought, the seller leaves the manager's array, and a full redraw lets
    // the hint appear if nobody remains.
    this.manager.tradeInfoArr = this.manager.tradeInfoArr.filter((other) => other !== seller);
    this.changeShow();
  }
}
