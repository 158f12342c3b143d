import { Container, extensions, WebGLRenderer } from 'pixi.js';
import { Skeleton } from '../animation/skeleton/Skeleton';
import { DESIGN_WIDTH, type Display } from '../platform/Platform';
import { Change } from '../scene/changes';
import type { Renderer } from '../scene/Director';
import type { Node } from '../scene/Node';
import { Mirror, type MirrorContext, mirrorOf } from './Mirror';
import { PatchPipe } from './PatchView';
import { Textures } from './Textures';

const BACKGROUND = '#fdf3e1';
/** A skeleton wakes this many design units before it comes into view. */
const WAKE_MARGIN = 100;

/** A display with something to draw on. */
export interface Surface extends Display {
  readonly canvas: HTMLCanvasElement;
  /** Canvas pixels per design unit. */
  readonly density: number;
}

/** Draws the node tree with WebGL. Only what changed is mirrored, and a frame without a visible change is not drawn. */
export class SceneRenderer implements Renderer {
  /** How many frames were really drawn. */
  framesDrawn = 0;
  /** Turns design units from the screen's centre, y up, into canvas pixels. */
  private readonly screen = new Container();
  private readonly stage = new Container({ children: [this.screen] });
  private readonly shared: MirrorContext = { textures: new Textures(), animated: new Set() };
  private needsFit = true;

  constructor(
    private readonly gpu: WebGLRenderer,
    private readonly surface: Surface,
  ) {
    const refit = () => {
      this.needsFit = true;
    };
    surface.onResize(refit);
    surface.canvas.addEventListener('webglcontextrestored', refit);
  }

  get texturesInUse(): number {
    return this.shared.textures.inUse;
  }

  draw(root: Node, changed: readonly Node[]): void {
    const refitted = this.needsFit;
    if (refitted) this.fit(root);
    if (!this.mirror(changed) && !refitted) return;
    this.gpu.render(this.stage);
    this.framesDrawn++;
    this.cullSkeletons();
    this.shared.textures.trim();
  }

  private fit(root: Node): void {
    const { density, height } = this.surface;
    const { textures } = this.shared;
    const pixelsWide = Math.round(DESIGN_WIDTH * density);
    const pixelsHigh = Math.round(height * density);
    this.needsFit = false;
    this.gpu.resize(pixelsWide, pixelsHigh);
    this.screen.position.set(pixelsWide / 2, pixelsHigh / 2);
    this.screen.scale.set(density, -pixelsHigh / height);
    if (density !== textures.density) {
      textures.density = density;
      for (const node of root.walk()) node.markChanged(Change.Content);
    }
    if (!root.mirror) this.screen.addChild(new Mirror(root, this.shared));
  }

  /** Returns whether any of the changes can be seen. */
  private mirror(changed: readonly Node[]): boolean {
    const parents = new Set<Mirror>();
    let visible = false;
    for (const node of changed) {
      const mirror = node.activeInHierarchy ? mirrorOf(node) : undefined;
      if (mirror) {
        mirror.sync(node.changes);
        visible = true;
        if (node.changes & Change.Children) parents.add(mirror);
      }
      const parent = node.changes & Change.Visibility && node.parent?.activeInHierarchy && mirrorOf(node.parent);
      if (parent) parents.add(parent);
    }
    // All leave before any arrives, or two nodes that swapped places would for a moment contain each other.
    for (const parent of parents) parent.dropChildren();
    for (const parent of parents) parent.adoptChildren();
    return visible || parents.size > 0;
  }

  /** Tells each skeleton whether it is worth posing, by where the frame just drawn has put it. */
  private cullSkeletons(): void {
    const { width, height } = this.surface.canvas;
    const margin = WAKE_MARGIN * this.surface.density;
    for (const mirror of this.shared.animated) {
      const skeleton = mirror.node.drawable;
      if (!(skeleton instanceof Skeleton)) continue;
      const { a, b, c, d, tx, ty } = mirror.worldTransform;
      const reach = (skeleton.data?.reach ?? 0) * Math.sqrt(Math.max(a * a + b * b, c * c + d * d)) + margin;
      skeleton.culled = tx < -reach || tx > width + reach || ty < -reach || ty > height + reach;
    }
  }
}

/** Rejects when the device has no WebGL. */
export async function createRenderer(surface: Surface): Promise<SceneRenderer> {
  extensions.add(PatchPipe);
  const gpu = new WebGLRenderer();
  await gpu.init({
    canvas: surface.canvas,
    background: BACKGROUND,
    resolution: 1,
    antialias: false,
    // Input, accessibility and filters are not used, and textures are freed by their owners.
    skipExtensionImports: true,
    gcActive: false,
  });
  return new SceneRenderer(gpu, surface);
}
