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

/** A patch's place in a batch. Its texture and triangles are fixed; its vertices and colour can be replaced. */
class BatchedPatch implements DefaultBatchableMeshElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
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
    return true;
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
    const { elements } = view;
    for (let index = 0; index < elements.length; index++) {
      const element = elements[index];
      element?._batcher?.updateElement(element);
    }
  }

  /** A view asks for new batches itself, when it is given patches that do not fit. */
  validateRenderable(): boolean {
    return false;
  }

  destroyRenderable(): void {}

  destroy(): void {}
}
