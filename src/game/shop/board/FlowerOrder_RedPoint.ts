import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** On one reward box of the order board: it can be claimed. */
export class FlowerOrder_RedPoint extends RedPointBase {
  private progressID = 0;

  SetProgressID(id: number): void {
    this.progressID = id;
    this.check();
  }

  checkRedPointState(): boolean {
    const row = CJTable.Instance.Config_progress_reward_map.get(this.progressID);
    return row !== undefined && GameLogic.Modules.FlowerOrder.isBoxClaimable(row);
  }
}
