import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import { SimpleButton } from './SimpleButton';

/** The tutorial step that waits for a view's close button. */
const CLOSE_GUIDE_ID = 100301;
const CLOSE_GUIDE_STEP = 5;

/** Closes the view on `preRmNode`, or else on the button's parent. */
export class CloseButton extends Component<{ readonly preRmNode?: Node }> {
  readonly btn = this.node.getComponent(SimpleButton) ?? this.node.addComponent(SimpleButton, {});

  override onLoad(): void {
    this.btn.RegisterClickFunction(this.onClick, this);
  }

  private onClick(): void {
    const view = (this.parts.preRmNode ?? this.node.parent)?.getComponent(UIViewBase);
    if (!view) return;
    view.SelfClose();
    const guide = GameLogic.Modules.Guide;
    if (guide.isGuideRuning) guide.checkUINextStep(CLOSE_GUIDE_ID, CLOSE_GUIDE_STEP);
  }
}
