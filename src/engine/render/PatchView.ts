import {
  type Batch,
  type Batcher,
  type DefaultBatchableMeshElement,
  ExtensionType,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type RenderPipe,
  type Texture,
  ViewContainer,
} from 'pixi.js';
import type { Patch } from './Patch';

const PIPE_NAME = 'patches';

/** Counter-clockwise from the bottom left corner, as the painters lay a rectangle out. */
const WHOLE_PICTURE_UVS = [0, 1, 1, 1, 1, 0, 0, 0];

function isWholePicture(positions: readonly number[], uvs: readonly number[]): boolean {
  if (uvs.length !== WHOLE_PICTURE_UVS.length || WHOLE_PICTURE_UVS.some((uv, index) => uv !== uvs[index])) return false;
  const [x0, y0, x1, y1, x2, y2, x3, y3] = positions;
  return x0 === x3 && x1 === x2 && y0 === y1 && y2 === y3;
}

/** A patch's place in a batch. Its texture and triangles are fixed; its vertices and colour can be replaced. */
class BatchedPatch implements Omit<DefaultBatchableMeshElement, 'packAsQuad'> {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  /** A whole picture on an upright rectangle, the commonest patch, is packed from these four edges alone. */
  packAsQuad = false;
  minX = 0;
  maxX = 0;
  minY = 0;
  maxY = 0;
  readonly attributeOffset = 0;
  readonly indexOffset = 0;
  readonly attributeSize: number;
  readonly indexSize: number;
  readonly indices: number[];
  readonly texture: Texture;
  readonly blendMode: 'add' | 'normal';
  readonly roundPixels: 0 | 1;
  readonly transform: Matrix;
  positions: number[];
  uvs: number[];
  private tint: number;
  private alpha: number;
  // The batcher's own bookkeeping, which it fills in when it takes the patch.
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  declare _batcher: Batcher;
  declare _batch: Batch;

  constructor(
    patch: Patch,
    private readonly view: PatchView,
  ) {
    this.attributeSize = patch.positions.length / 2;
    this.indexSize = patch.indices.length;
    this.indices = patch.indices;
    this.texture = patch.texture;
    this.blendMode = patch.additive ? 'add' : 'normal';
    this.roundPixels = patch.snapped ? 1 : 0;
    this.transform = view.groupTransform;
    this.positions = patch.positions;
    this.uvs = patch.uvs;
    this.tint = patch.tint;
    this.alpha = patch.alpha;
    this.chooseForm();
  }

  get bounds(): this {
    return this;
  }

  get color(): number {
    return this.tint | ((this.alpha * this.view.groupAlpha) << 24);
  }

  /** Gives this place to another patch, if that can be done without the batches being built again. */
  replace(patch: Patch | undefined): boolean {
    if (!patch || !this.fits(patch)) return false;
    this.positions = patch.positions;
    this.uvs = patch.uvs;
    this.tint = patch.tint;
    this.alpha = patch.alpha;
    this.chooseForm();
    return true;
  }

  repack(): void {
    this._batcher?.updateElement(this);
  }

  private chooseForm(): void {
    this.packAsQuad = this.texture.noFrame && isWholePicture(this.positions, this.uvs);
    if (!this.packAsQuad) return;
    // The batcher puts the picture's top edge at `minY`.
    [this.minX = 0, this.maxY = 0, , , this.maxX = 0, this.minY = 0] = this.positions;
  }

  private fits({ texture, additive, positions, indices }: Patch): boolean {
    return (
      texture === this.texture &&
      additive === (this.blendMode === 'add') &&
      positions.length === this.positions.length &&
      indices.length === this.indexSize &&
      (indices === this.indices || indices.every((index, at) => index === this.indices[at]))
    );
  }
}

/** The one kind of display object: it draws a list of patches, then its children. */
export class PatchView extends ViewContainer {
  override readonly renderPipeId = PIPE_NAME;
  readonly batched = true;
  elements: readonly BatchedPatch[] = [];
  /** Set while there is just one, as for most views: reaching it without the list is measurably faster. */
  onlyElement: BatchedPatch | undefined;

  constructor() {
    super({});
    this.allowChildren = true;
  }

  show(patches: readonly Patch[]): void {
    const { elements } = this;
    if (patches.length === elements.length && elements.every((element, index) => element.replace(patches[index]))) {
      if (elements.length > 0) this.onViewUpdate();
      return;
    }
    this.elements = patches.map((patch) => new BatchedPatch(patch, this));
    this.onlyElement = patches.length === 1 ? this.elements[0] : undefined;
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  /** Nothing here is measured or hit-tested: the scene's nodes do that. */
  protected updateBounds(): void {}
}

/** Feeds patch views to the renderer's batcher. */
export class PatchPipe implements RenderPipe<PatchView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: PIPE_NAME };

  constructor(private readonly renderer: Renderer) {}

  addRenderable(view: PatchView, instructions: InstructionSet): void {
    for (const element of view.elements) this.renderer.renderPipes.batch.addToBatch(element, instructions);
  }

  updateRenderable(view: PatchView): void {
    if (view.onlyElement) view.onlyElement.repack();
    else for (const element of view.elements) element.repack();
  }

  /** A view asks for new batches itself, when it is given patches that do not fit. */
  validateRenderable(): boolean {
    return false;
  }

  destroyRenderable(): void {}

  destroy(): void {}
}
