import type { Point } from '../math/Vec2';
import { Component } from './Component';
import { Change } from './changes';
import type { Node } from './Node';

export interface MaskOptions {
  /** A rectangle by default. */
  readonly shape?: 'rect' | 'ellipse';
  /** Rounds a rectangle's corners. */
  readonly radius?: number;
  /** Shows the children only outside the area: a hole. */
  readonly inverted?: boolean;
}

/** Clips the node's children to its area, for drawing and for hit testing alike. */
export class Mask extends Component<MaskOptions> {
  private form: Required<MaskOptions>;

  constructor(node: Node, options: MaskOptions = {}) {
    super(node, options);
    this.form = { shape: 'rect', radius: 0, inverted: false, ...options };
  }

  get options(): Required<MaskOptions> {
    return this.form;
  }

  configure(options: MaskOptions): void {
    this.form = { ...this.form, ...options };
    this.node.markChanged(Change.Content);
  }

  override onEnable(): void {
    this.node.mask = this;
    this.node.markChanged(Change.Content);
  }

  override onDisable(): void {
    this.node.mask = undefined;
    this.node.markChanged(Change.Content);
  }

  /** Whether children show, and can be touched, at this point of the node's space. */
  reveals(point: Point): boolean {
    return this.covers(point) !== this.form.inverted;
  }

  private covers(point: Point): boolean {
    if (this.form.shape === 'rect') return this.node.containsLocal(point);
    const { x, y, width, height } = this.node.bounds;
    return Math.hypot((point.x - x) / width - 0.5, (point.y - y) / height - 0.5) <= 0.5;
  }
}
