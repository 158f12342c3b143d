/*
 * Wraps an engine button with one replaceable click handler, a caption and a grey look. A single
 * subscription made in `onLoad` calls whichever handler is current, so registering again replaces
 * the old handler instead of adding to it.
 */
import { AudioCtrl } from '@/base/AudioCtrl';
import { addOrGetComponent } from '@/base/NodeUtil';
import { Button, Component, Label } from '@/engine';

/** A plain button, which unlike the game's own works before the game logic has started. */
export class GMSimpleButton extends Component<{ readonly btnLabel?: Label }> {
  readonly btn = addOrGetComponent(this.node, Button);
  /**
   * May find no label at all, in which case `SetLabal` does nothing.
   */
  private readonly btnLabel = this.parts.btnLabel ?? this.node.findComponent(Label);
  private handler: (() => void) | undefined;

  override onLoad(): void {
    this.addCleanup(this.btn.clicked.on(() => this.onClick()));
  }

  RegisterClickFunction(func: () => unknown, tarArgs: object): void {
    this.handler = func.bind(tarArgs);
  }

  SetLabal(label: string): void {
    if (this.btnLabel) this.btnLabel.text = label;
  }

  SetEnable(val: boolean): void {
    this.btn.interactable = val;
  }

  SetGray(isGray: boolean): void {
    if (this.node.drawable) this.node.drawable.grayscale = isGray;
  }

  SetEnableWithGray(val: boolean): void {
    this.SetEnable(val);
    this.SetGray(!val);
  }

  private onClick(): void {
    this.handler?.();
    // Played after the handler, so one that throws makes no sound.
    AudioCtrl.playSfx('click');
  }
}
