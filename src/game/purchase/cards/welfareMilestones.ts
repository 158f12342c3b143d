/*
 * Fits the shared milestone bar, box and reward tip to the welfare card. The bar names the item
 * that counts as its points, and the box takes the claimed targets from the activity data. To show
 * its contents a box emits an event with its node and row, on which BonusCard calls Show1 of the
 * tip.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_progress_reward } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Node } from '@/engine';
import { MilestoneBar } from '@/game/items/milestones/MilestoneBar';
import { MilestoneBox } from '@/game/items/milestones/MilestoneBox';
import { FlowerOrder_RewardTips } from '@/game/shop/board/FlowerOrder_RewardTips';

/** The bar of the days on which the welfare was claimed. */
export class BonusCard_ProgressReward extends MilestoneBar {
  protected readonly functionId = Function_ID.BonusCard_FlowerShop_1029;
  /**
   * Read once, when the bar is created, so Global has to hold its value by then.
   */
  protected override readonly pointsItemId = GameLogic.Modules.Global.FlowerShopCard_Propgress_ItemID;
  protected override readonly pointsUnit = localize('天');
}

export class BonusCard_ProgressRewardItem extends MilestoneBox {
  /**
   * A getter, so that a list replaced in the shop data is seen at the next read.
   */
  protected get claimedTargets(): number[] {
    return GameLogic.Modules.Activity.ActivityShopDt.bonusCardReward;
  }

  protected override showContents(row: CJ_progress_reward): void {
    EventMgr.emit(EventID.ACTIVITY_BONUSCARD_PROGRESSREWARD_TIP, { Params1: this.node, Params2: row });
  }
}

export class BonusCard_ProgressRewardTip extends FlowerOrder_RewardTips {
  Show1(box: Node, row: CJ_progress_reward): void {
    this.Show(box, row);
  }
}
