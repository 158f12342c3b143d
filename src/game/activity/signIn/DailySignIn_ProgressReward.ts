/*
 * Fits the shared milestone bar to daily sign-in by giving it the function id, the item that
 * counts as points and the unit '天'.
 */
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { MilestoneBar } from '@/game/items/milestones/MilestoneBar';

/** The days signed this month, and their boxes. */
export class DailySignIn_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.DailySignIn_1017;
  protected override readonly pointsItemId = GameLogic.Modules.Global.DailySignIn_Progress_ItemID;
  protected override readonly pointsUnit = '天';
}
