import { Function_ID } from '@/core/unlock/Function_ID';
import { MilestoneBar } from '@/game/items/milestones/MilestoneBar';

/** Today's activity points and their boxes. */
export class Task_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.DailyTask_1010;
}
