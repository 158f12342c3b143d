import { Dictionary } from '@/base/Dictionary';
import type { CJ_flower_art_group } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { FlowerUtil } from '../FlowerUtil';

/** The `flower_id` of the layer that shows the vase. */
export const VASE_LAYER = 0;

/** The layers of one picture of an arrangement, finished or in the making. */
export class FlowerArt_Cloth {
  /** 0 for none. */
  flowerArtID = 0;
  /** By layer number. */
  readonly clothMap = new Dictionary<number, CJ_flower_art_group>();

  /** The vase and the chosen flowers, as they stand in the first arrangement that holds them all. */
  RefreshAllClothByIds(ids: readonly number[] | null | undefined, vaseId = 0): void {
    for (const layer of this.beginSet(FlowerUtil.GetFlowerArt(ids, vaseId)?.id ?? 0)) {
      const isDrawn = layer.flower_id === VASE_LAYER || ids?.includes(layer.flower_id);
      if (isDrawn) this.clothMap.set(toInt(layer.res_url), layer);
    }
  }

  RefreshAllClothById(flowerArtId = 0): void {
    for (const layer of this.beginSet(flowerArtId)) this.clothMap.add(toInt(layer.res_url), layer);
  }

  /** Empties the set, and gives every layer of the arrangement. */
  private beginSet(flowerArtId: number): CJ_flower_art_group[] {
    this.flowerArtID = flowerArtId;
    this.clothMap.clear();
    return CJTable.Instance.Config_flower_art_group_map.values().filter((layer) => layer.group_id === flowerArtId);
  }
}
