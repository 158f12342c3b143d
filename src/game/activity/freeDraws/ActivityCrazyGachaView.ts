/*
 * Shows the free-draw tasks and keeps them current while the view is open. Entering and catching
 * up both recount progress before drawing the list, whereas a claimed reward just redraws it.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { CrazyGacha_TaskItem } from './CrazyGacha_TaskItem';

export interface CrazyGachaViewParts {
  readonly list: VirtualList<CrazyGacha_TaskItem>;
}

/** The tasks that pay free draws, counted at each opening. */
export class ActivityCrazyGachaView extends UIViewBase<CrazyGachaViewParts, ViewType.ActivityCrazyGachaView> {
  override OnEnterStart(): void {
    // No recount is needed here: `FreeDraws` has already marked the task as claimed.
    listen(this, EventID.ACTIVITY_CRAZYGACHATASK_DRAWREWARD, this.showTasks);
    listen(this, EventID.CAUGHT_UP, this.OnEnterDone);
  }

  override OnEnterDone(): void {
    GameLogic.Modules.Activity.freeDraws.CrazyGachaData.InitTaskListState();
    this.showTasks();
  }

  private showTasks(): void {
    // `UpdateSort` gives a newly sorted array at each read, so a claimed task moves to its new
    // place.
    const taskList = GameLogic.Modules.Activity.freeDraws.CrazyGachaData.UpdateSort;
    this.parts.list.show(taskList, (cell, task) => cell.IniTask(task), 'taskPortId');
  }
}
