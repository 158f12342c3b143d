import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import type { Node } from '@/engine';
import { ProgressRewardTip } from '@/game/items/ProgressRewardTip';

/** From the cell to the middle of the bubble's lower edge. */
const BESIDE_CELL = { x: 210, y: -60 };

/** Lists a build reward to the right of its cell. */
export class Lottery_ProgressRewardTip extends ProgressRewardTip {
  ShowTip(cell: Node, row: CJ_public_progress_reward): void {
    this.Show(cell, row, BESIDE_CELL.y, BESIDE_CELL.x);
  }
}
