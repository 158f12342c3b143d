/*
 * Runs the dialog that pages through the limited-time gifts. `InitTriggerGift` takes the module's
 * current list, `SkipGiftGroup` brings the selectors in line with an index, and `RefreshGift`
 * records that index and fills the dialog. Dots enter at `RefreshGift`, arrows one step earlier
 * because the dots must move with them. A purchase closes the dialog, and a gift that runs out
 * leads to the first one left.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { RechargeButton } from '../RechargeButton';
import type { TriggerGift } from '../triggerGiftApi';

export interface TriggerGiftViewParts {
  readonly txtCz: Label;
  readonly RewardList: VirtualList<Prop_TotalItem>;
  readonly rechargeBtn: RechargeButton;
  readonly txtTime: CountdownLabel;
  /** Holds the toggles. With more gifts than toggles, `slList` selects instead. */
  readonly listGroupNode: Node;
  readonly tglGroup: readonly SimpleToggle[];
  readonly slList: VirtualList;
  readonly btnLeft: SimpleButton;
  readonly btnRight: SimpleButton;
}

/** Offers the gifts of a limited time, one after another. */
export class TriggerGiftView extends UIViewBase<TriggerGiftViewParts, ViewType.TriggerGiftView> {
  /** The list that the selectors stand for. */
  private gifts: readonly TriggerGift[] = [];
  /**
   * The place in `gifts` of the gift on show. Only `RefreshGift` changes it, and only when there
   * is a gift at the new place.
   */
  private curIdx = 0;

  override OnEnterStart(): void {
    const { tglGroup, slList, btnLeft, btnRight } = this.parts;
    for (const [index, toggle] of tglGroup.entries()) {
      // The callback gets the new state, and only a toggle that went on may choose a gift.
      toggle.RegisterToggleFunction((isOn) => isOn && this.RefreshGift(index), this);
    }
    slList.onSelect = (_dot, index) => this.RefreshGift(index);
    // The index is not clamped here; `RefreshButtonState` switches the arrow off at either end.
    btnLeft.RegisterClickFunction(() => this.SkipGiftGroup(this.curIdx - 1), this);
    btnRight.RegisterClickFunction(() => this.SkipGiftGroup(this.curIdx + 1), this);
    listen(this, EventID.RECHARGE_DONE_UPDATE, this.SelfClose);
    listen(this, EventID.ACTIVITY_TRIGGERGIFT_TIMEDONE, () => this.InitTriggerGift(0));
    listen(this, EventID.ACTIVITY_TRIGGERGIFT_INIT, this.followList);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    // Without an index the fallback is Infinity, which `Math.min` cuts to the last place: with
    // three gifts, 2.
    this.InitTriggerGift(this.GetParam() || Infinity);
  }

  /** Shows the gift at the index, or the last one. With no gift left the view closes. */
  private InitTriggerGift(index: number): void {
    this.gifts = GameLogic.Modules.TriggerGift.TriggerGiftGroup;
    if (this.gifts.length > 0) this.SkipGiftGroup(Math.min(index, this.gifts.length - 1));
    else this.SelfClose();
  }

  /** Stays on the gift on show, also when it is gone: a tap meant for it must not buy the one that took its place. */
  private followList(): void {
    const shownId = this.gifts[this.curIdx]?.giftId;
    const { TriggerGiftGroup } = GameLogic.Modules.TriggerGift;
    const index = TriggerGiftGroup.findIndex(({ giftId }) => giftId === shownId);
    // If the list is empty, the index is -1, but `InitTriggerGift` closes the view before using
    // it. If only the gift on show is gone, `gifts` keeps the old list, so the dots and arrows
    // still match it.
    if (index >= 0 || TriggerGiftGroup.length === 0) this.InitTriggerGift(index);
  }

  private SkipGiftGroup(index: number): void {
    const { slList, listGroupNode, tglGroup } = this.parts;
    const { length } = this.gifts;
    // With five toggles, one gift shows no selector, two to five show toggles, and six show the
    // list.
    slList.node.active = length > tglGroup.length;
    listGroupNode.active = length > 1 && !slList.node.active;
    for (const [place, toggle] of tglGroup.entries()) toggle.node.active = place < length;
    if (slList.node.active) {
      slList.count = length;
      slList.selectedIndices = [index];
      slList.scrollTo(index);
    } else {
      // Set silently, because `RefreshGift` is called below in either case.
      tglGroup[index]?.toggle.setSilently(true);
    }
    this.RefreshGift(index);
  }

  private RefreshGift(index: number): void {
    const gift = this.gifts[index];
    // An index outside the list leaves the dialog and `curIdx` as they were.
    if (!gift) return;
    this.curIdx = index;
    this.parts.txtTime.countTo(gift.endTime);
    this.RefreshButtonState();
    this.showContents(gift);
  }

  private showContents({ groupId, giftId }: TriggerGift): void {
    const { RewardList, rechargeBtn, txtCz } = this.parts;
    const tables = CJTable.Instance;
    // A gift with no row in the pay table shows an empty reward list instead of failing.
    const items = PropUtil.GetPropCount_ByConfigObjectParamArr(tables.Config_pay_map.get(giftId)?.reward ?? []);
    RewardList.show(items, (cell, item) => cell.SetPropCount_model(item));
    rechargeBtn.SetPay(giftId);
    // The discount is looked up by group and gift together: group 2 with gift 31 gives the key
    // `2#31`.
    txtCz.text = tables.Config_bundle_component_map.get(`${groupId}#${giftId}`)?.bundle_discount ?? '';
  }

  private RefreshButtonState(): void {
    const { btnLeft, btnRight } = this.parts;
    const { length } = this.gifts;
    for (const arrow of [btnLeft, btnRight]) arrow.node.active = length > 1;
    // With three gifts, the first has only the right arrow enabled, as 0 > 0 fails and 1 < 3
    // holds; the last has only the left, as 3 < 3 fails.
    btnLeft.SetEnableWithGray(this.curIdx > 0);
    btnRight.SetEnableWithGray(this.curIdx + 1 < length);
  }
}
