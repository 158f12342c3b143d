import type { Unsubscribe } from '../platform/Platform';
import { Component } from '../scene/Component';

/** While enabled, keeps touches on the node's area from its ancestors and from everything beneath it. */
export class InputBlocker extends Component {
  private subscriptions: Unsubscribe[] = [];

  override onEnable(): void {
    this.subscriptions = (['start', 'move', 'end', 'cancel'] as const).map((phase) =>
      this.node.onTouch(phase, (event) => event.stopPropagation()),
    );
  }

  override onDisable(): void {
    for (const unsubscribe of this.subscriptions.splice(0)) unsubscribe();
  }
}
