import { Function_ID } from '@/core/unlock/Function_ID';
import { MilestoneBar } from '@/game/items/milestones/MilestoneBar';
import { PropID } from '@/game/items/PropID';

/** The order board's bar of served orders, with its reward boxes. */
export class FlowerOrder_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.FlowerOrder_1004;
  protected override readonly pointsItemId = PropID.FlowerOrder_Progress;
}
