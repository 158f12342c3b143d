import { localize } from '@/base/localization';
import { type Color, Component, InputBlocker, type Node } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { colors } from '@/ui/kit';
import { UIViewBase } from '@/ui/UIViewBase';
import type { SimpleButton } from './SimpleButton';

export interface UIViewBGParts {
  /** The full-screen button that closes the view. */
  readonly BgBtn?: SimpleButton;
  /** The node that holds the view; the backdrop's parent by default. */
  readonly uiview?: Node;
  readonly bgColor?: Color;
  /** Whether `bgColor` is applied; on by default. */
  readonly bgGray?: boolean;
  /** Whether touches are kept from what lies under the view; on by default. */
  readonly block?: boolean;
  /** In place of the usual hint. */
  readonly closeHint?: string;
}

/** The dimmed backdrop of a pop-up, which closes it when tapped. */
export class UIViewBG extends Component<UIViewBGParts> {
  override start(): void {
    const { BgBtn, block = true } = this.parts;
    if (BgBtn) this.setUpButton(BgBtn);
    if (block && !this.getComponent(InputBlocker)) this.node.addComponent(InputBlocker);
  }

  private setUpButton(button: SimpleButton): void {
    const { bgGray = true, bgColor = colors.shade, uiview = this.node.parent } = this.parts;
    if (bgGray && button.node.drawable) button.node.drawable.color = bgColor;
    button.SetLabal(localize(this.parts.closeHint ?? '点击空白区域关闭'));
    const view = uiview?.getComponent(UIViewBase);
    if (view) button.RegisterClickFunction(view.SelfClose, view);
    else ZqCore.todo('没有挂载界面');
  }
}
