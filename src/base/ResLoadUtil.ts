import {
  Asset,
  type AssetType,
  assets,
  type Bundle,
  isValid,
  JsonAsset,
  SkeletonData,
  type Sprite,
  SpriteFrame,
  TextAsset,
  Texture,
} from '@/engine';
import { App } from '@/launcher/App';
import { type CdnKey, NetConfig } from '@/net/NetConfig';
import { type Completion, type Progress, toError } from './Completion';
import { fixUrl } from './functions';
import { Logger } from './Logger';
import { ResItem } from './ResItem';

export const BUILT_IN_BUNDLE = 'resources';

/** Whoever asked for a remote asset, as a rule a component. What arrives after its end is dropped. */
export interface AssetHost {
  readonly isValid: boolean;
}

export type OnLoadError = (error: Error) => void;

export type SkeletonUrls = readonly [atlas: string, json: string, image: string, textureName?: string];

export interface ShowPictureOptions {
  /** Leave the old picture up until the new one is here, in place of a blank. */
  readonly keepOld?: boolean;
}

/** Loads the pictures of one CDN folder by key. */
export interface IconLoader {
  /** Puts the picture on the sprite, as `showRemotePicture` does. */
  (key: CdnKey, sprite: Sprite, options?: ShowPictureOptions): Promise<boolean>;
  (key: CdnKey, done: (frame: SpriteFrame) => void, host: AssetHost): void;
}

/** An open bundle. Each loader entry that holds one of its assets counts; the last to leave closes it. */
export class BundleAsset extends ResItem {
  constructor(
    name: string,
    private readonly bundle: Bundle,
  ) {
    super(name);
  }

  getBundle(): Bundle {
    return this.bundle;
  }

  protected destroy(): void {
    ResLoadUtil.removeBundle(this.path);
  }
}

/**
 * Shows a CDN picture on a sprite; the way to do so for every screen. The last picture asked for wins, so a recycled
 * cell never ends up with an earlier row's, and the texture is freed with its last sprite. No URL blanks the sprite.
 * Resolves with whether this picture got shown, and never rejects.
 */
export function showRemotePicture(
  sprite: Sprite,
  url: string | undefined,
  options?: ShowPictureOptions,
): Promise<boolean> {
  if (url) return sprite.load(fixUrl(url), options);
  sprite.frame = undefined;
  return Promise.resolve(false);
}

/** With a host, what the network breaks is asked for again while the host lives. */
function download<A extends Asset>(url: string, type: AssetType<A>, host?: AssetHost): Promise<A> {
  return assets.loadRemote(fixUrl(url), type, host && (() => host.isValid));
}

async function downloadFrame(url: string, host: AssetHost | undefined): Promise<SpriteFrame> {
  return new SpriteFrame(await download(url, Texture, host));
}

async function downloadSkeleton(urls: SkeletonUrls, host?: AssetHost): Promise<SkeletonData> {
  const [atlasUrl, jsonUrl, imageUrl, textureName] = urls;
  const [atlas, skeleton, texture] = await Promise.all([
    download(atlasUrl, TextAsset, host),
    download(jsonUrl, JsonAsset, host),
    download(imageUrl, Texture, host),
  ]);
  return new SkeletonData(atlas.text, skeleton.json, texture, textureName);
}

/** One download on behalf of a host. `kind` names the asset in the log. */
class RemoteLoad<T> {
  constructor(
    private readonly kind: string,
    private readonly url: string,
    private readonly work: Promise<T>,
    private readonly host: AssetHost | undefined,
  ) {}

  /** Neither callback runs once the host is gone. */
  deliver(done: (result: T) => void, onError?: OnLoadError): void {
    this.work.then(
      (result) => this.isWanted() && done(result),
      (reason) => {
        const error = this.logged(reason);
        if (isValid(this.host)) onError?.(error);
      },
    );
  }

  /** Rejects with the error of a failed load, and without a value when the host is gone. */
  promise(): Promise<T> {
    return this.work.then(
      (result) => (this.isWanted() ? result : Promise.reject()),
      (reason) => Promise.reject(this.logged(reason)),
    );
  }

