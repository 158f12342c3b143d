/*
 * Tells the player how long a sale would still run, shows the speed-up items at hand, and offers
 * to use them or to get more. All of it is set up once on entering, from the sale and the item
 * count in the view's parameters.
 */
import { formatTimespan, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { RichText } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { FlowerSellData } from '../shopApi';

/**
 * Merges this view's parameters into the shared `ViewParams`, which ties their type to the view's
 * key for callers and for `GetParam`.
 */
declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The sale, and how many speed-up items the player has. */
    [ViewType.FlowerSellSpeedUpTipView]: { data: FlowerSellData; num: number };
  }
}

export interface SpeedUpTipParts {
  readonly txtDes: RichText;
  readonly item: Prop_TotalItem;
  readonly btnUse: SimpleButton;
  readonly btnGet: SimpleButton;
}

/** Asks whether to spend speed-up items that are too few to end the sale. */
export class FlowerSellSpeedUpTipView extends UIViewBase<SpeedUpTipParts, ViewType.FlowerSellSpeedUpTipView> {
  override OnEnterDone(): void {
    closeIfUnanswered(this, NetApi.FlowerSell_Speed);
    const { txtDes, item, btnUse, btnGet } = this.parts;
    const { FlowerSell, Global } = GameLogic.Modules;
    const { data, num } = this.GetParam();
    const itemId = Global.TableSell_SpeedUp_ItemID;
    // The time left is the end of the sale minus the current time: an end at 1000 and a clock at
    // 940 leave 60 seconds. It is worked out once, so the text doesn't count down while the dialog
    // is open.
    const timeLeft = `<color=${PropUtil.RedColor}>${formatTimespan(data.refreshTime - ZqCore.now)}</color>`;
    txtDes.text = wlan(localize('无法直接售卖完成，剩余{0}的售卖时间，是否继续使用'), timeLeft);
    item.SetPropCount_model({ itemId, count: num });
    // The dialog closes in the callback of the request and not on the tap itself.
    btnUse.RegisterClickFunction(() => FlowerSell.SendSellSpeedUpMsg(data.position, () => this.SelfClose()), this);
    btnGet.RegisterClickFunction(() => PropUtil.ShowPropTip({ itemId, count: 0 }), this);
  }
}
