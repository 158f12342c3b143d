import type { Rect } from '../math/Vec2';
import type { DecodedImage, Sound } from '../platform/Platform';
import type { Node } from '../scene/Node';
import { scheduler } from '../scene/Scheduler';
import { Signal } from '../scene/Signal';

/**
 * Something loaded and counted. When its last holder lets go it is freed at the end of the frame: it leaves the cache,
 * and a texture leaves the GPU and the memory. A freed texture that is used again is blank until it is decoded anew.
 */
export class Asset {
  readonly freed = new Signal();
  private holders = 0;

  /** `name` is the last part of a bundled asset's path, or the whole URL of a remote one. */
  constructor(public name = '') {}

  get refCount(): number {
    return this.holders;
  }

  retain(): this {
    this.holders++;
    return this;
  }

  release(): void {
    if (this.holders === 0 || --this.holders > 0) return;
    this.freeIfUnheld();
  }

  /** @internal */
  freeIfUnheld(): void {
    scheduler.atFrameEnd(() => {
      if (this.holders === 0) this.freed.emit();
    });
  }
}

/** `json` is unchecked: whoever reads it knows its format. */
export class JsonAsset extends Asset {
  constructor(
    readonly json: unknown,
    name = '',
  ) {
    super(name);
  }
}

export class TextAsset extends Asset {
  constructor(
    readonly text: string,
    name = '',
  ) {
    super(name);
  }
}

export class AudioClip extends Asset implements Sound {
  constructor(
    readonly bytes: Uint8Array,
    name = '',
  ) {
    super(name);
  }
}

/** A decoded image. */
export class Texture extends Asset {
  constructor(
    readonly image: DecodedImage,
    name = '',
  ) {
    super(name);
    // Left to the garbage collector, hundreds of megabytes would pile up.
    if (image.decodeAgain) this.freed.on(() => image.bitmap?.close());
  }

  get width(): number {
    return this.image.width;
  }

  get height(): number {
    return this.image.height;
  }
}

/** A picture to show: a texture, or a region of one measured in pixels from its top left corner. */
export class SpriteFrame {
  constructor(
    readonly texture: Texture,
    readonly region: Rect = { x: 0, y: 0, width: texture.width, height: texture.height },
  ) {}

  get width(): number {
    return this.region.width;
  }

  get height(): number {
    return this.region.height;
  }
}

/** A recipe for a node tree: a view, a template or a whole scene. Every `create` builds a fresh copy. */
export class Prefab extends Asset {
  constructor(private readonly build: () => Node) {
    super();
  }

  create(): Node {
    const root = this.build();
    root.name ||= this.name;
    return root;
  }
}

export function prefab(build: () => Node): Prefab {
  return new Prefab(build);
}
