import { Component } from '@/engine';
import type { CDN_res } from '@/widgets/CDN_res';

/** The icon over a facility. A touch on it counts as one on its unit. */
export class MapItem_State extends Component<{ readonly cdnRes: CDN_res }> {
  readonly cdnRes = this.parts.cdnRes;

  override onLoad(): void {
    // Listening makes the icon a touch target; its touches then bubble to the unit.
    this.addCleanup(this.node.onTouch('start', () => {}));
  }
}
