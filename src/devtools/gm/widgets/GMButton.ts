/*
 * Sets a button's caption and click callback together, as often as needed: each call drops the
 * previous subscription first, so callbacks don't pile up.
 */
import { Button, type Label, type Node, type Unsubscribe } from '@/engine';

/** An entry of the console. */
export class GMButton extends Button {
  private readonly label: Label;
  private unsubscribe: Unsubscribe | undefined;

  constructor(node: Node, { label }: { readonly label: Label }) {
    super(node);
    this.label = label;
    // Reads the field at cleanup, hence the latest subscription.
    this.addCleanup(() => this.unsubscribe?.());
  }

  SetLabel(txt: string, onClickCallBack: () => void, targetArg: object): void {
    this.label.text = txt;
    this.unsubscribe?.();
    this.unsubscribe = this.clicked.on(onClickCallBack.bind(targetArg));
  }
}
