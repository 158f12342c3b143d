/*
 * Fills a list with the reward of each level in the cart's table and moves it to the first row
 * still to be claimed. The rows come from the table, their claimed state from the cart's data.
 * Later tour updates redraw the cells without starting another scroll.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Label, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import { LevelRewardState, type PveHuacheData } from '../PveHuacheData';
import { levelRewardItems } from './levelRewardItems';
import type { PveHuacheLevelRewardItem } from './PveHuacheLevelRewardItem';

export interface LevelRewardParts {
  readonly list: VirtualList<PveHuacheLevelRewardItem>;
  readonly lvLab: Label;
}

const SCROLL_SECONDS = 0.5;

/** The rewards of all the cart's levels, scrolled to the first that is not claimed. */
export class PveHuacheLevelRewardView extends UIViewBase<LevelRewardParts> {
  override OnEnterDone(): void {
    const cart = GameLogic.Modules.Pve.HuacheData;
    if (!cart) return;
    this.parts.lvLab.text = `LV:${cart.level}`;
    this.updateView(cart);
    listen(this, EventID.Pve_FlushTourData, () => this.parts.list.refresh());
  }

  private updateView(cart: PveHuacheData): void {
    const { list } = this.parts;
    const rows = CJTable.Instance.Config_cruise_car_map.values();
    list.show(rows, (cell, row, index) => {
      // The claimed row may have no cell on screen by then, hence the optional call.
      cell.onClaimed = (claimed) => list.cellAt(claimed)?.showClaimed();
      cell.UpdateView(index, levelRewardItems(row));
    });
    const unclaimed = rows.findIndex(({ id }) => cart.GetRewardStateByLv(id) !== LevelRewardState.Claimed);
    // With the first three rows claimed findIndex gives 3. With all of them claimed it gives -1,
    // and the last row is the target instead.
    list.scrollTo(unclaimed >= 0 ? unclaimed : rows.length - 1, SCROLL_SECONDS);
  }
}
