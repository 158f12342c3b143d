import { addOrGetComponent } from '@/base/NodeUtil';
import type { TouchEvent } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ActionCtrl } from './ActionCtrl';
import { ActionCatch } from './tutorial/catch/ActionCatch';
import { ActionCatch_UIView } from './tutorial/catch/ActionCatch_UIView';
import { CatchRoot } from './tutorial/catch/catchIds';

/** The catcher on the root of a map scene: `root.with(ActionCatch_Map)`. It also installs the views' catcher. */
export class ActionCatch_Map extends ActionCatch {
  override onLoad(): void {
    ActionCtrl.Instance.RegisterActionCatch(this, CatchRoot.Map);
    addOrGetComponent(UIManager.Instance.node, ActionCatch_UIView);
  }

  protected checkActionCatch(event: TouchEvent): void {
    this.admit(event, this.isCatchSuccess(event.target));
  }

  /** The pictures of neighbouring units overlap, so one that is turned away must not hide the catch unit beneath it. */
  protected override admit(event: TouchEvent, isAllowed: boolean): void {
    super.admit(event, isAllowed);
    event.passThrough = true;
  }
}
