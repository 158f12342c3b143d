import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import type { FlowerInfoData, FlowerUnlockData } from './Flowers';

/** A factor of one, in the ten-thousandths that coefficients are given in. */
const WHOLE = 10_000;

const fragranceRows = () => CJTable.Instance.Config_flower_star_map;

/** The fragrance levels of one flower: the shared table, scaled by its own coefficients. It reads the live record. */
export class FragranceTrack {
  constructor(
    readonly record: FlowerUnlockData,
    private readonly flowerCfg: CJ_flowers,
  ) {}

  /** None for a flower that is not cultivated. */
  static of(entry: FlowerInfoData | null): FragranceTrack | undefined {
    return entry?.flowerUnLockData ? new FragranceTrack(entry.flowerUnLockData, entry.flowerCfg) : undefined;
  }

  get isMaxLv(): boolean {
    return this.record.starLv >= fragranceRows().length;
  }

  get currStarValue(): number {
    return this.conversionValue(this.record.starLv);
  }

  get nextStarValue(): number {
    return this.conversionValue(this.record.starLv + 1);
  }

  get upCostCnt(): number {
    const base = fragranceRows().get(this.record.starLv)?.cosc_number ?? 0;
    return Math.ceil((base * this.flowerCfg.upgrade_cost_coefficient) / WHOLE);
  }

  get cost(): PropCount_Model {
    return { itemId: this.flowerCfg.upgrade_directed_itemid, count: this.upCostCnt };
  }

  private conversionValue(level: number): number {
    const base = fragranceRows().get(level)?.property[0]?.int(1) ?? 0;
    return Math.floor((base * this.flowerCfg.upgrade_prop_coefficient) / WHOLE);
  }
}
