import type { Node } from '@/engine';
import { FlowerOrder_RewardTips } from '@/game/shop/board/FlowerOrder_RewardTips';
import type { GuildDonate_ProgressRewardItem } from './GuildDonate_ProgressRewardItem';

/** Lists what a donation box holds, above the box. */
export class GuildDonate_RewardTips extends FlowerOrder_RewardTips {
  Show1(node: Node, box: GuildDonate_ProgressRewardItem): void {
    this.Show(node, box);
  }
}
