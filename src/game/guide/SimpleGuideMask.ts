import { Component, type Node } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ActionMask_Hand } from './tutorial/mask/ActionMask_Hand';
import { HighlightAlign, placeHighlight } from './tutorial/mask/placeHighlight';

/** A pointer that a view uses by itself, outside any guide. It is a child of the view's root, and a tap dismisses it. */
export class SimpleGuideMask extends Component<{ readonly hand: ActionMask_Hand; readonly closeBtn: SimpleButton }> {
  override onLoad(): void {
    this.parts.closeBtn.RegisterClickFunction(this.onClose, this);
  }

  ShowByNode(target: Node): void {
    const { x, y } = UIManager.Instance.Convert2UIViewPos(target);
    this.node.active = true;
    this.parts.hand.ShowHand(true);
    this.SetXY(x, y, HighlightAlign.Centre);
  }

  SetXY(x: number, y: number, a: number): void {
    placeHighlight(this.node, x, y, a);
  }

  private onClose(): void {
    this.node.active = false;
  }
}
