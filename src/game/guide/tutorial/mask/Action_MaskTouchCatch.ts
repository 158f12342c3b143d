import { Component, type TouchEvent } from '@/engine';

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
}
