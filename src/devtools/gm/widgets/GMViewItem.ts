import { type Button, Component, type EditBox } from '@/engine';

export interface GMViewItemParts {
  readonly edit?: EditBox;
  readonly edit2?: EditBox;
  readonly edit3?: EditBox;
  readonly btn: Button;
}

type OnTexts = (text: string, text2: string, text3: string) => void;

/** A row of up to three boxes, and a button that hands over their texts. */
export class GMViewItem extends Component<GMViewItemParts> {
  private handler: OnTexts | undefined;

  override onLoad(): void {
    const { edit, edit2, edit3, btn } = this.parts;
    const handOver = () => this.handler?.(edit?.text ?? '', edit2?.text ?? '', edit3?.text ?? '');
    this.addCleanup(btn.node.onTouch('end', handOver));
  }

  AddClick(handler: OnTexts, target: object): void {
    this.handler = handler.bind(target);
  }
}
