/*
 * Adds an item cell to a milestone box, filled from the row's target reward when the row is set.
 * Which boxes count as claimed is read from the task manager each time, so no copy can go stale.
 */
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { MilestoneBox, type MilestoneBoxParts } from '@/game/items/milestones/MilestoneBox';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';

/** A box of the seven-day bar, which shows the first of its rewards. */
export class SevenTask_ProgressRewardItem extends MilestoneBox<MilestoneBoxParts & { readonly item: Prop_TotalItem }> {
  protected get claimedTargets(): number[] {
    return GameLogic.Modules.taskManager.sevenDayGetProRewardArr;
  }

  override setPW(row: CJ_progress_reward): void {
    super.setPW(row);
    const [first] = PropUtil.GetPropCount_ByConfigObjectParamArr(row.target_reward);
    // A row without rewards leaves the cell as it is.
    if (first) this.parts.item.SetPropCount_model(first);
  }
}
