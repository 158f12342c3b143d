/*
 * Shows the daily tasks as a list with a reward bar above it. updateView asks for the tasks
 * through taskManager and, on the reply, draws the bar and the list; it is also what news on the
 * two daily red dots runs. A claim redraws the list alone. Each time the list is drawn, the
 * tutorial gets a chance to attach to its first row.
 */
import { EventID } from '@/base/EventID';
import { listen, reloadOnNews } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Component, type VirtualList } from '@/engine';
import type { MilestoneBar } from '@/game/items/milestones/MilestoneBar';
import type { ProgressRewardTip } from '@/game/items/ProgressRewardTip';
import { PropUtil } from '@/game/items/PropUtil';
import type { FlySource } from '@/game/items/ShowReward';
import { MenuGuide } from '../../menu/menuGuides';
import type { TaskSvrData } from '../Task_Model';
import type { Task_Item } from './Task_Item';

/** The tutorial's step that claims the first row, and the task that it expects there. */
const CLAIM_STEP = 3;
const TUTORIAL_TASK = 1001;

export interface TaskDailyPanelParts {
  readonly dailyList: VirtualList<Task_Item>;
  readonly rewardProgress: MilestoneBar;
  readonly rewardsTips: ProgressRewardTip;
}

/** The daily page: today's tasks below the bar of their activity points. */
export class TaskDailyPanel extends Component<TaskDailyPanelParts> {
  override onLoad(): void {
    listen(this, EventID.SHOW_PRO_REWARDONTIP, ({ Params1, Params2 }) => this.parts.rewardsTips.Show(Params1, Params2));
    reloadOnNews(this, this.updateView, RedDotType.dailyTask, RedDotType.dailyprogress);
  }

  updateView(): void {
    GameLogic.Modules.taskManager.dailyTaskInfo(() => {
      // The panel may have been destroyed while the request was under way.
      if (!this.isValid) return;
      this.parts.rewardProgress.InitRewards();
      this.changeList();
    });
  }

  private changeList(): void {
    // The cell's flySources are read at the tap, because setData replaces that array whenever the
    // cell is filled again.
    this.parts.dailyList.show(GameLogic.Modules.taskManager.dailyTaskSvrArr, (cell, row) =>
      cell.setData(row, () => this.getReward(row, cell.flySources)),
    );
    // Comes after the list is shown, as it needs the first cell.
    this.addGuide();
  }

  private addGuide(): void {
    const { Guide, taskManager } = GameLogic.Modules;
    const first = this.parts.dailyList.cellAt(0);
    // An empty list has no first cell, and a first row with another task is not the one that the
    // tutorial expects.
    if (!first || taskManager.dailyTaskSvrArr[0]?.taskId !== TUTORIAL_TASK) return;
    if (Guide.IsStepRuning(MenuGuide.Task, CLAIM_STEP))
      Guide.addUICatch(MenuGuide.Task, [CLAIM_STEP], first.getBtn.node);
  }

  private getReward(row: TaskSvrData, flySources: readonly FlySource[]): void {
    GameLogic.Modules.taskManager.dailyTaskReward(row, () => {
      // Stands before the validity check, so the tutorial moves on even if the panel was closed
      // before the reply came.
      GameLogic.Modules.Guide.checkUINextStep(MenuGuide.Task, CLAIM_STEP);
      if (!this.isValid) return;
      PropUtil.ShowRewardFly(flySources);
      this.changeList();
    });
  }
}
