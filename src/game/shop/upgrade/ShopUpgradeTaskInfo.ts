/*
 * Fills the dialog of one shop task from the record and type it was opened with. The texts, counts
 * and rewards are drawn once on entering, while the ending of the dialog is drawn again by
 * drawState after each shop refresh and after a claim. The jump button leads to where the task is
 * done, and the reward button claims through the ShopUpgrade module.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import type { Label, Node } from '@/engine';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import type { RewardRow } from '@/game/items/RewardRow';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { rowText } from '../rowText';
import { isFinished, TaskRewardState, type UpgradeTaskType } from '../ShopUpgrade';
import type { ShopTaskRecord } from '../shopApi';
import type { UpgradeTask_Res } from './UpgradeTask_Res';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ShopUpgradeTaskInfoView]: { taskData: ShopTaskRecord; type: UpgradeTaskType };
  }
}

export interface TaskInfoParts {
  readonly taskRes: UpgradeTask_Res;
  readonly txtName: Label;
  readonly txtDes: Label;
  readonly txtNum: Prop_NumberLabel;
  readonly rewardList: RewardRow;
  readonly btnJump: SimpleButton;
  readonly btnReward: SimpleButton;
  /** The mark of a reward that is claimed. */
  readonly finishNode: Node;
}

/** One task of the shop's level, with the way to where it is done, or its reward. */
export class ShopUpgradeTaskInfo extends UIViewBase<TaskInfoParts, ViewType.ShopUpgradeTaskInfoView> {
  override OnEnterDone(): void {
    const { taskRes, txtName, txtDes, txtNum, rewardList, btnJump, btnReward } = this.parts;
    const { ShopUpgrade, Jumpto } = GameLogic.Modules;
    const { taskData, type } = this.GetParam();
    const { taskId, curCnt, needCnt } = taskData;
    const row = ShopUpgrade.GetShopUpgradeTaskCfg(taskId);
    taskRes.show(type, taskData);
    txtName.text = rowText(row?.name);
    txtDes.text = rowText(row?.desc);
    txtNum.SetPropAndCustomCount(curCnt, needCnt);
    // A task without a config row shows an empty reward list.
    rewardList.show(row?.reward ?? []);
    this.drawState();
    listen(this, EventID.SHOPUPGRADE_REFRESH, this.drawState);
    btnJump.RegisterClickFunction(() => Jumpto.TaskJumpTo(JumpStartID.ShopUpgradeTask, taskId), this);
    // The claim is answered later, perhaps after the dialog has closed, which is why drawState
    // begins by testing isValid.
    btnReward.RegisterClickFunction(() => ShopUpgrade.ShopUpgradeTaskReward(taskId, () => this.drawState()), this);
  }

  /**
   * Leaves exactly one of the three endings visible: the jump button while the task is unfinished,
   * the reward button once it is finished but unclaimed, and the mark once it is claimed. Claimed
   * outranks the other two, and it is asked of the module by task id each time, not read from the
   * record.
   */
  private drawState(): void {
    if (!this.isValid) return;
    const { btnJump, btnReward, finishNode } = this.parts;
    const { taskData } = this.GetParam();
    const isClaimed = GameLogic.Modules.ShopUpgrade.GetTaskRewardState(taskData.taskId) === TaskRewardState.Claimed;
    btnJump.node.active = !isClaimed && !isFinished(taskData);
    btnReward.node.active = !isClaimed && isFinished(taskData);
    finishNode.active = isClaimed;
  }
}
