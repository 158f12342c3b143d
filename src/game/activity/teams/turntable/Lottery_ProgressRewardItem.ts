/*
 * Draws one build reward with its target value, veiled once it is claimed, and turns a tap into an
 * event for whoever shows the contents. InitRewardInfo supplies the row and can run again after a
 * claim to update the veil.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_public_progress_reward } from '@/config/CJ_ConfigFile';
import { Component, type Node, type Sprite } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface Lottery_ProgressRewardItemParts {
  readonly mask: Node;
  readonly bg: Sprite;
  readonly btnClick: SimpleButton;
}

/** A build reward beside the house. Once claimed, a tap shows what it held. */
export class Lottery_ProgressRewardItem extends Component<Lottery_ProgressRewardItemParts> {
  private rewardCfg: CJ_public_progress_reward | undefined;

  override onLoad(): void {
    this.parts.btnClick.RegisterClickFunction(this.OnShowTip_ClickCallBack, this);
  }

  InitRewardInfo(row: CJ_public_progress_reward, hasReward: readonly number[]): void {
    const { mask, btnClick } = this.parts;
    this.rewardCfg = row;
    // Claims are recorded by target value, not by position: with [10, 30] the rows whose targets
    // are 10 and 30 are veiled.
    mask.active = hasReward.includes(row.target_value);
    btnClick.SetEnable(mask.active);
    btnClick.SetLabal(String(row.target_value));
  }

  SetSprite(picture: string): void {
    void this.parts.bg.loadPicture(picture);
  }

  private OnShowTip_ClickCallBack(): void {
    if (!this.rewardCfg) return;
    // The node goes along to tell the listener which reward was tapped.
    EventMgr.emit(EventID.MULTIPLETEAM_LOTTERYREWARDTIP, { Params1: this.node, Params2: this.rewardCfg });
  }
}
