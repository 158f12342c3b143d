/*
 * Takes the newcomer's name from the input field, checks it and asks the User module to change it.
 * The opener's okFunc runs only from the callback of that request, after which the view closes
 * itself. Until then the dialog stays open, so a refused name can be corrected and confirmed
 * again.
 */
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import { PropUtil } from '@/game/items/PropUtil';
import { nameProblem } from '@/game/player/nameRules';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /**
     * Types what GetParam returns here, so okFunc can be called without a check.
     */
    [ViewType.RookieUserNameChangeView]: { readonly okFunc: () => void };
  }
}

export interface RookieNameParts {
  readonly input: EditBox;
  readonly confirm: SimpleButton;
}

/** The newcomer chooses a name. There is no other way out. */
export class RookieUserNameChangeView extends UIViewBase<RookieNameParts, ViewType.RookieUserNameChangeView> {
  override OnEnterStart(): void {
    this.parts.confirm.RegisterClickFunction(this.onConfirm, this);
  }

  private onConfirm(): void {
    const { User, Global } = GameLogic.Modules;
    const name = this.parts.input.text;
    const problem = nameProblem(name);
    // A price that is missing or yields no prop counts as 0.
    const cost = PropUtil.GetPropCount_ByString(Global.getNeirong2ByIdKey(Global_Const.changeNameCost))?.count ?? 0;
    if (problem) TipsUtil.ShowFloat(problem);
    else if (PropUtil.canPay({ itemId: MoneyType.bonusMoney, count: cost }))
      User.send_ChangeUserName(name, () => this.onNamed(), true);
  }

  private onNamed(): void {
    // The callback may come after the view is gone; then neither okFunc nor the closing runs.
    if (!this.isValid) return;
    this.GetParam().okFunc();
    this.SelfClose();
  }
}
