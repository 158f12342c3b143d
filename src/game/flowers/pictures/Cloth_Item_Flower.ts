import { ResLoadUtil, WHOLE_RUN } from '@/base/ResLoadUtil';
import type { CJ_flower_art_group } from '@/config/CJ_ConfigFile';
import { toInt } from '@/config/ConfigObjectParam';
import type { SpriteFrame } from '@/engine';
import { NetConfig } from '@/net/NetConfig';

/** One layer on its way to being drawn. It holds its picture, so that it is still there when the slowest arrives. */
export class Cloth_Item_Flower {
  /** The layer number; higher lies on top. */
  readonly sort: number;
  readonly url: string;
  readonly flowerId: number;
  sprite: SpriteFrame | undefined;

  constructor(row: CJ_flower_art_group) {
    this.sort = toInt(row.res_url);
    this.url = `flower_art/${row.group_id}/${row.res_url}`;
    this.flowerId = row.flower_id;
  }

  /** A picture that cannot be loaded counts as finished. */
  StartLoad(): Promise<void> {
    return new Promise((finish) => {
      const keep = (frame: SpriteFrame) => {
        frame.texture.retain();
        this.sprite = frame;
        finish();
      };
      ResLoadUtil.LoadRemoteSprite(NetConfig.flower_res_full(this.url), keep, WHOLE_RUN, () => finish());
    });
  }

  release(): void {
    this.sprite?.texture.release();
    this.sprite = undefined;
  }
}
