/*
 * Counts down to the harvest time of the running cultivation and offers to end the wait for
 * diamonds. InitCultivateTime starts a repeating timer, and each tick works out the bar, the time
 * left and the price afresh; a click uses the price of the latest tick. Both the natural end and a
 * successful speed-up pass through CultivateDone, which stops the timer and tells the view by
 * event.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { Component, type Label, type ProgressBar, type Timer } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { MoneyType } from '@/game/items/Money';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface TimeUpParts {
  readonly btnSpeed: SimpleButton;
  readonly progressBar: ProgressBar;
  readonly progressLabel: Label;
  /** The price of the speed-up. */
  readonly item: Prop_TotalItem;
}

const HINT_KIND = Tip_TodayHintEnum.FlowerCultivateSpeedUp;

/** The countdown of a cultivation, which diamonds can end at once. */
export class FlowerCultivate_TimeUp extends Component<TimeUpParts> {
  private timeLoop: Timer | undefined;
  private totalCultivateTime = 1;
  private speedUpCost = 0;

  override onLoad(): void {
    this.parts.btnSpeed.RegisterClickFunction(this.OnCultivateSpeedUp_ClickCallBack, this);
  }

  override onDisable(): void {
    // A hidden countdown must not run on, or it could announce the end while another page is
    // showing.
    this.timeLoop?.cancel();
  }

  InitCultivateTime(): void {
    const flowerId = GameLogic.Modules.Cultivate.CultivateStateData?.flowerId ?? 0;
    // The || also turns a configured 0 into 1, so that tick never divides by zero.
    this.totalCultivateTime = FlowerUtil.getFlowerConfigByFlowerId(flowerId)?.cultivate_time_cost || 1;
    this.timeLoop?.cancel();
    this.timeLoop = this.every(1, () => this.tick());
    // Fills the page at once instead of after the first interval. It follows the creation of the
    // timer, so that CultivateDone can cancel it if the time is already over.
    this.tick();
  }

  private tick(): void {
    const { progressBar, progressLabel, item } = this.parts;
    const { Cultivate, Global } = GameLogic.Modules;
    // Taken from the clock rather than by counting ticks, so late ticks add no error. Past the
    // harvest time it stays at 0.
    const remaining = Math.max(0, (Cultivate.CultivateStateData?.harvestTime ?? 0) - ZqCore.now);
    // With a total of 3600 and 900 remaining, the bar stands at 1 - 0.25 = 0.75.
    progressBar.progress = 1 - remaining / this.totalCultivateTime;
    progressLabel.text = formatTimespan(remaining, 'hh:mm:ss');
    this.speedUpCost = Global.getBuySpeedUpPrice(remaining);
    item.SetPropCount_model({ itemId: MoneyType.bonusMoney, count: this.speedUpCost });
    if (remaining === 0) this.CultivateDone();
  }

  private CultivateDone(): void {
    this.timeLoop?.cancel();
    EventMgr.emit(EventID.FLOWERCULTIVATE_TIMEDONE);
  }

  private OnCultivateSpeedUp_ClickCallBack(): void {
    const { Bag, GlobalTip } = GameLogic.Modules;
    const diamonds = MoneyType.bonusMoney;
    if (!Bag.checkIsEnough(diamonds, this.speedUpCost)) {
      PropUtil.ShowPropTip({ itemId: diamonds, count: 0 });
    } else if (GlobalTip.GetTipHintType(HINT_KIND)) {
      this.speedUp();
    } else {
      const question = localize('确定消耗;立即培育鲜花吗');
      // A no resets the hint kind, because a set one lets the next click spend diamonds without a
      // question.
      const onAnswer = (confirmed: boolean) => (confirmed ? this.speedUp() : GlobalTip.ResetTipHintType(HINT_KIND));
      GlobalTip.ShowTipViewByConsumeTip(question, diamonds, this.speedUpCost, this, onAnswer, HINT_KIND);
    }
  }

  /** The wait may run out by itself while the question is open, or the reply on its way. */
  private speedUp(): void {
    if (this.isRunning) void GameLogic.Modules.Cultivate.req_SpeedTime(() => this.isRunning && this.CultivateDone());
  }
}
