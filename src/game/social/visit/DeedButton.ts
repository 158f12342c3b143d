import { type Node, Sprite } from '@/engine';
import { SimpleButton, type SimpleButtonParts } from '@/widgets/SimpleButton';

export interface DeedButtonParts extends SimpleButtonParts {
  /** The faces while the deed can be done, and once it is. */
  readonly State01: Node;
  readonly State02: Node;
}

const FADED = 100;
const OPAQUE = 255;

/** The button of something that a guest does once in a home. It takes taps in both states. */
export class DeedButton extends SimpleButton<unknown, DeedButtonParts> {
  ChangeButtonState(isPossible: boolean): void {
    this.parts.State01.active = isPossible;
    this.parts.State02.active = !isPossible;
  }

  /** The button itself draws nothing; its faces do. A black picture must fade as well to look grey. */
  override SetGray(gray: boolean): void {
    for (const { drawable } of this.parts.State01.walk()) {
      if (drawable) drawable.grayscale = gray;
      if (drawable instanceof Sprite) drawable.node.opacity = gray ? FADED : OPAQUE;
    }
  }
}
