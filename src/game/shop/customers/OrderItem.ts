import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { formatTimespan } from '@/base/functions';
import { Component, type Node, type Sprite } from '@/engine';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { type OrderInfo, OrderState } from '../CustomerOrder';
import { showCustomerHead } from '../customerLooks';

export interface OrderItemParts {
  readonly tgl: SimpleToggle;
  /** The look of a vacant place, which a customer's head covers. */
  readonly noOrder: Node;
  readonly updateNode: Node;
  readonly headIcon: Sprite;
  readonly mask: Node;
  readonly txtTime: CountdownLabel;
}

/** The tab of one order position: the customer's head, and the time until they arrive. */
export class OrderItem extends Component<OrderItemParts> {
  private state = OrderState.NoOrder;

  set State(state: OrderState) {
    const { noOrder, updateNode, mask, headIcon } = this.parts;
    const isOnTheWay = state === OrderState.OrderSpeedUp;
    this.state = state;
    noOrder.active = !isOnTheWay;
    updateNode.active = isOnTheWay;
    mask.active = isOnTheWay;
    headIcon.node.active = state !== OrderState.NoOrder;
  }

  /** Turning it on runs the handler, also when it was on already. */
  set Check(isOn: boolean) {
    this.parts.tgl.isCheck = isOn;
  }

  InitOrder({ npcId, refreshTime }: OrderInfo): void {
    const { headIcon, txtTime } = this.parts;
    showCustomerHead(headIcon, npcId);
    if (this.state !== OrderState.OrderSpeedUp) return;
    txtTime.countTo(refreshTime, {
      format: (seconds) => formatTimespan(seconds, 'mm:ss'),
      onEnd: () => EventMgr.emit(EventID.ORDER_UPDATEORDERSTATE),
    });
  }

  RegisterCheck(handler: (slot: OrderItem, state: OrderState) => void, target: object): void {
    this.parts.tgl.RegisterToggleFunction((isOn) => isOn && handler.call(target, this, this.state), target);
  }
}
