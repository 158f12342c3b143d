/*
 * Shows one milestone of watched videos and claims its reward. The state is worked out from the AD
 * module on each reading instead of being stored, so RefreState is enough after either the count
 * or the claims change. A successful claim is written to that module first and shown afterwards.
 */
import { localize } from '@/base/localization';
import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Component, type Label, type Node } from '@/engine';
import { BoxStatus } from '@/game/items/milestones/MilestoneBox';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface ADProgressRewardItemParts {
  readonly item: Prop_TotalItem;
  readonly txtProgress: Label;
  /** Covers a reward that was claimed. */
  readonly maskNoed: Node;
  readonly btnDraw: SimpleButton;
}

/** One milestone of watched videos. */
export class AD_ProgressRewardItem extends Component<ADProgressRewardItemParts> {
  private row: CJ_public_progress_reward | undefined;

  /**
   * Too few videos gives Running, whatever the claims say, and so does a cell without a row. Only
   * a reached target is looked up among the claims.
   */
  get State(): BoxStatus {
    const { AD } = GameLogic.Modules;
    if (!this.row || AD.ADRedPorgress < this.row.target_value) return BoxStatus.Running;
    return AD.GetProgressReward(this.row.target_value) ? BoxStatus.Claimed : BoxStatus.Claimable;
  }

  InitReward(row: CJ_public_progress_reward): void {
    const { item, txtProgress, btnDraw } = this.parts;
    const [reward] = PropUtil.GetPropCount_ByConfigObjectParamArr(row.target_reward);
    // Has to be set before RefreState below, since State reads it.
    this.row = row;
    if (reward) item.SetPropCount_model(reward);
    txtProgress.text = `${row.target_value}${localize('次')}`;
    btnDraw.RegisterClickFunction(() => this.OnDrawReward_ClickCallBack(row), this);
    this.RefreState();
  }

  /**
   * The cover and the claim button exclude each other, and a running milestone shows neither.
   */
  RefreState(): void {
    this.parts.maskNoed.active = this.State === BoxStatus.Claimed;
    this.parts.btnDraw.node.active = this.State === BoxStatus.Claimable;
  }

  private OnDrawReward_ClickCallBack({ id, target_value }: CJ_public_progress_reward): void {
    const { AD, ProgressReward } = GameLogic.Modules;
    void ProgressReward.req_commonProgressReward(id, () => {
      // An assignment to a setter that records this target as claimed, so it must come before the
      // refresh and the red point check.
      AD.SetProgressReward = target_value;
      // Only the redraw depends on the cell still existing. The claim and the red point are
      // updated even if the page was closed meanwhile.
      if (this.isValid) this.RefreState();
      RedPointUtil.Check(RedpointID.RD_Recharge);
    });
  }
}
