import { Component, stopTweensOf, type TouchEvent, tween } from '@/engine';

const DUSK_SECONDS = 1;

/** The dark layer hands taps on to what lies beneath, where the catchers judge them. Drags end here. */
export class Action_MaskTouchCatch extends Component {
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
      .to(DUSK_SECONDS, { opacity: 255 }, { easing: 'quadIn' })
      .start();
  }

  override onDisable(): void {
    stopTweensOf(this.node);
  }
}
