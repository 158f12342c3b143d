import { Container } from 'pixi.js';
import { Skeleton } from '../animation/skeleton/Skeleton';
import { clamp, Vec2 } from '../math/Vec2';
import { guarded } from '../platform/guard';
import { Change } from '../scene/changes';
import type { Node } from '../scene/Node';
import { mayCover } from './Cover';
import type { Patch } from './Patch';
import { PatchView } from './PatchView';
import { paint } from './painters/paint';
import { paintMask } from './painters/paintMask';
import type { Textures } from './Textures';

const RADIANS_PER_DEGREE = Math.PI / 180;
const EVERYTHING = ~0;

/** What the mirrors of one renderer share. */
export interface MirrorContext {
  readonly textures: Textures;
  /** The mirrors that show a skeleton. */
  readonly animated: Set<Mirror>;
  /** The nodes that may hide the whole screen. */
  readonly covers: Set<Node>;
}

export function mirrorOf(node: Node | undefined): Mirror | undefined {
  const mirror = node?.mirror;
  return mirror instanceof Mirror ? mirror : undefined;
}

/**
 * The display object of one node. It exists only while the node is active in the running tree, so a node that is
 * hidden, pooled, forgotten or destroyed holds nothing in the renderer.
 */
export class Mirror extends PatchView {
  /** Holds the children once a mask or a camera needs them apart from what the node draws itself. */
  private layer: Container | undefined;
  private stencil: PatchView | undefined;
  private shown: readonly Patch[] = [];
  private isCovered = false;

  constructor(
    readonly node: Node,
    private readonly shared: MirrorContext,
  ) {
    super();
    node.mirror = this;
    this.sync(EVERYTHING);
    this.adoptChildren();
  }

  private get childMirrors(): Mirror[] {
    return (this.layer ?? this).children.filter((child) => child instanceof Mirror);
  }

  /** Takes over the node's own state, as far as the bits of `Change` say. */
  sync(changes: number): void {
    const { node } = this;
    if (changes & (Change.Transform | Change.Camera)) this.syncTransform();
    else if (changes & Change.Position) this._onUpdate();
    if (changes & Change.Opacity) {
      this.alpha = clamp(node.opacity / 255, 0, 1);
      this.setCovered(this.isCovered);
    }
    if (changes & Change.Content) this.repaint();
  }

  /** What is covered stays mirrored, so that it is back at once, but is not drawn. */
  setCovered(isCovered: boolean): void {
    this.isCovered = isCovered;
    this.visible = this.node.opacity > 0 && !isCovered;
  }

  /** Lets go of the children that are hidden or gone. One that moved keeps its mirror for its new parent. */
  dropChildren(): void {
    for (const child of this.childMirrors) {
      if (child.node.parent !== this.node || !child.node.activeInHierarchy) child.leave();
    }
  }

  /** Mirrors the children that are new, and brings all into order. */
  adoptChildren(): void {
    const holder = this.layer ?? this;
    let order = 0;
    for (const child of this.node.children) {
      if (!child.activeInHierarchy) continue;
      const mirror = mirrorOf(child) ?? new Mirror(child, this.shared);
      if (mirror.parent !== holder) holder.addChild(mirror);
      mirror.zIndex = ++order;
    }
  }

  /**
   * The matrix is written straight from the node, which spares keeping position, scale and angle twice. The position
   * goes in only here, just before it is read, so that a move walks through the matrix's memory once.
   */
  override updateLocalTransform(): void {
    const { node, localTransform } = this;
    const { x, y } = node.camera ? node.localToParent(node.camera.project(new Vec2())) : node;
    localTransform.tx = x;
    localTransform.ty = y;
  }

  private leave(): void {
    this.removeFromParent();
    if (this.node.activeInHierarchy) return;
    for (const child of this.childMirrors.reverse()) child.leave();
    this.showCounted([]);
    this.shared.animated.delete(this);
    this.shared.covers.delete(this.node);
    this.node.mirror = undefined;
    if (this.layer) this.layer.mask = null;
    this.destroy({ children: true });
  }

  private syncTransform(): void {
    const { node } = this;
    const { camera } = node;
    const zoom = node.drawScale * (camera ? camera.zoom : 1);
    const scaleX = node.scaleX * zoom;
    const scaleY = node.scaleY * zoom;
    const cos = Math.cos(node.angle * RADIANS_PER_DEGREE);
    const sin = Math.sin(node.angle * RADIANS_PER_DEGREE);
    this.localTransform.set(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, 0, 0);
    this._onUpdate();
    // A camera's layer is batched by itself: panning moves it on the GPU, and changes elsewhere leave it alone.
    if (camera) this.ownLayer().enableRenderGroup();
  }

  /** One drawable that fails must not keep the others from being drawn. */
  private repaint(): void {
    guarded(() => this.syncContent());
  }

  private syncContent(): void {
    const { drawable, mask } = this.node;
    this.showCounted(paint(drawable, this.shared.textures));
    if (drawable instanceof Skeleton) this.shared.animated.add(this);
    else this.shared.animated.delete(this);
    if (mayCover(this.node)) this.shared.covers.add(this.node);
    else this.shared.covers.delete(this.node);
    if (mask) {
      this.ownStencil().show(paintMask(mask));
    } else if (this.stencil) {
      this.ownLayer().mask = null;
      this.stencil.destroy();
      this.stencil = undefined;
    }
  }

  private showCounted(patches: readonly Patch[]): void {
    if (patches !== this.shown) {
      for (const { texture } of patches) this.shared.textures.countUser(texture, 1);
      for (const { texture } of this.shown) this.shared.textures.countUser(texture, -1);
    }
    this.shown = patches;
    this.show(patches);
  }

  private ownLayer(): Container {
    if (this.layer) return this.layer;
    const layer = new Container();
    for (const child of this.childMirrors) layer.addChild(child);
    this.layer = this.addChild(layer);
    return layer;
  }

  private ownStencil(): PatchView {
    if (this.stencil) return this.stencil;
    const layer = this.ownLayer();
    this.stencil = layer.addChild(new PatchView());
    layer.mask = this.stencil;
    return this.stencil;
  }
}
