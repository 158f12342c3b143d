import type { EditBox } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { GMLogic } from '../GMLogic';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';

export interface GMDecoViewParts {
  readonly btn: GMSimpleButton;
  readonly edit: EditBox;
  readonly closeBtn: GMSimpleButton;
}

/** Uploads a pasted layout as the own home's. The map shows it after a reload. */
export class GMDecoView extends UIViewBase<GMDecoViewParts, ViewType.GMDecoView> {
  override OnEnterStart(): void {
    this.parts.btn.RegisterClickFunction(this.sendPost, this);
    this.parts.closeBtn.RegisterClickFunction(this.SelfClose, this);
  }

  sendPost(): void {
    const { text } = this.parts.edit;
    if (text !== '') GMLogic.GMTool?.OnSendDeco(text);
  }
}
