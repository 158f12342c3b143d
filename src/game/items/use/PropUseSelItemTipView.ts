import type { CJ_items } from '@/config/CJ_ConfigFile';
import type { VirtualList } from '@/engine';
import { ItemDropUtil } from '../ItemDropUtil';
import { PropUtil } from '../PropUtil';
import type { PropTipItem } from './PropTipItem';
import { PropUseDialog, type PropUseParts } from './PropUseDialog';

export interface PropUseSelItemParts extends PropUseParts {
  readonly scrollView: VirtualList<PropTipItem>;
}

/** Asks which of a choice pack's options to take, and how many packs to open. */
export class PropUseSelItemTipView extends PropUseDialog<PropUseSelItemParts> {
  /** The choice is an item, not a cell: cells are reused as the list scrolls. */
  private selectItemID: number | undefined;

  protected updateView(item: CJ_items): void {
    const { countCom, scrollView } = this.parts;
    const options = PropUtil.GetPropCount_ByConfigObjectParamArr(
      ItemDropUtil.GetDropCfg(item.use_params)?.drop_content ?? [],
    );
    countCom.count = 1;
    this.selectItemID = options[0]?.itemId;
    scrollView.show(options, (cell, option) => {
      cell.UpdateItemData(option, option.itemId === this.selectItemID);
      cell.RegisterClickCallBack(this.OnItemCallBackHandler, this);
    });
    scrollView.node.height = Math.min(scrollView.scrollView.contentLength, scrollView.node.height);
  }

  protected OnClickHandler(item: CJ_items, count: number): void {
    if (this.selectItemID) this.sendUse(item, count, String(this.selectItemID));
  }

  private OnItemCallBackHandler(cell: PropTipItem): void {
    this.selectItemID = cell.ItemID;
    this.parts.scrollView.refresh();
  }
}
