import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';

/** Distances to the parent's edges, or offsets from its centre. Two opposite edges stretch the node. */
export interface Alignment {
  readonly left?: number;
  readonly right?: number;
  readonly top?: number;
  readonly bottom?: number;
  readonly centerX?: number;
  readonly centerY?: number;
}

export const FILL_PARENT: Alignment = { left: 0, right: 0, top: 0, bottom: 0 };

/**
 * Keeps a node aligned to its parent's area. It acts only when a size changes, so the node may be moved or animated in
 * between. A `Layout` on the parent leaves such a node alone.
 */
export class Widget extends Component<Alignment> {
  private current: Alignment;

  constructor(node: Node, alignment: Alignment) {
    super(node, alignment);
    this.current = alignment;
    node.realign = () => this.align();
    this.addCleanup(() => {
      node.realign = undefined;
    });
    this.align();
  }

  get alignment(): Alignment {
    return this.current;
  }

  set alignment(value: Alignment) {
    this.current = value;
    this.align();
  }

  align(): void {
    const { node } = this;
    if (!node.parent || !this.enabled) return;
    const area = node.parent.bounds;
    const { left, right, top, bottom, centerX, centerY } = this.current;
    const scaleX = Math.abs(node.scaleX) || 1;
    const scaleY = Math.abs(node.scaleY) || 1;
    node.setSize(
      left !== undefined && right !== undefined ? Math.max(0, area.width - left - right) / scaleX : node.width,
      top !== undefined && bottom !== undefined ? Math.max(0, area.height - top - bottom) / scaleY : node.height,
    );
    const width = node.width * scaleX;
    const height = node.height * scaleY;
    const x = lowEdge(area.width - width, left, right, centerX);
    const y = lowEdge(area.height - height, bottom, top, centerY);
    node.setPosition(
      x === undefined ? node.x : area.x + x + width * node.anchorX,
      y === undefined ? node.y : area.y + y + height * node.anchorY,
    );
  }
}

function lowEdge(room: number, low?: number, high?: number, center?: number): number | undefined {
  if (low !== undefined) return low;
  if (high !== undefined) return room - high;
  return center === undefined ? undefined : room / 2 + center;
}
