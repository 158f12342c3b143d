import { StringIsEmpty } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { addOrGetComponent } from '@/base/NodeUtil';
import { Component, type Node, Sprite } from '@/engine';

export enum LoadImgType {
  PNG = 0,
  JPG = 1,
}

export interface CdnSpriteParts {
  /** The sprite on the component's own node by default. */
  readonly sprite?: Sprite;
  /** The picture to start with, without extension. */
  readonly path?: string;
  readonly imgType?: LoadImgType;
}

/** A sprite whose picture lies on the CDN. It keeps its old picture until the one asked for last has arrived. */
export abstract class CdnSprite extends Component<CdnSpriteParts> {
  readonly sprite = this.parts.sprite ?? addOrGetComponent(this.node, Sprite);
  imgType = this.parts.imgType ?? LoadImgType.PNG;
  protected path = this.parts.path ?? '';
  private hasAsked = false;

  constructor(node: Node, parts: CdnSpriteParts = {}) {
    super(node, parts);
  }

  protected abstract urlOf(path: string, extension: string): string;

  override start(): void {
    if (!this.hasAsked) this.LoadSprite();
  }

  /** Resolves once the picture shows, has failed or was overtaken; it never rejects, so a waiting screen goes on. */
  async SetResURL(url: string): Promise<1> {
    if (url === this.path) return 1;
    this.path = url;
    await this.load();
    return 1;
  }

  LoadSprite(com?: () => void): void {
    if (!StringIsEmpty(this.path)) void this.load().then(com);
  }

  private async load(): Promise<void> {
    this.hasAsked = true;
    if (StringIsEmpty(this.path)) {
      // Setting the frame calls off a load that is under way.
      const { frame } = this.sprite;
      this.sprite.frame = frame;
      return;
    }
    const url = this.urlOf(this.path, this.imgType === LoadImgType.JPG ? '.jpg' : '.png');
    await this.sprite.load(url, { keepOld: true, onError: (error) => Logger.Error(`cdn加载出错：${error}`) });
  }
}
