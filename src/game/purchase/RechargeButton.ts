/*
 * Sells or hands out one product and shows where it stands. SetPay looks the product up and passes
 * on to SetPayState, which picks the caption, the grey look and the strike line from the stored
 * product. A tap then goes one of three ways: a state other than Buy is emitted as an event, a
 * price above zero asks for a paid order, and a price of zero draws the free gift. Without a known
 * product a tap does nothing.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_pay } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node } from '@/engine';
import { type SimpleButtonParts, SimpleTouch } from '@/widgets/SimpleButton';
import { PayState } from './PayState';
import { yuan } from './products';

export interface RechargeButtonParts extends SimpleButtonParts {
  /** For a button that always sells the same product. */
  readonly payId?: number;
  readonly discountNode?: Node;
  readonly txtDiscount?: Label;
  /** Strikes the caption out while it is the price before a discount. */
  readonly strikeNode?: Node;
}

/**
 * States without an entry here, Buy among them, fall back to the price label.
 */
const CLAIM_LABELS: Readonly<Partial<Record<PayState, string>>> = {
  [PayState.Claimable]: '领取',
  [PayState.Claimed]: '已领取',
  [PayState.NotYet]: '领取',
};

/** The one button that sells a product. After a purchase or a claim, its owner sets the new state. */
export class RechargeButton extends SimpleTouch<unknown, RechargeButtonParts> {
  private pay: CJ_pay | undefined;
  private rechargeState = PayState.Buy;

  private get isDisCount(): boolean {
    return (this.pay?.discount_ratio ?? 0) > 0;
  }

  /**
   * With original_price 30, pay_money 18 and a positive discount_ratio the caption is yuan(30),
   * while txtDiscount shows yuan(18). Without a discount the caption itself is yuan(18).
   */
  private get priceLabel(): string {
    if (!this.pay) return '';
    const amount = this.isDisCount ? this.pay.original_price : this.pay.pay_money;
    return amount > 0 ? yuan(amount) : '免费';
  }

  override start(): void {
    if (this.parts.payId) this.SetPay(this.parts.payId);
  }

  SetPay(payId: number, state = PayState.Buy): void {
    const { discountNode, txtDiscount } = this.parts;
    this.pay = CJTable.Instance.Config_pay_map.get(payId);
    if (discountNode) discountNode.active = this.isDisCount;
    if (txtDiscount) txtDiscount.text = yuan(this.pay?.pay_money ?? 0);
    // Comes last because the caption and the strike line are worked out from the product stored
    // above.
    this.SetPayState(state);
  }

  SetPayState(state: PayState, text = ''): void {
    this.rechargeState = state;
    this.SetGray(state !== PayState.Buy && state !== PayState.Claimable);
    const caption = text || CLAIM_LABELS[state];
    this.SetLabal(text || localize(caption ?? this.priceLabel));
    // Only a bare price is struck out; a claim label or a text from the caller turns the line off.
    if (this.parts.strikeNode) this.parts.strikeNode.active = this.isDisCount && !caption;
  }

  protected override doClickHandler(): void {
    const { pay, rechargeState } = this;
    const { Activity } = GameLogic.Modules;
    if (!pay) return;
    if (rechargeState !== PayState.Buy) {
      // Sent for every state but Buy, so a listener has to check Params2 before it claims
      // anything.
      EventMgr.emit(EventID.RECHARGE_DRAWSTATE_CALLBACL, { Params1: pay.id, Params2: rechargeState });
    } else if (pay.pay_money > 0) {
      Activity.req_RechargeCreate(pay.id, pay);
    } else {
      Activity.req_Recharge_FreeGiftDraw(pay.id);
    }
  }
}
