/*
 * Rocks a node between 30 and -30 degrees while switched on; switching either way first stops the
 * running tween and sets the node upright.
 */
import { Component, type Node, type Tween, tween } from '@/engine';

const SWING_DEGREES = 30;

/** Rocks a node to and fro. */
export class TweenItemComponent extends Component<{ readonly tweenNode: Node }> {
  /** Seconds for one swing from side to side. */
  tweenTime = 0.5;
  private rocking: Tween<Node> | undefined;

  set isTween(rocks: boolean) {
    const { tweenNode } = this.parts;
    this.rocking?.stop();
    tweenNode.angle = 0;
    if (!rocks) return;
    // From upright to one side is half a swing, hence half the time: 0.25 s by default.
    this.rocking = tween(tweenNode)
      .to(this.tweenTime / 2, { angle: SWING_DEGREES })
      .call(() => this.keepSwinging())
      .start();
  }

  override onDestroy(): void {
    this.isTween = false;
  }

  private keepSwinging(): void {
    this.rocking = tween(this.parts.tweenNode)
      .to(this.tweenTime, { angle: -SWING_DEGREES })
      .to(this.tweenTime, { angle: SWING_DEGREES })
      .repeat()
      .start();
  }
}
