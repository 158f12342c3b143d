import type { ComponentFactory } from '@/engine';
import { fullScreen, hidden, row, space, surface } from '@/ui/kit';
import { ProgressRewardTip, type ProgressRewardTipParts } from './ProgressRewardTip';
import { ITEM_SIZE } from './Prop_TotalItem.prefab';
import { rewardRow } from './RewardRow.prefab';

/** Add it to a view's root, after everything else. */
export function progressRewardTip(): ProgressRewardTip {
  return progressRewardTipOf(ProgressRewardTip);
}

/** The same look for a feature's own kind of tip. */
export function progressRewardTipOf<Tip extends ProgressRewardTip>(
  type: ComponentFactory<Tip, [ProgressRewardTipParts]>,
): Tip {
  const content = rewardRow(ITEM_SIZE.small);
  const posNode = row({ surface: surface.bubble, padding: space.m, anchorY: 0 }, content);
  return hidden(fullScreen(posNode)).addComponent(type, { posNode, content });
}
