import { ResLoadUtil } from '@/base/ResLoadUtil';
import { Component, type Node, Sprite } from '@/engine';

/** Shows a main-screen icon from the CDN on its node's sprite. The node is hidden until the picture has come. */
export class MainUIIconSimple extends Component {
  private readonly img = this.node.requireComponent(Sprite);
  private key = '';

  constructor(node: Node) {
    super(node);
    node.active = false;
  }

  get icon(): string {
    return this.key;
  }

  set icon(key: string) {
    this.key = key;
    void this.load();
  }

  private async load(): Promise<void> {
    const { node, img, key } = this;
    node.active = false;
    img.frame = undefined;
    if (key && (await ResLoadUtil.LoadMainUIIcon(key, img))) node.active = true;
  }
}
