import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';
import { Signal } from '../scene/Signal';

export interface ButtonOptions {
  /** The node's scale while pressed, relative to its own; 1 gives no feedback. */
  readonly pressScale?: number;
}

const DEFAULT_PRESS_SCALE = 0.94;

/** Reports a touch that starts and ends on the node, and dips while it is held. */
export class Button extends Component<ButtonOptions> {
  readonly clicked = new Signal();
  /** A button that is not interactable still swallows touches. */
  interactable = true;
  protected pressed = false;

  constructor(node: Node, options: ButtonOptions = {}) {
    super(node, options);
    this.addCleanup(node.onTouch('start', () => this.setPressed(this.interactable && this.enabled)));
    this.addCleanup(node.onTouch('cancel', () => this.setPressed(false)));
    this.addCleanup(node.onTouch('end', () => this.release()));
  }

  override onDisable(): void {
    this.setPressed(false);
  }

  protected release(): void {
    const wasPressed = this.pressed;
    this.setPressed(false);
    if (wasPressed && this.interactable) this.clicked.emit();
  }

  protected setPressed(pressed: boolean): void {
    if (pressed === this.pressed) return;
    this.pressed = pressed;
    this.node.drawScale = pressed ? (this.parts.pressScale ?? DEFAULT_PRESS_SCALE) : 1;
  }
}
