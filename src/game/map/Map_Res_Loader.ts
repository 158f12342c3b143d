import { ResLoadUtil } from '@/base/ResLoadUtil';
import { Component, Sprite, type SpriteFrame } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { SimpleSpine } from '@/widgets/SimpleSpine';

export enum mrl_enum {
  Sprite = 0,
  Spine = 1,
}

export interface MapResLoaderOptions {
  readonly loadType?: mrl_enum;
  /** Whether the curtain waits for this picture. */
  readonly isLoadBeforeEnterMap?: boolean;
}

type OnLoaded = (loaded: SpriteFrame | SimpleSpine) => void;

/** Loads one CDN picture, or one flower's skeleton, into the sprite or skeleton on its own node. */
export class Map_Res_Loader extends Component<MapResLoaderOptions | void> {
  readonly loadType = this.parts?.loadType ?? mrl_enum.Sprite;
  readonly isLoadBeforeEnterMap = this.parts?.isLoadBeforeEnterMap ?? false;
  private _url = '';
  private _needLoad = false;
  private _loadedDone: OnLoaded | undefined;

  get img(): Sprite | undefined {
    return this.getComponent(Sprite);
  }

  get sSpine(): SimpleSpine | undefined {
    return this.getComponent(SimpleSpine);
  }

  /** Only remembers the address. */
  set_loadUrl(url: string, needLoad = true): void {
    this._url = url;
    this._needLoad = needLoad;
  }

  /** The callback runs after each load that succeeds. */
  set_loadedDone(callback: OnLoaded, target?: object): void {
    this._loadedDone = callback.bind(target);
  }

  /** Rejects when there is nothing to load, when the load fails, and when the loader is gone before it ends. */
  do_Load_res(): Promise<void> {
    if (!this._needLoad) return Promise.reject(false);
    return this.loadType === mrl_enum.Spine ? this.loadSkeleton(this._url) : this.loadPicture(this._url);
  }

  private async loadPicture(url: string): Promise<void> {
    const frame = await ResLoadUtil.LoadRemoteSprite_Promise(url, this);
    // A slow picture must not replace one that was asked for after it.
    if (url !== this._url) return;
    this.node.requireComponent(Sprite).frame = frame;
    this._loadedDone?.(frame);
  }

  private async loadSkeleton(flowerName: string): Promise<void> {
    const spine = this.node.requireComponent(SimpleSpine);
    await spine.async_do_loadRemoteSpine(FlowerUtil.getFlowerSpineResInfo(flowerName));
    this._loadedDone?.(spine);
  }
}
