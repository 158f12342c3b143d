/*
 * Shows how many videos were watched as a bar with milestones placed along it. InitRewards reads
 * the rows, fixes the scale and places the cells, then runs the same refresh that the progress
 * event triggers.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Label, type ProgressBar } from '@/engine';
import { showEach } from '@/widgets/showEach';
import type { AD_ProgressRewardItem } from './AD_ProgressRewardItem';

export interface ADProgressRewardParts {
  readonly progressTotalValue: Label;
  readonly bar: ProgressBar;
  /** Children of the bar. */
  readonly itemList: readonly AD_ProgressRewardItem[];
}

/** The bar of watched videos, with its milestones. */
export class AD_ProgressReward extends Component<ADProgressRewardParts> {
  /**
   * Starts at 1 because a progress event may come before InitRewards, and the refresh divides by
   * it.
   */
  private maximum = 1;

  override onLoad(): void {
    listen(this, EventID.AD_PROGRESS_UPDATE, this.OnRefreshProgress_EventCallBack);
  }

  InitRewards(): void {
    const { bar, itemList } = this.parts;
    const rows = GameLogic.Modules.ProgressReward.getPublicProgressRewardArray(Function_ID.AD_1047) ?? [];
    // The last row sets the full length, so the rows have to be in ascending order.
    this.maximum = rows.at(-1)?.target_value ?? 1;
    showEach(itemList, rows, (cell, row) => {
      cell.InitReward(row);
      // Cells are children of the bar, so they are placed from its left edge: a target of 5 out of
      // 20 lands at a quarter of its width.
      cell.node.x = bar.node.bounds.x + (row.target_value / this.maximum) * bar.node.width;
    });
    this.OnRefreshProgress_EventCallBack();
  }

  OnRefreshProgress_EventCallBack(): void {
    const { progressTotalValue, bar, itemList } = this.parts;
    const watched = GameLogic.Modules.AD.ADRedPorgress;
    progressTotalValue.text = watched;
    bar.progress = watched / this.maximum;
    for (const cell of itemList) cell.RefreState();
  }
}
