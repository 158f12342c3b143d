import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** An empty screen that nothing opens; the recharge shop is `ActivityShopView`. */
export class ChargeView extends UIViewBase<{ readonly btnClose: SimpleButton }, ViewType.ChargeView> {
  override OnEnterStart(): void {
    this.parts.btnClose.RegisterClickFunction(this.SelfClose, this);
  }
}
