import { Component, type EditBox } from '@/engine';
import type { SimpleButton } from './SimpleButton';

/** Greys the button of a text field while there is nothing to send, whoever typed or cleared the text. */
export class SendsText extends Component<{ readonly field: EditBox; readonly button: SimpleButton }> {
  override update(): void {
    const { field, button } = this.parts;
    if (field.isEmpty === button.btn.interactable) button.SetEnableWithGray(!field.isEmpty);
  }
}
