import { type Asset, type AssetType, JsonAsset, type Node, Prefab, SpriteFrame, TextAsset, Texture } from '@/engine';
import { type Completion, completed, type Progress, toError } from './Completion';
import { Logger } from './Logger';
import { ResItem } from './ResItem';
import { BUILT_IN_BUNDLE, type BundleAsset, ResLoadUtil } from './ResLoadUtil';

export interface AssetAddress {
  readonly bundleName: string;
  readonly path: string;
}

/** The share of a load's progress that goes to opening the bundle. */
const BUNDLE_SHARE = 0.5;

/** Drops everything from the last "." on. */
export function withoutExtension(path: string): string {
  const dot = path.lastIndexOf('.');
  return dot < 0 ? path : path.slice(0, dot);
}

/** One loader's hold on an asset and on its bundle, however often that loader was asked for it. */
class NormalAsset extends ResItem {
  constructor(
    key: string,
    readonly asset: Asset,
    private readonly bundle: BundleAsset,
  ) {
    super(key);
    asset.retain();
    bundle.addRef();
  }

  protected destroy(): void {
    this.asset.release();
    this.bundle.decRef();
  }
}

/**
 * Loads assets for one owner (the run, a scene, a view) and remembers them, so that the owner can give them all back.
 *
 * An address is "bundle#path"; a bare path lies in "resources". Assets are held by path alone, so the paths that one
 * loader is asked for must differ across bundles. A held asset is handed over inside the call.
 */
export class ResLoader {
  private held = new Map<string, NormalAsset>();
  private readonly stack: Map<string, NormalAsset>[] = [];

  /** Pass `Asset` as the type to take any kind. */
  loadBundleWithAsset<A extends Asset>(
    address: string,
    type: AssetType<A>,
    done: Completion<A>,
    progress?: Progress,
  ): void {
    const parsed = this.parse(withoutExtension(address), done);
    if (parsed) this.load(parsed, type, done, progress);
  }

  load<A extends Asset>(address: AssetAddress, type: AssetType<A>, done: Completion<A>, progress?: Progress): void {
    const entry = this.held.get(address.path);
    if (entry?.asset instanceof type) {
      entry.addRef();
      done(undefined, entry.asset);
      return;
    }
    this.fetch(address.path, address, type, done, progress);
  }

  loadPrefab(bundleName: string, path: string, done: Completion<Prefab>, progress?: Progress): void {
    this.loadBundleWithAsset(`${bundleName}#${path}`, Prefab, done, progress);
  }

  loadView(bundleName: string, path: string, done: Completion<Prefab>, progress?: Progress): void {
    this.loadPrefab(bundleName, path, done, progress);
  }

  loadSprite(bundleName: string, path: string, done: Completion<SpriteFrame>, progress?: Progress): void {
    const frame: Completion<Texture> = (error, texture) => done(error, texture && new SpriteFrame(texture));
    this.loadBundleWithAsset(`${bundleName}#${path}`, Texture, frame, progress);
  }

  loadJson(address: string, done: Completion<JsonAsset>): void {
    this.loadBundleWithAsset(address, JsonAsset, done);
  }

  loadText(address: string, done: Completion<TextAsset>): void {
    this.loadBundleWithAsset(address, TextAsset, done);
  }

  /** Completes with a new node built from the prefab. */
  loadPrefabClone(address: string, done: Completion<Node>, progress?: Progress): void {
    this.loadBundleWithAsset(address, Prefab, (error, prefab) => done(error, prefab?.create()), progress);
  }

  async loadPrefabClone_Promise(address: string): Promise<Node> {
    try {
      const prefab = await completed<Prefab>((done) => this.loadBundleWithAsset(address, Prefab, done));
      return prefab.create();
    } catch (error) {
      Logger.Error(error, address);
      throw error;
    }
  }

  /** A scene is held under its whole address. */
  loadScene(address: string, done: Completion<Prefab>, progress?: Progress): void {
    const parsed = this.parse(address, done);
    if (parsed) this.fetch(address, parsed, Prefab, done, progress);
  }

  LoadBundle(bundleName: string, done: Completion<BundleAsset>, progress?: Progress): void {
    ResLoadUtil.LoadBundle(bundleName, done, progress);
  }

  preLoadBundle(bundleName: string, done: Completion<BundleAsset>, progress?: Progress): void {
    this.LoadBundle(bundleName, done, progress);
  }

  /** Opens the bundle that an address lies in. */
  checkLoadBundle(address: string, done: Completion<BundleAsset>, progress?: Progress): void {
    const parsed = this.parse(address, done);
    if (parsed) this.LoadBundle(parsed.bundleName, done, progress);
  }

  /** Nothing for an address with more than one "#". */
  getBundleNameWithAssetName(address: string): AssetAddress | undefined {
    const [first = '', second, ...rest] = address.split('#');
    if (rest.length > 0) return undefined;
    return second === undefined ? { bundleName: BUILT_IN_BUNDLE, path: first } : { bundleName: first, path: second };
  }

  /** The asset paths of an open bundle; none for any other. */
  getbundleAllResKey(bundleName: string): string[] {
    const bundle = ResLoadUtil.getBundle(bundleName);
    return bundle ? this.getAllResKeyByBundle(bundle) : [];
  }

  getAllResKeyByBundle(bundle: BundleAsset): string[] {
    return bundle.getBundle().paths;
  }

  /** Gives back one hold. The key is the path, without bundle name and extension. */
  releaseAsset(key: string): void {
    const entry = this.held.get(key);
    if (!entry) return;
    entry.decRef();
    if (entry.count <= 0) this.held.delete(key);
  }

  /** Gives back every asset. Their bundles stay open. */
  releaseAll(): void {
    this.releaseTable(this.held);
  }

  /** Sets aside what is held so far, for `popReleaseStackAssets` to give back. */
  pushStackAssets(): void {
    this.stack.push(this.held);
    this.held = new Map();
  }

  popReleaseStackAssets(): void {
    const table = this.stack.pop();
    if (table) this.releaseTable(table);
  }

  private parse(address: string, done: Completion<never>): AssetAddress | undefined {
    const parsed = this.getBundleNameWithAssetName(address);
    if (parsed) return parsed;
    const error = new Error(`errror pathName:${address}`);
    Logger.Error(error.message);
    done(error);
    return undefined;
  }

  private fetch<A extends Asset>(
    key: string,
    address: AssetAddress,
    type: AssetType<A>,
    done: Completion<A>,
    progress?: Progress,
  ): void {
    const onBundle: Completion<BundleAsset> = (error, bundle) => {
      if (!bundle) return done(error);
      const onAsset = (asset: A) => {
        this.hold(key, asset, bundle);
        progress?.(1);
        done(undefined, asset);
      };
      bundle
        .getBundle()
        .load(address.path, type)
        .then(onAsset, (reason) => done(toError(reason)));
    };
    this.LoadBundle(address.bundleName, onBundle, (fraction) => progress?.(fraction * BUNDLE_SHARE));
  }

  /** Overlapping loads of one key share an entry, so that each hold can be given back. */
  private hold(key: string, asset: Asset, bundle: BundleAsset): void {
    const entry = this.held.get(key) ?? new NormalAsset(key, asset, bundle);
    this.held.set(key, entry);
    entry.addRef();
  }

  private releaseTable(table: Map<string, NormalAsset>): void {
    for (const { asset } of table.values()) asset.release();
    table.clear();
  }
}
