import { platform } from '../platform/Platform';
import { Asset, JsonAsset, Texture } from './Asset';
import { type AssetType, assetName, Bundle, type BundleDefinition, expectAsset } from './Bundle';
import { Downloader } from './Downloader';
import { patiently } from './patiently';

export type BundleImporter = () => Promise<{ default: BundleDefinition }>;

/** Where a picture that ships with the client ("icon/rose", "art/logo") is served. */
export function pictureUrl(path: string): string {
  return `pictures/${path}.png`;
}

/**
 * Opens bundles and loads remote files. A bundle is a lazily imported module, a folder of files from the content build
 * (`bundles/<name>/`, listed by its `manifest.json`), or both.
 */
export class AssetManager {
  private readonly importers = new Map<string, BundleImporter>();
  private readonly bundles = new Map<string, Promise<Bundle>>();
  private readonly downloads = new Map<string, Promise<Asset>>();
  private readonly cache = new Map<string, Asset>();
  private readonly downloader = new Downloader();

  get textureCount(): number {
    return [...this.cache.values()].filter((asset) => asset instanceof Texture).length;
  }

  get downloadCount(): number {
    return this.downloads.size;
  }

  /** The names of the bundles that are modules. */
  get moduleBundles(): string[] {
    return [...this.importers.keys()];
  }

  registerBundle(name: string, importer: BundleImporter): void {
    this.importers.set(name, importer);
  }

  /** Overlapping calls share one load; a failure is not remembered, so that the next call tries again. */
  loadBundle(name: string, version?: string): Promise<Bundle> {
    const known = this.bundles.get(name);
    if (known) return known;
    const opening = this.openBundle(name, version ? `?v=${version}` : '');
    this.bundles.set(name, opening);
    opening.catch(() => this.bundles.delete(name));
    return opening;
  }

  /** Fetches a bundle's module, if it has one, without opening the bundle. */
  async importBundle(name: string): Promise<BundleDefinition | undefined> {
    const importer = this.importers.get(name);
    return importer && (await platform().importModule(importer)).default;
  }

  forgetBundle(name: string): void {
    this.bundles.delete(name);
  }

  /**
   * The kind of asset follows from the URL's extension. It stays cached until its last holder releases it. Without
   * `isWanted`, a download that the network breaks fails at once.
   */
  async loadRemote<A extends Asset>(url: string, type: AssetType<A>, isWanted?: () => boolean): Promise<A> {
    const load = async () => this.download(url, url);
    return expectAsset(await (isWanted ? patiently(load, isWanted) : load()), type);
  }

  /** A remote file that is already here. */
  cached<A extends Asset>(url: string, type: AssetType<A>): A | undefined {
    const asset = this.cache.get(url);
    return asset instanceof type ? asset : undefined;
  }

  /** Warms the cache, and resolves with the URLs that failed. */
  async preloadRemote(urls: readonly string[]): Promise<string[]> {
    const outcomes = await Promise.allSettled(urls.map((url) => this.loadRemote(url, Asset)));
    return urls.filter((_, index) => outcomes[index]?.status === 'rejected');
  }

  /** Forgets everything that was loaded or registered. */
  reset(): void {
    for (const table of [this.importers, this.bundles, this.downloads, this.cache]) table.clear();
  }

  private async openBundle(name: string, versionQuery: string): Promise<Bundle> {
    const definition = await this.importBundle(name);
    const sources = new Map<string, () => Asset | Promise<Asset>>();
    for (const [path, asset] of definition?.assets ?? []) sources.set(path, () => asset);
    if (!definition || definition.hasFiles) {
      for (const [path, file] of await this.readManifest(name, versionQuery)) {
        sources.set(path, () => this.download(`bundles/${name}/${file}${versionQuery}`, assetName(path)));
      }
    }
    definition?.onOpen?.();
    return new Bundle(name, sources);
  }

  private async readManifest(name: string, versionQuery: string): Promise<[path: string, file: string][]> {
    const manifest = await this.downloader.load(`bundles/${name}/manifest.json${versionQuery}`, name);
    const { json } = expectAsset(manifest, JsonAsset);
    const files = json instanceof Object && 'assets' in json ? json.assets : undefined;
    if (!(files instanceof Object)) throw new Error(`The manifest of bundle "${name}" is damaged`);
    return Object.entries(files).map(([path, file]) => [path, String(file)]);
  }

  private download(url: string, name: string): Asset | Promise<Asset> {
    const known = this.cache.get(url) ?? this.downloads.get(url);
    if (known) return known;
    const download = this.downloader
      .load(url, name)
      .then((asset) => this.remember(url, asset))
      .finally(() => this.downloads.delete(url));
    this.downloads.set(url, download);
    return download;
  }

  private remember(url: string, asset: Asset): Asset {
    this.cache.set(url, asset);
    asset.freed.once(() => this.cache.delete(url));
    return asset;
  }
}

export const assets = new AssetManager();
