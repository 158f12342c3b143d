/*
 * Shows the first-charge gift by tier and day, and lets the player buy it or claim a day's reward.
 * AllSettleDone fills the tiers and selects the first, showTier then fills the days and selects
 * one, and showDay draws the rewards and the button for it. Purchase records live in the Activity
 * module, so every path that changes them updates that module before the day is drawn again. The
 * bought and claim events are matched against the product on display.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_pay, CJ_pay_multiple_collection } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ListTab } from '../ListTab';
import { PayState } from '../PayState';
import { productsOf, yuan } from '../products';
import type { RechargeButton } from '../RechargeButton';

export interface FirstChargeGiftViewParts {
  readonly payList: VirtualList<ListTab>;
  readonly dayItemGroup: VirtualList<ListTab>;
  readonly rewardList: VirtualList<Prop_TotalItem>;
  readonly recharge: RechargeButton;
}

/** Sells the first-charge gift, and pays it out day by day. */
export class FirstChargeGiftView extends UIViewBase<FirstChargeGiftViewParts, ViewType.FirstChargeGiftView> {
  private readonly activity = GameLogic.Modules.Activity;
  private readonly tiers = productsOf(Function_ID.FirstChargeGift_1042);
  /**
   * Undefined until showTier has run, which is how follow tells a view that is still empty.
   */
  private tier: CJ_pay | undefined;
  private days: readonly CJ_pay_multiple_collection[] = [];

  override OnEnterStart(): void {
    this.OnP(2);
    listen(this, EventID.CAUGHT_UP, this.follow);
    listen(this, EventID.RECHARGE_DONE_UPDATE, this.onBought);
    listen(this, EventID.RECHARGE_DRAWSTATE_CALLBACL, this.onClaimTapped);
    // Both handlers have to be in place before AllSettleDone selects a tier, since that selection
    // is what leads on to the days.
    this.parts.payList.onSelect = (_tab, index) => this.showTier(index);
    this.parts.dayItemGroup.onSelect = () => this.showDay();
    this.activity.req_FirstChargeGift_Init(() => this.ReP(1), this.FailP);
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { payList } = this.parts;
    const isFirstBought = this.activity.FirstChargeList.some(({ payId }) => payId === this.tiers[0]?.id);
    // Until the first tier is bought, it is the only one on offer. An empty product list gives an
    // empty strip.
    payList.show(isFirstBought ? this.tiers : this.tiers.slice(0, 1), (tab, row) => tab.SetLabal(yuan(row.pay_money)));
    payList.selectedIndex = 0;
  }

  /**
   * Reloads the records after a catch-up. A tier already chosen keeps its selected day and is
   * merely redrawn, while an empty view is filled from the start.
   */
  private follow(): void {
    this.activity.req_FirstChargeGift_Init(() => this.isValid && (this.tier ? this.showDay() : this.AllSettleDone()));
  }

  /**
   * Swaps the tier strip for the pay button, then lists the days that belong to the tier.
   */
  private showTier(index: number): void {
    const { payList, dayItemGroup, recharge } = this.parts;
    this.tier = this.tiers[index];
    payList.node.active = false;
    recharge.node.active = true;
    this.days = CJTable.Instance.Config_pay_multiple_collection_map.values().filter(
      ({ pay_id }) => pay_id === this.tier?.id,
    );
    dayItemGroup.show(this.days, (tab, { count }) => tab.SetLabal(`${localize('第')}${count}${localize('天')}`));
    // Opens at index 1, the second day, once the first record has day 1 claimed.
    const startDay = this.activity.FirstChargeList[0]?.claimed.includes(1) ? 1 : 0;
    // Keeps the index within the list: with a single day, min(1, 0) gives 0. With no days it is
    // -1, for which showDay finds no row and returns.
    dayItemGroup.selectedIndex = Math.min(startDay, this.days.length - 1);
  }

  private showDay(): void {
    const { dayItemGroup, rewardList, recharge } = this.parts;
    const day = this.days[dayItemGroup.selectedIndex];
    if (!day) return;
    const items = PropUtil.GetPropCount_ByConfigObjectParamArr(day.reward);
    rewardList.show(items, (cell, item) => cell.SetPropCount_model(item));
    // The state is asked for by the index of the day, which starts at 0, and not by the day's own
    // count.
    recharge.SetPay(day.pay_id, this.activity.GetFitstChargeState(day.pay_id, dayItemGroup.selectedIndex));
  }

  /**
   * Other products raise this event too, so it is compared with the tier. The purchase is recorded
   * before day one is selected, because showDay reads the button's state from those records.
   */
  private onBought({ Params1 }: EventPayload<EventID.RECHARGE_DONE_UPDATE>): void {
    if (Params1 !== this.tier?.id) return;
    this.activity.SetFirshChargeGiftData(Params1);
    this.parts.dayItemGroup.selectedIndex = 0;
  }

  /**
   * Answers a tap on the pay button that buys nothing. A claimable day is requested from the
   * server, a day that has not come yet gets the first tip, and the remaining states get the
   * second. Without a selected day the comparison fails and nothing happens.
   */
  private onClaimTapped({ Params1, Params2 }: EventPayload<EventID.RECHARGE_DRAWSTATE_CALLBACL>): void {
    const day = this.days[this.parts.dayItemGroup.selectedIndex];
    if (day?.pay_id !== Params1) return;
    // The player may be looking at another day by the time the claim is answered.
    if (Params2 === PayState.Claimable)
      this.activity.req_FirstChargeGift_DrawReward(day, () => this.isValid && this.showDay());
    else TipsUtil.ShowFloat(Params2 === PayState.NotYet ? tlan('first_gift_tip1') : tlan('first_gift_tip2'));
  }
}
