import { Function_ID } from '@/core/unlock/Function_ID';
import { PropID } from '@/game/items/PropID';
import { MilestoneBar } from '@/game/mainui/task/MilestoneBar';

/** The order board's bar of served orders, with its reward boxes. */
export class FlowerOrder_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.FlowerOrder_1004;
  protected override readonly pointsItemId = PropID.FlowerOrder_Progress;
}