  private isWanted(): boolean {
    if (isValid(this.host)) return true;
    Logger.gray(this.url, `${this.kind}加载后host被销毁`);
    return false;
  }

  private logged(reason: unknown): Error {
    const error = toError(reason);
    Logger.Error(error.message, this.url);
    return error;
  }
}

function iconLoader(urlOf: (key: CdnKey) => string): IconLoader {
  function load(key: CdnKey, sprite: Sprite, options?: ShowPictureOptions): Promise<boolean>;
  function load(key: CdnKey, done: (frame: SpriteFrame) => void, host: AssetHost): void;
  function load(
    key: CdnKey,
    target: Sprite | ((frame: SpriteFrame) => void),
    extra: ShowPictureOptions | AssetHost = {},
  ) {
    if (typeof target !== 'function') return showRemotePicture(target, urlOf(key), 'isValid' in extra ? {} : extra);
    return ResLoadUtil.LoadRemoteSprite(urlOf(key), target, 'isValid' in extra ? extra : undefined);
  }
  return load;
}

/** The host of what is wanted for as long as the game runs. */
export const WHOLE_RUN: AssetHost = { isValid: true };

/** The registry of open bundles, and the loading of the files that lie on the CDN outside any bundle. */
export class ResLoadUtil {
  // `ResLoadUtil.LoadItemIcon(item.icon, this.parts.icon)` is all that a cell needs.
  static readonly LoadCultivateSprites = iconLoader((key) => NetConfig.cultivate_full(key));
  static readonly LoadGradebg = iconLoader((key) => NetConfig.gradeUrl_full(key));
  static readonly LoadItemIcon = iconLoader((key) => NetConfig.h5icon(key));
  static readonly LoadCornerIcon = iconLoader((key) => NetConfig.corner_full(key));
  static readonly LoadMainUIIcon = iconLoader((key) => NetConfig.mainUIIcon_full(key));
  static readonly LoadNpcIcon = iconLoader((key) => NetConfig.npcIcon_full(key));
  static readonly LoadSkillIcon = iconLoader((key) => NetConfig.skill_icon(key));
  /** Loads vases and the layers of arrangements, not flowers. */
  static readonly LoadFlowerIcon = iconLoader((key) => NetConfig.flower_res_full(key));
  static readonly LoadEmployeeIcon = iconLoader((key) => NetConfig.employee_res_full(key));
  static readonly LoadVipIcon = iconLoader((key) => NetConfig.vip_res_full(key));

  private static readonly bundles = new Map<string, BundleAsset>();
  private static versions = new Map<string, string>();

  // Bundles

  /** An open bundle is handed over inside the call. */
  static LoadBundle(name: string, done: Completion<BundleAsset>, progress?: Progress): void {
    const known = ResLoadUtil.bundles.get(name);
    if (known) {
      progress?.(1);
      done(undefined, known);
      return;
    }
    const version = ResLoadUtil.getBundleVersions(name);
    if (version) Logger.info(`新Bundle:${name}_${version}`);
    const onOpened = (bundle: Bundle) => {
      // Overlapping calls share one entry, or one caller's release would close the bundle under the other.
      const entry = ResLoadUtil.bundles.get(name) ?? new BundleAsset(name, bundle);
      ResLoadUtil.bundles.set(name, entry);
      if (!App.IsAndroid) progress?.(1);
      done(undefined, entry);
    };
    assets.loadBundle(name, version).then(onOpened, (reason) => done(toError(reason)));
  }

  /** Opens them all at once. The first failure ends the operation; the bundles that did open stay open. */
  static loadBundleArray(
    names: readonly string[],
    done: Completion<Map<string, BundleAsset>>,
    progress?: Progress,
  ): void {
    const opened = new Map<string, BundleAsset>();
    const fractions = names.map(() => 0);
    let remaining = names.length;
    let hasFailed = false;
    for (const [index, name] of names.entries()) {
      const onProgress: Progress = (fraction) => {
        fractions[index] = fraction;
        if (!hasFailed) progress?.(fractions.reduce((sum, each) => sum + each) / names.length);
      };
      const onBundle: Completion<BundleAsset> = (error, bundle) => {
        if (hasFailed) return;
        hasFailed = !bundle;
        if (!bundle) return done(error);
        opened.set(name, bundle);
        if (--remaining === 0) done(undefined, opened);
      };
      ResLoadUtil.LoadBundle(name, onBundle, onProgress);
    }
  }

