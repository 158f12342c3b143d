import { addOrGetComponent } from '@/base/NodeUtil';
import { Component, type Label } from '@/engine';
import { SimpleButton } from '@/widgets/SimpleButton';
import { ActionCtrl } from '../ActionCtrl';

/** Makes its node a button that runs a row of the `action` table. */
export class DoActionBtn extends Component<{ readonly actionId: number; readonly btnLabel?: Label }> {
  readonly actionBtn = addOrGetComponent(this.node, SimpleButton, {});

  override onLoad(): void {
    this.actionBtn.RegisterClickFunction(() => ActionCtrl.Instance.DoActionById(this.parts.actionId), this);
  }

  SetLabal(text: string): void {
    if (this.parts.btnLabel) this.parts.btnLabel.text = text;
  }
}
