/*
 * Runs one timed water claim, free within its hours and paid for after them. `Init` must come
 * first, since it supplies the hours, the goods and the counter that tells whether the claim is
 * used. From then on `stateNow` decides the state, `refreshBtn` draws it, and `clickGet` decides
 * again before it claims, asks or merely redraws.
 */
import { formatTimespan } from '@/base/functions';
import { localize } from '@/base/localization';
import { TimerManager } from '@/base/TimerManager';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Label } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { EventTimeType } from '@/game/player/ProfileType';
import { WaterSource } from '@/game/player/playerApi';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FreeWater } from '../WaterModel';

export interface WaterFreeGetParts {
  readonly timeLabel: Label;
  readonly propItem: Prop_TotalItem;
  readonly btn: SimpleButton;
}

enum ClaimState {
  NotReady = 0,
  CanGet = 1,
  /** The hours are over, and a claim costs diamonds. */
  BuyGet = 2,
  isGot = 3,
}

const CAPTIONS: Readonly<Record<ClaimState, string>> = {
  [ClaimState.NotReady]: '准备中',
  [ClaimState.CanGet]: '领取',
  [ClaimState.BuyGet]: '补领',
  [ClaimState.isGot]: '已领取',
};

/** One of the day's two free claims. */
export class WaterFreeGet extends Component<WaterFreeGetParts> {
  private offer: FreeWater = { time1: 0, time2: 0, itemId: 0, count: 0, cost: 0 };
  private counter = EventTimeType.FreeWater1;
  private btnState = ClaimState.NotReady;

  Init(offer: FreeWater, counter: EventTimeType): void {
    const { timeLabel, propItem, btn } = this.parts;
    this.offer = offer;
    this.counter = counter;
    const hours = [offer.time1, offer.time2].map((time) => formatTimespan(time, 'hh:mm'));
    timeLabel.text = hours.join('~') + localize('可领');
    propItem.SetPropCount_model({ itemId: offer.itemId, count: offer.count });
    btn.RegisterClickFunction(this.clickGet, this);
    this.refreshBtn();
  }

  /**
   * The order of the tests matters: a used claim is recognised before the end of the hours is
   * looked at, so it is never offered again at a price. With hours from 100 to 200, an unused
   * claim is not ready at 99, free from 100 to 200 inclusive, and paid for from 201.
   */
  private stateNow(): ClaimState {
    const timeOfDay = TimerManager.Instance.getTodayTimePast();
    if (timeOfDay < this.offer.time1) return ClaimState.NotReady;
    if (GameLogic.Modules.User.profileInfo.GetEventTimeValue(this.counter) > 0) return ClaimState.isGot;
    return timeOfDay <= this.offer.time2 ? ClaimState.CanGet : ClaimState.BuyGet;
  }

  refreshBtn(): void {
    // Answers and dialogs call this later, when the component may already be gone.
    if (!this.isValid) return;
    this.btnState = this.stateNow();
    this.parts.btn.SetLabal(localize(CAPTIONS[this.btnState]));
    this.parts.btn.SetEnableWithGray(this.btnState === ClaimState.CanGet || this.btnState === ClaimState.BuyGet);
  }

  private clickGet(): void {
    // The hours may have ended since the button was drawn, and a late claim must not be charged unasked.
    this.btnState = this.stateNow();
    // Blocks a second click while the request or the question is open. Each way on from here ends
    // in `refreshBtn`, which sets the button by the state of that moment.
    this.parts.btn.SetEnableWithGray(false);
    if (this.btnState === ClaimState.CanGet) this.claim();
    else if (this.btnState === ClaimState.BuyGet) this.confirmLateClaim();
    else this.refreshBtn();
  }

  private confirmLateClaim(): void {
    const question = `${localize('确定消耗')};${localize('补领吗？')}`;
    const cost = { itemId: MoneyType.bonusMoney, count: this.offer.cost };
    TipsUtil.ShowCostConfirm(question, cost, (confirmed) => (confirmed ? this.claim() : this.refreshBtn()), this);
  }

  private claim(): void {
    // Passed for both outcomes, so that a failed request also releases the button.
    const answered = () => this.refreshBtn();
    GameLogic.Modules.User.send_receiveWater(WaterSource.Free, this.counter, answered, answered);
  }
}
