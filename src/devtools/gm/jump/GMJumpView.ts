/*
 * Takes a typed jump id, passes it to GMTool as text and closes itself.
 */
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { GMLogic } from '../GMLogic';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';
import type { GMViewItem } from '../widgets/GMViewItem';

export interface GMJumpViewParts {
  readonly jumpItem: GMViewItem;
  readonly closeBtn: GMSimpleButton;
}

/** Runs a row of the `jumpto` table by its id. */
export class GMJumpView extends UIViewBase<GMJumpViewParts, ViewType.GMJumpView> {
  override OnEnterStart(): void {
    // The method is passed unbound, so this goes along as its target.
    this.parts.jumpItem.AddClick(this.callJump, this);
    this.parts.closeBtn.RegisterClickFunction(this.SelfClose, this);
  }

  /**
   * Closes after the jump has been called, and does so even when there is no tool to run it.
   */
  callJump(text: string): void {
    GMLogic.GMTool?.gmJumpTo(text);
    this.SelfClose();
  }
}
