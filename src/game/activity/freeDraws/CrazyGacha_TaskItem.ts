/*
 * Fills one cell of the task list from a task's current status and count. The cell keeps no state
 * of its own, so a change shows when `IniTask` runs again.
 */
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type RichText } from '@/engine';
import type { RewardRow } from '@/game/items/RewardRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { FreeDrawStatus, type FreeDrawTask } from './CrazyGachaViewData';

export interface CrazyGachaTaskItemParts {
  readonly txtName: Label;
  readonly txtProgress: RichText;
  readonly rewardList: RewardRow;
  /** The mark of a claimed task. */
  readonly getNode: Node;
  readonly btnDraw: SimpleButton;
}

/** One task of the free-draw list. */
export class CrazyGacha_TaskItem extends Component<CrazyGachaTaskItemParts> {
  /**
   * A running task shows neither the mark nor the button, just its progress, such as `3/5`.
   */
  IniTask({ taskPortId, task, status, curCnt, needCnt }: FreeDrawTask): void {
    const { txtName, txtProgress, rewardList, getNode, btnDraw } = this.parts;
    rewardList.show(task.reward);
    getNode.active = status === FreeDrawStatus.Claimed;
    btnDraw.node.active = status === FreeDrawStatus.Claimable;
    txtName.text = localize(tlan(task.name));
    txtProgress.text = `${curCnt}/${needCnt}`;
    // The handler holds this task's id, so it has to be registered at each fill; a handler from an
    // earlier fill would claim that earlier task.
    btnDraw.RegisterClickFunction(() => GameLogic.Modules.Activity.freeDraws.req_CrazyGachaTaskDone(taskPortId), this);
  }
}
