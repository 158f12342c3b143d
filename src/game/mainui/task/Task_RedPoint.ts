/*
 * Decides whether a task badge is lit. A badge holds a list of conditions, given as a part or
 * chosen by SetRedID, and lights when at least one of them is met. The list-wide conditions read
 * shared red dot states, while the one for a single box compares the bag with the box from
 * SetProgressID. Both setters check again at once.
 */
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

/** What a task badge can be lit by. */
export enum TaskBadge {
  Daily = 1,
  Achievement = 2,
  ThisBox = 3,
  AnyDailyBox = 4,
}

/** The id of the task screen's daily tab; the others are `task_toggle` rows. */
export const DAILY_TAB = 0;

/** The badge of a task tab, of a daily box and of the menu's task item. */
export class Task_RedPoint extends RedPointBase<RedPointParts & { readonly stateParams?: readonly TaskBadge[] }> {
  private stateParams = this.parts.stateParams ?? [];
  /**
   * Stays undefined until SetProgressID is called, and until then ThisBox is unlit.
   */
  private box: CJ_progress_reward | undefined;

  SetRedID(tabId: number): void {
    this.stateParams = tabId === DAILY_TAB ? [TaskBadge.Daily, TaskBadge.AnyDailyBox] : [TaskBadge.Achievement];
    this.check();
  }

  SetProgressID(box: CJ_progress_reward): void {
    this.box = box;
    this.check();
  }

  checkRedPointState(): boolean {
    // This gate covers the achievement badge as well as the daily ones.
    if (!GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.DailyTask_1010)) return false;
    return this.stateParams.some((state) => this.isOn(state));
  }

  private isOn(state: TaskBadge): boolean {
    switch (state) {
      case TaskBadge.Daily:
        return RedPointUtil.GetRedDotStateByRedType(RedDotType.dailyTask);
      case TaskBadge.Achievement:
        return RedPointUtil.GetRedDotStateByRedType(RedDotType.achieveTask);
      case TaskBadge.AnyDailyBox:
        return RedPointUtil.GetRedDotStateByRedType(RedDotType.dailyprogress);
      case TaskBadge.ThisBox:
        return this.isBoxClaimable();
    }
  }

  private isBoxClaimable(): boolean {
    const { Bag, taskManager } = GameLogic.Modules;
    // A claimed box is ruled out first, since the bag may still hold enough of the target item
    // after the claim.
    if (!this.box || taskManager.taskProRewardBeenGet(this.box.target_value)) return false;
    return Bag.getCountByItem(this.box.target_prop) >= this.box.target_value;
  }
}
