import { scheduler, type Timer } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { RewardPlayState } from '../ShowReward';

/** Also the pause between two panels, which tells the player that there is a second one. */
const RETRY_SECONDS = 0.15;

/** Gives each reward a panel of its own, one after the other. It waits out a scene switch, which closes every view. */
export class RewardPanelQueue {
  private readonly waiting: RewardPlayState[] = [];
  private retry: Timer | undefined;

  add(state: RewardPlayState): void {
    this.waiting.push(state);
    this.showNext();
  }

  private showNext(): void {
    const views = UIManager.Instance;
    const isTaken = views.checkIsOpening(ViewType.GetRewardView) || views.checkIsOpened(ViewType.GetRewardView);
    const state = ZqCore.isGameRunning && !isTaken ? this.waiting.shift() : undefined;
    if (state) {
      views.Open(ViewType.GetRewardView, {
        params: state,
        openCallBack: (error) => error && state.playComplete?.(state),
      });
    }
    this.retry?.cancel();
    this.retry = this.waiting.length > 0 ? scheduler.every(RETRY_SECONDS, () => this.showNext()) : undefined;
  }
}
