/*
 * Runs the solo event dialog. Opening it requests the claimed targets; once the view has settled,
 * it shows the current ladder step, the points against its target and the events that can earn
 * points. The step of the latest drawing is kept and decides what a tap on the reward does, either
 * claim it or show its tip. A successful claim is recorded in the shared SoloTeam state and
 * followed by a redraw, which moves on to the next step.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { firstAmount } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Label, Node, ProgressBar, Sprite, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { timeLeftText } from '../timeLeftText';
import type { LadderStep } from './SoloTeam';

export interface PointEventRow {
  readonly node: Node;
  readonly bg: Sprite;
  readonly txtName: Label;
  readonly txtNum: Label;
}

export interface SoloTeamViewParts {
  readonly jfItem: Prop_TotalItem;
  readonly rewardItem: Prop_TotalItem;
  readonly claimableMark: Node;
  readonly claimedMark: Node;
  readonly bar: ProgressBar;
  readonly txtProgress: Label;
  readonly txtTime: Label;
  readonly itemList: VirtualList<PointEventRow>;
  /** The background of each row. */
  readonly scoreList: readonly string[];
}

/** The `solo_score_event` row that is not listed. */
const NO_EVENT = 0;

/** The solo event: its points, the next reward, and the odds of earning points. */
export class SoloTeamView extends UIViewBase<SoloTeamViewParts, ViewType.SoloTeamView> {
  private readonly solo = GameLogic.Modules.Activity.soloTeam;
  private readonly pointsItemId = GameLogic.Modules.Global.SoloTeam_Progress_ItemID;
  /** Absent until the claimed targets have arrived. */
  private step: LadderStep | undefined;

  private get points(): number {
    return PropUtil.getItemCount_ByItemId(this.pointsItemId);
  }

  override OnEnterStart(): void {
    this.OnP(2);
    this.parts.rewardItem.RegisterClickCallBack(this.onRewardTapped, this);
    void this.solo.req_SoloTeam_Init(() => this.ReP(1), this.FailP);
    // A refresh calls AllSettleDone itself instead of going through ReP, and the view may have
    // closed before the reply comes.
    const follow = () => this.isValid && this.AllSettleDone();
    listen(this, EventID.CAUGHT_UP, () => void this.solo.req_SoloTeam_Init(follow, this.FailP));
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.showProgress();
    this.showPointEvents();
  }

  /**
   * Reaching the target exactly is enough. The claimed check matters at the top of the ladder,
   * where currentStep goes on returning the last step after it is claimed.
   */
  private canClaim({ target }: LadderStep): boolean {
    return this.points >= target && !this.solo.GetSoloTeamProgressRewardState(target);
  }

  private showProgress(): void {
    const { jfItem, rewardItem, claimableMark, claimedMark, txtProgress, bar, txtTime } = this.parts;
    jfItem.SetPropID(this.pointsItemId);
    txtTime.text = timeLeftText(GameLogic.Modules.Activity.GetActivityTime(Function_ID.SoloTeam_2101));
    this.step = this.solo.currentStep;
    // There is no step when the event has no reward rows; the points item and the time are set by
    // then.
    if (!this.step) return;
    const { row, target } = this.step;
    const reward = firstAmount(row.target_reward);
    if (reward) rewardItem.SetPropCount_model(reward);
    claimableMark.active = this.canClaim(this.step);
    claimedMark.active = this.solo.GetSoloTeamProgressRewardState(target);
    // The target counts across cycles. With cycles of 1000, a row target of 200 in cycle 2 becomes
    // 1200, so 1080 points read 1080/1200 and fill the bar to 0.9.
    txtProgress.text = `${this.points}/${target}`;
    bar.progress = this.points / target;
  }

  private showPointEvents(): void {
    const { itemList, scoreList } = this.parts;
    // Filtered before the list is shown, so the index that picks a background counts listed events
    // without a gap.
    const events = CJTable.Instance.Config_solo_score_event_map.values().filter(({ id }) => id !== NO_EVENT);
    itemList.show(events, ({ bg, txtName, txtNum }, { cn_key, probability }, index) => {
      const background = scoreList[index];
      if (background) void bg.loadPicture(background);
      txtName.text = tlan(cn_key);
      txtNum.text = `${probability}%`;
    });
  }

  private onRewardTapped(): void {
    const { step } = this;
    const reward = firstAmount(step?.row.target_reward);
    if (step && this.canClaim(step)) this.claim(step);
    else if (reward) PropUtil.ShowPropTip(reward);
  }

  private claim({ row, cycle, target }: LadderStep): void {
    const onClaimed = () => {
      // Recorded even if the view has closed meanwhile, and before the redraw, or currentStep
      // would return the same step again.
      this.solo.SetSoloTeamProgressReward(target);
      if (this.isValid) this.showProgress();
    };
    // The same rows return in each cycle, so the id alone does not tell which target is meant.
    GameLogic.Modules.ProgressReward.send_getProgressReward(row.id, onClaimed, cycle);
  }
}
