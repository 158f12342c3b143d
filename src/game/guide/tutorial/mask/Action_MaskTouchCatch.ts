import { Component, stopTweensOf, type TouchEvent, tween } from '@/engine';

const DUSK_SECONDS = 1;

/** The dark layer hands taps on to what lies beneath, where the catchers judge them. Drags end here. */
export class Action_MaskTouchCatch extends Component {
  /** Seconds until dusk; counts from the next time that the layer comes up. */
  delay = 0;

  override onLoad(): void {
    const handOn = (event: TouchEvent) => {
      event.passThrough = true;
    };
    this.node.onTouch('start', handOn);
    this.node.onTouch('end', handOn);
    this.node.onTouch('move', (event) => event.stopPropagation());
  }

  /** It grows dark slowly, since a step often begins with what the player has just brought about. */
  override onEnable(): void {
    tween(this.node.set({ opacity: 0 }))
      .delay(this.delay)
      .to(DUSK_SECONDS, { opacity: 255 }, { easing: 'quadIn' })
      .start();
  }

  override onDisable(): void {
    stopTweensOf(this.node);
  }
}
