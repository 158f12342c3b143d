import { Container, extensions, WebGLRenderer } from 'pixi.js';
import { Skeleton } from '../animation/skeleton/Skeleton';
import { shareCanvas } from '../platform/browser/canvas';
import { DESIGN_WIDTH, type Display, platform } from '../platform/Platform';
import { Change } from '../scene/changes';
import type { Renderer } from '../scene/Director';
import type { Node } from '../scene/Node';
import { coveredBy, liesIn } from './Cover';
import { FramePace } from './FramePace';
import { Mirror, type MirrorContext, mirrorOf } from './Mirror';
import { PatchPipe } from './PatchView';
import { Textures, upload } from './Textures';

const BACKGROUND = '#fdf3e1';
/** A skeleton wakes this many design units before it comes into view. */
const WAKE_MARGIN = 100;
/** How WebGL names the programs that stand in for a graphics card. */
const SOFTWARE_RENDERER = /swiftshader|llvmpipe|softpipe|software|basic render/i;
/** In software, every pixel pays for each texture that its batch could have used. */
const SOFTWARE_BATCH_TEXTURES = 2;

/** A display with something to draw on. */
export interface Surface extends Display {
  readonly canvas: HTMLCanvasElement;
  /** Canvas pixels per design unit. */
  readonly density: number;
  /** From now on, has no more canvas pixels than the screen has. */
  stopOversampling(): void;
}

export interface RendererOptions {
  /** False draws everything at full quality on any device, which is what the savings are measured against. */
  readonly thrifty?: boolean;
}

/**
 * Draws the node tree with WebGL. Only what changed is mirrored, what lies under an opaque page is left out, and a
 * frame without a visible change is not drawn.
 */
export class SceneRenderer implements Renderer {
  /** How many frames were really drawn. */
  framesDrawn = 0;
  /** Turns design units from the screen's centre, y up, into canvas pixels. */
  private readonly screen = new Container();
  private readonly stage = new Container({ children: [this.screen] });
  private readonly shared: MirrorContext = { textures: new Textures(), animated: new Set(), covers: new Set() };
  private readonly pace = new FramePace();
  private covered: ReadonlySet<Node> = new Set();
  private needsFit = true;

  constructor(
    private readonly gpu: WebGLRenderer,
    private readonly surface: Surface,
    private readonly thrifty: boolean,
  ) {
    const refit = () => {
      this.needsFit = true;
    };
    surface.onResize(refit);
    this.shared.textures.arrived.on(refit);
    surface.canvas.addEventListener('webglcontextrestored', refit);
  }

  get texturesInUse(): number {
    return this.shared.textures.inUse;
  }

  draw(root: Node, changed: readonly Node[]): void {
    const refitted = this.needsFit;
    if (refitted) this.fit(root);
    const touched = this.mirror(changed);
    const coverMoved = touched.length > 0 && this.thrifty && this.hideCovered(root);
    if (!refitted && !coverMoved && touched.every((node) => liesIn(this.covered, node))) {
      this.pace.rested();
      // What goes on under a page still paints texts, and may bring new skeletons.
      if (touched.length > 0) this.tidy();
      return;
    }
    this.gpu.render(this.stage);
    if (this.framesDrawn++ === 0) this.surface.canvas.style.visibility = 'visible';
    this.tidy();
    if (this.thrifty && this.pace.drew(platform().clock.elapsed())) this.surface.stopOversampling();
  }

  private tidy(): void {
    this.cullSkeletons();
    this.shared.textures.trim();
  }

  /** Returns whether anything was hidden or laid bare. */
  private hideCovered(root: Node): boolean {
    const before = this.covered;
    this.covered = coveredBy(this.shared.covers, root.size);
    const bared = [...before].filter((node) => !this.covered.has(node));
    for (const node of bared) mirrorOf(node)?.setCovered(false);
    for (const node of this.covered) mirrorOf(node)?.setCovered(true);
    return bared.length > 0 || this.covered.size !== before.size;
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

  /** Returns the nodes whose look has changed. */
  private mirror(changed: readonly Node[]): Node[] {
    const parents = new Set<Mirror>();
    const touched: Node[] = [];
    for (const node of changed) {
      const mirror = node.activeInHierarchy ? mirrorOf(node) : undefined;
      if (mirror) {
        mirror.sync(node.changes);
        touched.push(node);
        if (node.changes & Change.Children) parents.add(mirror);
      }
      const parent = node.changes & Change.Visibility && node.parent?.activeInHierarchy && mirrorOf(node.parent);
      if (parent) parents.add(parent);
    }
    // All leave before any arrives, or two nodes that swapped places would for a moment contain each other.
    for (const parent of parents) parent.dropChildren();
    for (const parent of parents) parent.adoptChildren();
    for (const parent of parents) touched.push(parent.node);
    return touched;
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
      const isOutside = tx < -reach || tx > width + reach || ty < -reach || ty > height + reach;
      skeleton.culled = isOutside || liesIn(this.covered, mirror.node);
    }
  }
}

/** Rejects when the device has no WebGL. */
export async function createRenderer(
  surface: Surface,
  { thrifty = true }: RendererOptions = {},
): Promise<SceneRenderer> {
  extensions.add(PatchPipe);
  const gpu = new WebGLRenderer();
  // It is black until its first frame.
  surface.canvas.style.visibility = 'hidden';
  await gpu.init({
    canvas: surface.canvas,
    background: BACKGROUND,
    resolution: 1,
    antialias: false,
    // Input, accessibility and filters are not used, and textures are freed by their owners.
    skipExtensionImports: true,
    gcActive: false,
  });
  if (thrifty && isSoftware(gpu.gl)) {
    gpu.limits.maxBatchableTextures = SOFTWARE_BATCH_TEXTURES;
    surface.stopOversampling();
  }
  shareCanvas((bitmap) => isPremultiplied(gpu, bitmap));
  return new SceneRenderer(gpu, surface, thrifty);
}

/** Whether half-opaque white has become grey on the graphics card, give or take a rounding, as blending needs it. */
function isPremultiplied(gpu: WebGLRenderer, bitmap: ImageBitmap): boolean {
  const texture = upload(bitmap, false);
  const [red = 0, , , alpha = 0] = gpu.texture.getPixels(texture).pixels;
  texture.destroy(true);
  return red <= alpha + 1;
}

function isSoftware(gl: WebGLRenderingContext): boolean {
  const name = gl.getExtension('WEBGL_debug_renderer_info')?.UNMASKED_RENDERER_WEBGL ?? gl.RENDERER;
  return SOFTWARE_RENDERER.test(gl.getParameter(name));
}