  static getBundle(name: string): BundleAsset | undefined {
    return ResLoadUtil.bundles.get(name);
  }

  static removeBundle(name: string): void {
    if (ResLoadUtil.bundles.delete(name) && name !== BUILT_IN_BUNDLE) assets.forgetBundle(name);
  }

  static getBundleVersions(name: string): string | undefined {
    return ResLoadUtil.versions.get(name);
  }

  static ReplaceVersions(versions: ReadonlyMap<string, string>, done?: () => void): void {
    ResLoadUtil.versions = new Map(versions);
    for (const [name, version] of versions) Logger.info(`${name}:${version}`);
    done?.();
  }

  // Remote files. A failure is logged, and reported to those who pass `onError`.

  static loadRemote(url: string, done: (asset: Asset) => void, onError?: OnLoadError): void {
    new RemoteLoad('', url, download(url, Asset), WHOLE_RUN).deliver(done, onError);
  }

  static requireLoadRemote(url: string, done: (asset: Asset) => void, onError?: OnLoadError): void {
    ResLoadUtil.loadRemote(url, done, onError);
  }

  /** For a picture that goes straight onto a sprite, use `showRemotePicture`. */
  static LoadRemoteSprite(
    url: string,
    done: (frame: SpriteFrame) => void,
    host: AssetHost | undefined,
    onError?: OnLoadError,
  ): void {
    new RemoteLoad('sprite', url, downloadFrame(url, host), host).deliver(done, onError);
  }

  /** Map items have no pictures of their own: this loads nothing and never calls back. */
  static LoadMapItem(_url: string, _done: (frame: SpriteFrame) => void): void {}

  static LoadRemoteJson(url: string, done: (asset: JsonAsset) => void, host: AssetHost, onError?: OnLoadError): void {
    new RemoteLoad('json', url, download(url, JsonAsset), host).deliver(done, onError);
  }

  /** Fails at once without a network, as a text is asked for by a tap. */
  static LoadRemoteTxt(url: string, done: (asset: TextAsset) => void, host: AssetHost, onError?: OnLoadError): void {
    new RemoteLoad('txt', url, download(url, TextAsset), host).deliver(done, onError);
  }

  static LoadRemoteSpine(
    urls: SkeletonUrls,
    done: (data: SkeletonData) => void,
    host: AssetHost,
    onError?: OnLoadError,
  ): void {
    new RemoteLoad('spine', urls[0], downloadSkeleton(urls, host), host).deliver(done, onError);
  }

  /** Whoever has a stand-in to show need not be patient. */
  static LoadRemoteSpine_Promise(urls: SkeletonUrls, host: AssetHost, isPatient = true): Promise<SkeletonData> {
    return new RemoteLoad('spine', urls[0], downloadSkeleton(urls, isPatient ? host : undefined), host).promise();
  }

  static LoadRemoteSprite_Promise(url: string, host: AssetHost): Promise<SpriteFrame> {
    return new RemoteLoad('', url, downloadFrame(url, host), host).promise();
  }

  static loadRemote_promise(url: string, host: AssetHost): Promise<Asset>;
  static loadRemote_promise<T>(url: string, host: AssetHost, convert: (asset: Asset) => T): Promise<T>;
  static async loadRemote_promise<T>(url: string, host: AssetHost, convert?: (asset: Asset) => T): Promise<Asset | T> {
    const asset = await new RemoteLoad('', url, download(url, Asset), host).promise();
    return convert ? convert(asset) : asset;
  }

  /** The assets in the order of their URLs. */
  static loadAny_promise(urls: readonly string[], host: AssetHost): Promise<Asset[]> {
    return new RemoteLoad('', urls.join(), Promise.all(urls.map((url) => download(url, Asset))), host).promise();
  }
}
