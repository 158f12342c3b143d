import type { Node } from '@/engine';
import type { ProgressRewardRow } from '@/game/items/ProgressRewardManager';
import { ProgressRewardTip } from '@/game/items/ProgressRewardTip';

type Rewards = Pick<ProgressRewardRow, 'target_reward'>;

const ABOVE_BOX = 90;

/** Lists what a reward box holds, above the box. It takes the box's row, or the box itself. */
export class FlowerOrder_RewardTips extends ProgressRewardTip {
  override Show(itemNode: Node, source: Rewards | { readonly progressRewardCfg: Rewards | undefined }): void {
    const row = 'progressRewardCfg' in source ? source.progressRewardCfg : source;
    if (row) super.Show(itemNode, row, ABOVE_BOX);
  }
}
