/*
 * Shows one diamond pack and remembers its config row, so that a purchase of the same product can
 * redraw the cell without the badge. `InitRecharge` serves both the fill by the list and this
 * redraw.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_pay } from '@/config/CJ_ConfigFile';
import { Component, type Label, type Node } from '@/engine';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { RechargeButton } from '../RechargeButton';

export interface RechargeItemParts {
  readonly btnRecharge: RechargeButton;
  readonly cdn_res: UIView_cdn_res;
  readonly txtNum: Label;
  readonly txtVip: Label;
  /** The badge of the doubled first purchase. */
  readonly disCount: Node;
  readonly txtAdd: Label;
}

/** A pack of diamonds. */
export class RechargeItem extends Component<RechargeItemParts> {
  private row: CJ_pay | undefined;

  override onLoad(): void {
    listen(this, EventID.RECHARGE_DONE_UPDATE, ({ Params1 }) => {
      if (Params1 === this.row?.id) this.InitRecharge(this.row, false);
    });
  }

  InitRecharge(row: CJ_pay, isDoubled: boolean): void {
    const { btnRecharge, cdn_res, txtNum, txtVip, disCount, txtAdd } = this.parts;
    // Only the first reward entry counts; a row without one shows 0.
    const diamonds = row.reward[0]?.int(1) ?? 0;
    this.row = row;
    btnRecharge.SetPay(row.id);
    txtNum.text = `${diamonds}${localize('钻石')}`;
    txtVip.text = `${localize('VIP经验+')}${row.vip_exp[0]?.int(1) ?? 0}`;
    disCount.active = isDoubled;
    // The doubling adds the pack's own amount once more: a pack of 60 shows 60 above and +60 here.
    txtAdd.text = `+${diamonds}`;
    void cdn_res.SetResURL(row.icon);
  }
}
