import { type Point, Vec2 } from '../math/Vec2';
import { platform } from '../platform/Platform';
import { Component } from './Component';
import { Change } from './changes';
import type { Node } from './Node';

/**
 * An orthographic view of everything below its node: that subtree is the camera's render layer, and the order of the
 * tree is the order of the layers. Zooming and panning change what is seen and touched, never world positions.
 * Whatever lies under no camera is seen one unit to one design unit.
 */
export class Camera extends Component {
  private halfHeight = platform().display.height / 2;
  private readonly focus = new Vec2();

  constructor(node: Node) {
    super(node);
    node.camera = this;
    this.changed();
    this.addCleanup(platform().display.onResize(() => this.changed()));
    this.addCleanup(() => {
      node.camera = undefined;
      this.changed();
    });
  }

  /** Half the visible height. */
  get orthoHeight(): number {
    return this.halfHeight;
  }

  set orthoHeight(value: number) {
    this.halfHeight = value;
    this.changed();
  }

  /** The point of the node's space that is seen at the node's origin. */
  get center(): Vec2 {
    return this.focus.clone();
  }

  set center(point: Point) {
    this.focus.copy(point);
    this.changed();
  }

  /** Design units per unit of the layer. */
  get zoom(): number {
    return platform().display.height / 2 / this.halfHeight;
  }

  screenToWorld(point: Point): Vec2 {
    return this.node.localToWorld(this.node.screenToLocal(point));
  }

  /** @internal */
  project(point: Point): Vec2 {
    return Vec2.from(point).minus(this.focus).times(this.zoom);
  }

  /** @internal */
  unproject(point: Point): Vec2 {
    return Vec2.from(point)
      .times(1 / this.zoom)
      .plus(this.focus);
  }

  private changed(): void {
    this.node.markChanged(Change.Camera);
  }
}
