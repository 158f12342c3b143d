import { completed } from '@/base/Completion';
import { Logger } from '@/base/Logger';
import { ResLoader } from '@/base/ResLoader';
import { ResLoadUtil, WHOLE_RUN } from '@/base/ResLoadUtil';
import { Singleton } from '@/base/Singleton';
import { type Node, node, patiently, Skeleton, type SkeletonData, Sprite, type SpriteFrame } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';

/** The sizes of a flower's skeleton. */
export enum FlowerSpineType {
  Small = 'small',
  big = 'big',
  ui = 'ui',
}

/** Builds nodes from the bundles of large animations, which stay loaded for the run. A failed load is logged and rejects. */
export class SBLoader extends Singleton {
  private readonly res = new ResLoader();
  private readonly flowers = new Map<string, Promise<SkeletonData>>();

  static get Instance(): SBLoader {
    return SBLoader.GetInstance();
  }

  /** Nothing is loaded ahead of time. */
  async Load(): Promise<void> {}

  /** Flowers lie on the CDN, and all copies of one share its data. Gives nothing when the load fails. */
  async loadFlowerClone(viewUrl: string, size = FlowerSpineType.Small): Promise<Node | undefined> {
    const isSmall = size === FlowerSpineType.Small;
    const urls = isSmall ? FlowerUtil.getFlowerSpineResInfo(viewUrl) : FlowerUtil.getFlowerSpineByUI(viewUrl);
    const [key] = urls;
    const loading =
      this.flowers.get(key) ?? ResLoadUtil.LoadRemoteSpine_Promise(urls, WHOLE_RUN).then((data) => data.retain());
    this.flowers.set(key, loading);
    try {
      return node({ name: `flower:${viewUrl}` }).with(Skeleton, { data: await loading });
    } catch {
      this.flowers.delete(key);
      return undefined;
    }
  }

  /** An NPC's portrait, standing on the node's origin. */
  async loadLihui(npcId: number | string): Promise<Node> {
    const path = `lihui/${npcId}`;
    const load = () => completed<SpriteFrame>((done) => this.res.loadSprite('sb_npc', path, done));
    const frame = await patiently(load, () => true).catch((error) => {
      Logger.Error(error, path);
      throw error;
    });
    const portrait = node({ name: `lihui:${npcId}`, anchorY: 0 }).addComponent(Sprite);
    portrait.frame = frame;
    return portrait.node;
  }

  async loadui(path: string): Promise<Node> {
    const piece = await this.res.loadPrefabClone_Promise(`sb_ui#${path}`);
    return piece.set({ name: `ui:${piece.name}` });
  }
}
