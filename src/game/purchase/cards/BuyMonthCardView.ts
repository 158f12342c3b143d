/*
 * Lets the player go to the purchase or cancel. A caller may give the cancel button another
 * caption and a function to run after it; the jump never runs that function. Opened without a
 * parameter, as TriggerGiftManager does, the button reads 取消 and cancelling only closes the view.
 */
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The cancel button's caption, and what follows it. */
    [ViewType.BuyMonthCardView]: { str: string; func?: () => void } | undefined;
  }
}

export interface BuyMonthCardViewParts {
  readonly btnJump: SimpleButton;
  readonly btnCancel: SimpleButton;
}

/** Offers the month card. */
export class BuyMonthCardView extends UIViewBase<BuyMonthCardViewParts, ViewType.BuyMonthCardView> {
  override OnEnterStart(): void {
    const { btnJump, btnCancel } = this.parts;
    btnCancel.SetLabal(this.GetParam()?.str ?? localize('取消'));
    btnJump.RegisterClickFunction(this.OnJump_ClickCallBack, this);
    btnCancel.RegisterClickFunction(this.OnCancel_ClickCallBack, this);
  }

  /** The jump closes this view with all others. */
  private OnJump_ClickCallBack(): void {
    GameLogic.Modules.Field.cancelSelect();
    GameLogic.Modules.Jumpto.UIViewJumpTo(JumpStartID.MonthCardSkipBuy);
  }

  private OnCancel_ClickCallBack(): void {
    this.SelfClose();
    // The parameter is read after SelfClose, so it has to outlast the closing for the caller's
    // function to run.
    this.GetParam()?.func?.();
  }
}
