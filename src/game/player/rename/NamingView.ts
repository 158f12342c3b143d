/*
 * Runs a naming from the button to the reply. The typed name must pass the name rules and then the
 * payment check before it goes to the user module, together with a callback. That callback informs
 * the opener through the subclass and closes the view.
 */
import { GameLogic } from '@/core/GameLogic';
import { Global_Const } from '@/core/Global_Const';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { nameProblem } from '../nameRules';

export interface NamingParts {
  readonly editBox: EditBox;
  readonly okBtn: SimpleButton;
}

/** What the rename dialog and the newcomer's naming share: the checks, the request, and closing on success. */
export abstract class NamingView<Parts extends NamingParts, Type extends ViewType> extends UIViewBase<Parts, Type> {
  /**
   * Goes out with the request and tells a newcomer's first naming from a later rename.
   */
  protected abstract readonly isRookie: boolean;
  /**
   * Read from the global config when the view is created. Without a cost, the payment check uses a
   * count of 0.
   */
  protected readonly cost: PropCount_Model | null = PropUtil.GetPropCount_ByString(
    GameLogic.Modules.Global.getNeirong2ByIdKey(Global_Const.changeNameCost),
  );

  /** Tells the opener, just before the view closes. */
  protected abstract changeComplete(): void;

  override OnEnterStart(): void {
    this.parts.okBtn.RegisterClickFunction(this.onOk, this);
  }

  private onOk(): void {
    const name = this.parts.editBox.text;
    const problem = nameProblem(name);
    // The rules come first, so a bad name gets its tip before payment is looked at. If canPay
    // refuses, nothing is sent.
    if (problem) TipsUtil.ShowFloat(problem);
    else if (PropUtil.canPay({ itemId: MoneyType.bonusMoney, count: this.cost?.count ?? 0 })) this.send(name);
  }

  private send(name: string): void {
    const complete = () => {
      this.changeComplete();
      // The reply can arrive after the view has closed. The opener is still told, but a closed
      // view must not be closed again.
      if (this.isValid) this.SelfClose();
    };
    GameLogic.Modules.User.send_ChangeUserName(name, complete, this.isRookie);
  }
}
