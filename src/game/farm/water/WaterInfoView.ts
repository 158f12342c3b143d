/*
 * Drives the water dialog. On entering it hands the two free claims their hours and counters,
 * starts a one-second tick for the stock and the countdown, and listens for the catch-up event,
 * which redraws all four offers. The offers handle their own clicks; on release the view may
 * reopen the field that is still selected.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTimespan, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label } from '@/engine';
import { EventTimeType } from '@/game/player/ProfileType';
import { ZqCore } from '@/launcher/ZqCore';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { WaterADGet } from './WaterADGet';
import type { WaterBuyGet } from './WaterBuyGet';
import type { WaterFreeGet } from './WaterFreeGet';

export interface WaterInfoParts {
  readonly tipsTxt: Label;
  readonly haveWaterLabel: Label;
  /** The time until the next regeneration step, and what it brings. */
  readonly countLabel: Label;
  readonly label2: Label;
  readonly free1: WaterFreeGet;
  readonly free2: WaterFreeGet;
  readonly ad: WaterADGet;
  readonly buy: WaterBuyGet;
}

/** How much water the player has, when more comes by itself, and the four ways to get some now. */
export class WaterInfoView extends UIViewBase<WaterInfoParts> {
  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.Game_receiveWater);
    const { tipsTxt, free1, free2 } = this.parts;
    const { water } = GameLogic.Modules.User;
    tipsTxt.text = `tips:${localize('提升玩家等级可提升水滴恢复上限，水滴数量到达恢复上限将停止恢复')}`;
    free1.Init(water.free1, EventTimeType.FreeWater1);
    free2.Init(water.free2, EventTimeType.FreeWater2);
    this.every(1, () => this._refreshCountWater());
    // The tick's work is also done at once, so that the labels do not wait for the first second to
    // pass.
    this._refreshCountWater();
    listen(this, EventID.CAUGHT_UP, this.refreshOffers);
  }

  /** Takes the player back to the field that they were tending. */
  override OnRelease(): void {
    const { Field, Home } = GameLogic.Modules;
    const plant = Field.CurrentSelectPlant;
    // Reopens only a field with something planted on it, and only while the player is in their own
    // home.
    if (plant?.hasPlant && Home.is_InMyHome) Field.openField(plant);
  }

  private refreshOffers(): void {
    const { free1, free2, ad, buy } = this.parts;
    // These three share `refreshBtn`; the purchase offer has its own method because its price and
    // amount change too.
    for (const offer of [free1, free2, ad]) offer.refreshBtn();
    buy.refreshView();
  }

  private _refreshCountWater(): void {
    const { haveWaterLabel, countLabel, label2 } = this.parts;
    const { water } = GameLogic.Modules.User;
    // Despite its name `GetCountDownTime` is used as a point in time, from which the current time
    // is taken. If it lies at 1000 and now is 940, 60 seconds are left and the label reads 01:00.
    const secondsLeft = water.GetCountDownTime() - ZqCore.now;
    haveWaterLabel.text = `${localize('当前水滴')}：${water.waterCount}/${water.WaterMax}`;
    // At exactly 0 the countdown still shows; below 0 both labels are hidden and keep their old
    // text.
    countLabel.node.active = secondsLeft >= 0;
    label2.node.active = secondsLeft >= 0;
    if (secondsLeft < 0) return;
    countLabel.text = formatTimespan(secondsLeft, 'mm:ss');
    label2.text = wlan(localize('后可回复{0}点'), water.autoAdd.count);
  }
}
