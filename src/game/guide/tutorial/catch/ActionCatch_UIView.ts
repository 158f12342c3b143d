import type { TouchEvent } from '@/engine';
import { ActionCtrl } from '../../ActionCtrl';
import { ActionCatch } from './ActionCatch';
import { CatchRoot } from './catchIds';

/** The catcher on the view manager's node; there is one for the whole run. */
export class ActionCatch_UIView extends ActionCatch {
  override onLoad(): void {
    ActionCtrl.Instance.RegisterActionCatch(this, CatchRoot.UI);
  }

  /** No end is stopped here: a button whose start was stopped does not fire anyway. */
  protected checkActionCatch(event: TouchEvent): void {
    if (this.isPassCatch(event.target) || this.isCatchSuccess(event.target)) event.passThrough = true;
  }
}
