import { ResLoadUtil } from '@/base/ResLoadUtil';
import { Component, Sprite } from '@/engine';

/** Shows a main-screen icon from the CDN on its node's sprite. It is blank until the picture has come. */
export class MainUIIconSimple extends Component {
  private readonly img = this.node.requireComponent(Sprite);
  private key = '';

  get icon(): string {
    return this.key;
  }

  set icon(key: string) {
    this.key = key;
    if (key) void ResLoadUtil.LoadMainUIIcon(key, this.img);
    else this.img.frame = undefined;
  }
}
