/*
 * Runs the sign-in dialog. Opening it requests the month's record, and AllSettleDone then draws
 * the milestone bar and the calendar and scrolls to the current day. The two ReP calls, one from
 * the reply and one from the end of the entry, answer the OnP(2) at the start.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import type { ProgressRewardTip } from '@/game/items/ProgressRewardTip';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { DailySignIn_ProgressReward } from './DailySignIn_ProgressReward';
import type { DailySignInItem } from './DailySignInItem';

export interface DailySignInViewParts {
  readonly progressReward: DailySignIn_ProgressReward;
  readonly rewardTip: ProgressRewardTip;
  readonly list: VirtualList<DailySignInItem>;
}

/** The month's calendar of rewards. It lists every row, however long the month is. */
export class DailySignInView extends UIViewBase<DailySignInViewParts, ViewType.DailySignInView> {
  override OnEnterStart(): void {
    this.OnP(2);
    const { signIn } = GameLogic.Modules.Activity;
    void signIn.req_DailySignIn_Init(() => this.ReP(1), this.FailP);
    // Redraws with showMonth instead of AllSettleDone, so a refresh does not scroll to the current
    // day again. The view may be closed before the reply comes, hence isValid.
    listen(this, EventID.CAUGHT_UP, () => void signIn.req_DailySignIn_Init(() => this.isValid && this.showMonth()));
    listen(this, EventID.DAILYSIGNIN_PROGRESSREWARD_TIP, ({ Params1, Params2 }) =>
      this.parts.rewardTip.Show(Params1, Params2),
    );
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.showMonth();
    // Days count from 1 and rows from 0, so day 17 scrolls to index 16; without a record it is
    // index 0.
    this.parts.list.scrollTo((GameLogic.Modules.Activity.signIn.DailySignDt?.curDay ?? 1) - 1);
  }

  private showMonth(): void {
    const { progressReward, list } = this.parts;
    progressReward.InitRewards();
    list.show(CJTable.Instance.Config_stick_map.values(), (cell, row) => cell.InitDay(row));
  }
}
