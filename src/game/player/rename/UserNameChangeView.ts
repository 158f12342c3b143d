/*
 * Adds the cost display, a cancel button and a callback to the opener to the shared naming steps.
 * The request and the closing stay in the base class.
 */
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { EditorParams } from '../EditorParams';
import { type NamingParts, NamingView } from './NamingView';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /**
     * An opener that needs no notice may pass nothing.
     */
    [ViewType.UserNameChangeView]: EditorParams | undefined;
  }
}

interface UserNameChangeParts extends NamingParts {
  readonly cancelBtn: SimpleButton;
  readonly costP: Prop_TotalItem;
}

/** Changes the player's name, for diamonds. */
export class UserNameChangeView extends NamingView<UserNameChangeParts, ViewType.UserNameChangeView> {
  protected readonly isRookie = false;

  override OnEnterStart(): void {
    // Connects the confirm button; without this call it would do nothing.
    super.OnEnterStart();
    if (this.cost) this.parts.costP.SetPropCount_model(this.cost);
    this.parts.cancelBtn.RegisterClickFunction(this.SelfClose, this);
  }

  protected changeComplete(): void {
    const params = this.GetParam();
    // `tar` becomes `this` inside the opener's function, so a plain method can be passed without
    // binding.
    params?.okFunc.call(params.tar);
  }
}
