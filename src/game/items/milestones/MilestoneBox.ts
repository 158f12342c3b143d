import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ProgressRewardRow } from '../ProgressRewardManager';

export enum BoxStatus {
  Running = 0,
  Claimable = 1,
  Claimed = 2,
}

export interface MilestoneBoxParts {
  readonly sBtn: SimpleButton;
  /** One look for each status: below the target, claimable, claimed. */
  readonly looks: readonly [Node, Node, Node];
  /** The paw on the bar, likewise. */
  readonly catSprites: readonly [Node, Node, Node];
}

/** A reward box on a bar of activity points. A tap claims it, or else asks the screen to show what it holds. */
export abstract class MilestoneBox<Parts extends MilestoneBoxParts = MilestoneBoxParts> extends Component<Parts> {
  protected row: ProgressRewardRow | undefined;
  private isReached = false;

  /** The feature's own list of the target values already claimed. */
  protected abstract get claimedTargets(): number[];

  protected get status(): BoxStatus {
    if (!this.row || !this.isReached) return BoxStatus.Running;
    return this.claimedTargets.includes(this.row.target_value) ? BoxStatus.Claimed : BoxStatus.Claimable;
  }

  override onLoad(): void {
    this.parts.sBtn.RegisterClickFunction(this.OnClick, this);
  }

  setPW(row: ProgressRewardRow): void {
    this.row = row;
    this.parts.sBtn.SetLabal(String(row.target_value));
  }

  updateStatus(points: number): void {
    if (!this.row) return;
    this.isReached = points >= this.row.target_value;
    this.refreshView();
  }

  protected refreshView(): void {
    for (const looks of [this.parts.looks, this.parts.catSprites]) {
      for (const [status, look] of looks.entries()) look.active = status === this.status;
    }
  }

  protected showContents(row: ProgressRewardRow): void {
    EventMgr.emit(EventID.SHOW_PRO_REWARDONTIP, { Params1: this.node, Params2: row });
  }

  /** Asks for the reward, and records the claim before `done`. */
  protected claim(row: ProgressRewardRow, done: () => void): void {
    GameLogic.Modules.ProgressReward.send_getProgressReward(row.id, () => {
      this.claimedTargets.push(row.target_value);
      done();
    });
  }

  /** Runs also when the screen has closed meanwhile. */
  protected onClaimed(): void {}

  private OnClick(): void {
    const { row } = this;
    if (!row) return;
    if (this.status !== BoxStatus.Claimable) {
      this.showContents(row);
      return;
    }
    this.claim(row, () => {
      this.onClaimed();
      if (this.isValid) this.refreshView();
    });
  }
}
