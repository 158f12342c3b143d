import { Component, type Node, stopTweensOf, tween } from '@/engine';
import type { GuideMaskRect } from '../GuideFile';

const BEAT_SECONDS = 0.45;
const DRAWN_BACK = 22;
const TILT = 30;
/** Beyond these distances from the middle of the screen, the hand would reach over an edge. */
const RIGHT_ZONE = 200;
const BOTTOM_ZONE = -480;

/** The pointing hand, which taps at its node's origin. */
export class ActionMask_Hand extends Component<{ readonly finger: Node }> {
  override onEnable(): void {
    tween(this.parts.finger)
      .to(BEAT_SECONDS, { y: -DRAWN_BACK, scale: 1.08 }, { easing: 'sineInOut' })
      .to(BEAT_SECONDS, { y: 0, scale: 1 }, { easing: 'sineInOut' })
      .repeat()
      .start();
  }

  override onDisable(): void {
    stopTweensOf(this.parts.finger);
  }

  /** Reaches in from the middle of the screen, so that it is never cut off by an edge. */
  override lateUpdate(): void {
    const { x, y } = this.node.worldPosition;
    const tilt = x > RIGHT_ZONE ? -TILT : TILT;
    this.node.angle = y < BOTTOM_ZONE ? 180 - tilt : tilt;
  }

  SetMaskRect({ nohand }: GuideMaskRect): void {
    this.ShowHand(!nohand);
  }

  ShowHand(visible: boolean): void {
    this.node.active = visible;
  }
}
