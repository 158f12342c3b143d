/*
 * Shows the task of one type and opens its details on a tap. The task is read from the ShopUpgrade
 * module at each use and not kept here, so draw has to be called again before a change in it
 * shows.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { rowText } from '../rowText';
import type { UpgradeTaskType } from '../ShopUpgrade';
import type { ShopTaskRecord } from '../shopApi';
import type { UpgradeTask_Res } from './UpgradeTask_Res';

export interface ShopUpgradeItemParts {
  readonly taskType: UpgradeTaskType;
  readonly unLock: Node;
  readonly lock: Node;
  readonly taskRes: UpgradeTask_Res;
  readonly txtName: Label;
  readonly txtNum: Prop_NumberLabel;
  readonly btnClick: SimpleButton;
}

/** The place of one type of task on the level-up page. It is locked at a level that has no such task. */
export class ShopUpgradeItem extends Component<ShopUpgradeItemParts> {
  get task(): ShopTaskRecord | undefined {
    return GameLogic.Modules.ShopUpgrade.GetUpgradeTask(this.parts.taskType);
  }

  override onLoad(): void {
    this.parts.btnClick.RegisterClickFunction(this.showDetails, this);
  }

  draw(): void {
    const { taskType, lock, unLock, btnClick, taskRes, txtName, txtNum } = this.parts;
    const { task } = this;
    // The lock, the content and the button are set before the early return, so a place whose task
    // has gone is locked again and no longer takes taps.
    lock.active = !task;
    unLock.active = task !== undefined;
    btnClick.SetEnable(task !== undefined);
    if (!task) return;
    txtName.text = rowText(GameLogic.Modules.ShopUpgrade.GetShopUpgradeTaskCfg(task.taskId)?.name);
    txtNum.SetPropAndCustomCount(task.curCnt, task.needCnt);
    taskRes.show(taskType, task);
  }

  private showDetails(): void {
    // Looks the task up at the moment of the tap, so the details open with the module's present
    // record and not with the one last drawn.
    const { task: taskData } = this;
    if (!taskData) return;
    UIManager.Instance.Open(ViewType.ShopUpgradeTaskInfoView, { params: { taskData, type: this.parts.taskType } });
  }
}
