import { clamp } from '../math/Vec2';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';

export interface ProgressBarParts {
  /** A child that grows from the left. */
  readonly bar: Node;
  /** The bar's distance from the track's edges. */
  readonly inset?: number;
}

/** Fills its node, the track, from left to right. */
export class ProgressBar extends Component<ProgressBarParts> {
  private fraction = 0;

  constructor(node: Node, parts: ProgressBarParts) {
    super(node, parts);
    this.addCleanup(node.resized.on(() => this.refresh()));
    this.refresh();
  }

  get progress(): number {
    return this.fraction;
  }

  /** From 0 to 1; anything else is cut to that range. */
  set progress(value: number) {
    this.fraction = Number.isNaN(value) ? 0 : clamp(value, 0, 1);
    this.refresh();
  }

  private refresh(): void {
    const { bar, inset = 0 } = this.parts;
    const track = this.node.bounds;
    const height = track.height - 2 * inset;
    // Never narrower than it is high, so that its round ends keep their shape.
    const width = Math.max(height, (track.width - 2 * inset) * this.fraction);
    bar.active = this.fraction > 0;
    bar.setAnchor(0, 0);
    bar.setSize(width, height);
    bar.setPosition(track.x + inset, track.y + inset);
  }
}
