/*
 * Shows a change in prosperity and closes itself after a stay. The opening change is only stored
 * until the entry is done, while later ones are added and shown at once. Each showing restarts
 * both the count and the closing timer.
 */
import { type Label, type Timer, type Tween, tween } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ChangeInfo } from '../UserInfo';

type ProsperityChange = Pick<ChangeInfo, 'bF' | 'nF'>;

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.FightingUpView]: ProsperityChange;
  }
}

interface FightingUpParts {
  readonly nowLabel: Label;
  readonly addedLabel: Label;
}

const COUNT_SECONDS = 0.5;
const STAY_SECONDS = 4;

/** Shows the new prosperity, counts the gain up beside it, and leaves. Further changes add to the gain. */
export class FightingUpView extends UIViewBase<FightingUpParts, ViewType.FightingUpView> {
  /** The prosperity, the gain shown so far, and the gain to count up to. */
  private readonly tValues = { now: 0, add: 0, tar: 0 };
  private countUp: Tween<{ add: number }> | undefined;
  private closeTimer: Timer | undefined;

  override OnEnterStart(): void {
    this.addChange(this.GetParam());
  }

  override OnEnterDone(): void {
    this.updateFightingChange();
  }

  override onUpdateData(change: ProsperityChange): void {
    this.addChange(change);
    this.updateFightingChange();
  }

  override OnRelease(): void {
    // Keeps the tween from writing to the label after the view is released.
    this.countUp?.stop();
  }

  private addChange({ bF, nF }: ProsperityChange): void {
    this.tValues.now = nF;
    // Gains are summed while the total is replaced: 100 to 130 and then 130 to 125 leaves a total
    // of 125 and a gain of 25.
    this.tValues.tar += nF - bF;
  }

  private updateFightingChange(): void {
    const { now, tar } = this.tValues;
    this.parts.nowLabel.text = String(now);
    this.countUp?.stop();
    this.countUp = tween<{ add: number }>(this.tValues)
      .to(COUNT_SECONDS, { add: tar }, { onUpdate: () => this.showGain() })
      .start();
    // The stay is counted from the latest change, so a series of changes keeps the view open.
    this.closeTimer?.cancel();
    this.closeTimer = this.after(STAY_SECONDS, () => this.SelfClose());
  }

  private showGain(): void {
    const { add } = this.tValues;
    const size = Math.round(Math.abs(add));
    // The size check avoids "-0": a gain of -0.3 rounds to 0 and shows as "+0".
    this.parts.addedLabel.text = add < 0 && size > 0 ? `-${size}` : `+${size}`;
  }
}
