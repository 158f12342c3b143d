import { Asset, JsonAsset } from './Asset';

/** An asset class as a check on what was loaded. */
export type AssetType<A extends Asset> = abstract new (...args: never[]) => A;
export type LoadProgress = (finished: number, total: number) => void;

/** The default export of a bundle module. */
export interface BundleDefinition {
  readonly assets: ReadonlyMap<string, Asset>;
  /** Whether the content build adds files to this bundle. */
  readonly hasFiles: boolean;
  /** Runs each time the bundle is opened; a bundle of code installs itself here. */
  readonly onOpen?: () => void;
}

/** Maps asset paths to prefabs or other assets; a plain object or list becomes a JSON asset. */
export function defineBundle(
  entries: Readonly<Record<string, Asset | object>>,
  options: { readonly hasFiles?: boolean; readonly onOpen?: () => void } = {},
): BundleDefinition {
  const assets = new Map<string, Asset>();
  for (const [path, entry] of Object.entries(entries)) {
    const asset = entry instanceof Asset ? entry : new JsonAsset(entry);
    asset.name = assetName(path);
    assets.set(path, asset);
  }
  return { assets, hasFiles: options.hasFiles ?? false, onOpen: options.onOpen };
}

export function assetName(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1);
}

export function expectAsset<A extends Asset>(asset: Asset, type: AssetType<A>): A {
  if (asset instanceof type) return asset;
  throw new Error(`Asset "${asset.name}" is no ${type.name}`);
}

/** An opened bundle: assets by path, each loaded when it is first asked for. */
export class Bundle {
  constructor(
    readonly name: string,
    private readonly sources: ReadonlyMap<string, () => Asset | Promise<Asset>>,
  ) {}

  get paths(): string[] {
    return [...this.sources.keys()];
  }

  has(path: string): boolean {
    return this.sources.has(path);
  }

  /** Pass `Asset` as the type to take any kind. */
  async load<A extends Asset>(path: string, type: AssetType<A>): Promise<A> {
    const source = this.sources.get(path);
    if (!source) throw new Error(`Bundle "${this.name}" has no asset "${path}"`);
    return expectAsset(await source(), type);
  }

  /** The assets in the order of their paths; the first failure rejects. */
  loadMany<A extends Asset>(paths: readonly string[], type: AssetType<A>, onProgress?: LoadProgress): Promise<A[]> {
    let finished = 0;
    return Promise.all(
      paths.map(async (path) => {
        const asset = await this.load(path, type);
        finished++;
        onProgress?.(finished, paths.length);
        return asset;
      }),
    );
  }
}
