import { Function_ID } from '@/core/unlock/Function_ID';
import { MilestoneBar } from '@/game/items/milestones/MilestoneBar';

/** The activity points of the seven days, and their boxes. */
export class SevenTask_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.sevenDayTask_1018;
}
