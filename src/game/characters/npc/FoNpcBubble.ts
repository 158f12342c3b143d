import { Component } from '@/engine';
import type { OrderInfo } from '@/game/shop/CustomerOrder';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** The bubble over a waiting customer. A tap opens their order. */
export class FoNpcBubble extends Component<{ readonly artitem: SimpleButton }> {
  private orderInfo: OrderInfo | undefined;

  override onLoad(): void {
    const { artitem } = this.parts;
    // Or the tap would also send the player walking.
    artitem.PropagationStopped = true;
    artitem.RegisterClickFunction(this.clickOrder, this);
  }

  SetOrder(order: OrderInfo): void {
    this.orderInfo = order;
  }

  private clickOrder(): void {
    if (this.orderInfo) UIManager.Instance.Open(ViewType.CustomerOrderView, { params: this.orderInfo.position - 1 });
  }
}
