import { Component, type Node } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { showEach } from '@/widgets/showEach';
import type { TradeGridData, TradeItemData } from '../Trade_Model';
import type { TradeGridItem } from './TradeGridItem';

export interface TradeGoodsItemParts {
  readonly playerNode: UserInfo_item;
  /** Holds a cell for every stall. */
  readonly list: Node;
  readonly oriCell: () => TradeGridItem;
}

/** One shop: a seller with their stalls, or the player's own stalls, of which one is selected to be filled. */
export class TradeGoodsItem extends Component<TradeGoodsItemParts> {
  private data: TradeItemData | undefined;
  private currSelItem: TradeGridItem | undefined;
  private readonly cells: TradeGridItem[] = [];

  get currSelItemData(): TradeGridData | undefined {
    return this.currSelItem?.data ?? undefined;
  }

  getData(): TradeItemData | undefined {
    return this.data;
  }

  /** In the own shop the first stall that can take goods is selected, unless the wanted one can. */
  setData(shop: TradeItemData, wanted = 0): void {
    const { playerNode } = this.parts;
    const { userData: seller, gridDataArr: stalls } = shop;
    this.data = shop;
    playerNode.node.active = seller !== undefined;
    if (seller) playerNode.SetData(seller);
    while (this.cells.length < stalls.length) this.addCell();
    showEach(this.cells, stalls, (cell, stall) => cell.setData(stall, seller?.userId ?? 0));
    const free = seller ? [] : this.cells.filter(({ data }) => data?.canSell);
    this.changeSelItem(free.find(({ data }) => data?.position === wanted) ?? free[0]);
  }

  private addCell(): void {
    const cell = this.parts.oriCell();
    cell.RegisterClickFunction(this.itemSel_or_unlock, this);
    this.parts.list.addChild(cell.node);
    this.cells.push(cell);
  }

  /** Without a cell, a stall was unlocked. */
  private itemSel_or_unlock(cell?: TradeGridItem): void {
    if (cell) this.changeSelItem(cell);
    else if (this.data) this.setData(this.data);
  }

  private changeSelItem(cell: TradeGridItem | undefined): void {
    if (this.currSelItem) this.currSelItem.isChecked = false;
    this.currSelItem = cell;
    if (cell) cell.isChecked = true;
  }
}
