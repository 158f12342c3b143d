import { Asset, type Texture } from '../../assets/Asset';
import type { SkeletonJson } from './format';
import { reachOf } from './Pose';
import { Rig } from './Rig';

interface Parsed {
  readonly atlasText: string;
  readonly pictureSize: string;
  readonly rig: Rig;
  reach?: number;
}

/** By the parsed JSON file, which the asset cache hands out again for the same URL. */
const parsedFiles = new WeakMap<object, Parsed>();

/** A skeleton's three files as one asset. Holding it holds its texture. The same files are parsed only once. */
export class SkeletonData extends Asset {
  private readonly parsed: Parsed;

  /** `json` is the parsed skeleton file. Throws when the files are damaged or do not belong together. */
  constructor(
    private readonly atlasText: string,
    private readonly json: unknown,
    readonly texture: Texture,
    name = texture.name,
    /** Tells a copy from its original. */
    readonly uuid = name,
  ) {
    super(name);
    if (!isSkeletonJson(json)) throw new Error(`The skeleton "${name}" has no bones`);
    const pictureSize = `${texture.width}x${texture.height}`;
    const known = parsedFiles.get(json);
    const fits = known?.atlasText === atlasText && known.pictureSize === pictureSize;
    this.parsed = fits ? known : { atlasText, pictureSize, rig: new Rig(json, atlasText, texture) };
    parsedFiles.set(json, this.parsed);
  }

  /** @internal */
  get rig(): Rig {
    return this.parsed.rig;
  }

  /** About how far from its origin the skeleton ever draws. */
  get reach(): number {
    this.parsed.reach ??= reachOf(this.rig);
    return this.parsed.reach;
  }

  /** Another asset of the same files, which shares all that was parsed. */
  copy(name: string, uuid: string): SkeletonData {
    return new SkeletonData(this.atlasText, this.json, this.texture, name, uuid);
  }

  hasAnimation(name: string): boolean {
    return this.rig.animations.has(name);
  }

  override retain(): this {
    if (this.refCount === 0) this.texture.retain();
    return super.retain();
  }

  override release(): void {
    if (this.refCount === 1) this.texture.release();
    super.release();
  }
}

function isSkeletonJson(json: unknown): json is SkeletonJson {
  return json instanceof Object && 'bones' in json && Array.isArray(json.bones);
}
