/*
 * Presents the customer of an order in the room, with name, clothes and one of two speech bubbles.
 * InitOrder picks the bubble from the order's state: a customer who is here says a random line,
 * and one on the way announces a running countdown.
 */
import { formatTimespan, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type RichText, randomItem } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import type { CountdownLabel } from '@/widgets/CountdownLabel';
import { type OrderInfo, OrderState } from '../CustomerOrder';
import { customerName, customerProfile } from '../customerLooks';
import { rowText } from '../rowText';

export interface OrderUserInfoParts {
  readonly figure: RoleAnim;
  readonly txtName: Label;
  /** The speech bubble of a customer who is here, and of one who is on the way. */
  readonly dialog: Node;
  readonly txtDes: RichText;
  readonly timeNode: Node;
  readonly txtTime: CountdownLabel;
}

const arrivalText = (seconds: number) =>
  wlan(localize('我将在{0}后到达,<br/>请准备好我需要的物品'), formatTimespan(seconds));

/** The customer in person. They say something new each time they are shown. */
export class OrderUserInfo extends Component<OrderUserInfoParts> {
  InitOrder(order: OrderInfo): void {
    const { figure, txtName, dialog, txtDes, timeNode, txtTime } = this.parts;
    const profile = customerProfile(order.npcId);
    const isOnTheWay = GameLogic.Modules.CustomerOrder.State(order) === OrderState.OrderSpeedUp;
    txtName.text = customerName(order.npcId);
    dialog.active = !isOnTheWay;
    timeNode.active = isOnTheWay;
    // The line is picked even while its bubble is hidden. Without a profile, or with an empty
    // pool, the text is empty.
    txtDes.text = rowText(randomItem(profile?.order_dialogue_pool ?? [])?.text(0));
    // No onEnd is given: the countdown in OrderItem runs to the same refreshTime and emits the
    // event that redraws this customer.
    if (isOnTheWay) txtTime.countTo(order.refreshTime, { format: arrivalText });
    figure.SetDirIsRight(false);
    void figure.Dress(profile?.npc_clothes ?? []);
  }
}
