/*
 * Shows one customer order at a time and sells extra serves. OnEnterDone has to wire the tabs
 * before AllSettleDone turns one on, because that runs select and so draws the details for the
 * first time. Later a tab change redraws the details and the counter, while an order event redraws
 * the tabs as well. Orders and their states are read from the CustomerOrder module at each draw,
 * so the view itself keeps only the chosen position.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Label, Node } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { BonusID } from '@/game/player/BonusID';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { OrderState } from '../CustomerOrder';
import type { OrderInfo } from './OrderInfo';
import type { OrderItem } from './OrderItem';
import type { OrderUserInfo } from './OrderUserInfo';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The slot to select, counted from 0. */
    [ViewType.CustomerOrderView]: number | undefined;
  }
}

export interface CustomerOrderParts {
  readonly userInfo: OrderUserInfo;
  readonly notOrder: Node;
  readonly orderInfo: OrderInfo;
  readonly txtCanNum: Label;
  readonly btnAdd: SimpleButton;
  /** One for each position. */
  readonly tglGroup: readonly OrderItem[];
}

/** The customers' orders, one at a time, and the day's count of serves. */
export class CustomerOrderView extends UIViewBase<CustomerOrderParts, ViewType.CustomerOrderView> {
  private readonly orders = GameLogic.Modules.CustomerOrder;
  /** The position that is shown; 0 before the first selection. */
  private currentIndex = 0;

  override OnEnterStart(): void {
    this.parts.btnAdd.RegisterClickFunction(this.buyServe, this);
    listen(this, EventID.ORDER_UPDATEORDERSTATE, this.onOrdersChanged);
    listen(this, EventID.ORDER_UPDATEORDERNUM, this.drawCounter);
  }

  override OnEnterDone(): void {
    this.drawSlots();
    // Tabs count from 0 and positions from 1, so the tab at index 0 selects position 1.
    for (const [index, slot] of this.parts.tglGroup.entries()) slot.RegisterCheck(() => this.select(index + 1), this);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    const { tglGroup } = this.parts;
    // An index without a tab, such as 3 when there are three tabs, falls back to the first one.
    const slot = tglGroup[this.GetParam() ?? 0] ?? tglGroup[0];
    if (slot) slot.Check = true;
  }

  private select(position: number): void {
    // Choosing the shown position again redraws nothing, so the customer's line stays the same.
    // The first selection passes because positions start at 1.
    if (position === this.currentIndex) return;
    this.currentIndex = position;
    this.drawDetail();
  }

  private onOrdersChanged(): void {
    this.drawDetail();
    this.drawSlots();
  }

  private drawSlots(): void {
    for (const [index, slot] of this.parts.tglGroup.entries()) {
      const order = this.orders.GetOrderInfobyIndex(index + 1);
      const state = this.orders.State(order);
      // The state must be set before InitOrder, which reads it to decide whether to start the
      // countdown.
      slot.State = state;
      if (order && state !== OrderState.NoOrder) slot.InitOrder(order);
    }
  }

  private drawDetail(): void {
    const { notOrder, orderInfo, userInfo } = this.parts;
    const order = this.orders.GetOrderInfobyIndex(this.currentIndex);
    const state = this.orders.State(order);
    // The state decides what is shown, not the mere presence of an order, as an order may still be
    // in the NoOrder state.
    const hasOrder = state !== OrderState.NoOrder;
    notOrder.active = !hasOrder;
    orderInfo.node.active = hasOrder;
    userInfo.node.active = hasOrder;
    if (order && hasOrder) {
      orderInfo.InitOrder(state, order);
      userInfo.InitOrder(order);
    }
    this.drawCounter();
  }

  /** Bought serves count on the left only. */
  private drawCounter(): void {
    const limit = GameLogic.Modules.Bonus.GetBonusTotalValue(BonusID.B5_GuestEntertainLimit);
    this.parts.txtCanNum.text = `${localize('每日可招待次数')}${this.orders.RemainingNum}/${limit}`;
  }

  /** A serve without a price cannot be bought. */
  private buyServe(): void {
    const counter = GameLogic.Modules.User.purchase.GetPurchase(Function_ID.CustomerOrder_1007);
    const row = counter?.NextPurchaseCfg;
    const price = firstAmount(row?.cost);
    if (!this.orders.IsCanBuyOrderNum || !price) {
      TipsUtil.ShowFloat(localize('今日招待名额不足，请明日再来~'));
    } else if (PropUtil.canPay(price)) {
      // When the purchase calls back, buyServe runs again and offers the next one at its own
      // price, unless the view has closed meanwhile. The chain ends when the player declines,
      // cannot pay or has no purchase left.
      const buy = () => this.orders.SendOrderBuyNum(row, () => this.isValid && this.buyServe());
      TipsUtil.ShowCostConfirm('是否消耗;增加招待次数', price, (confirmed) => confirmed && buy(), this);
    }
  }
}
