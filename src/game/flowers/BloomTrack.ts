import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { formatObjectProperty } from '@/config/ConfigObjectParam';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { FlowerInfoData, FlowerUnlockData } from './Flowers';

/** What comes next on a flower's bloom track. */
export enum BloomStatus {
  Top = 0,
  /** A break-through is due, and the flower's level is too low for it. */
  BreakLocked = 1,
  Step = 2,
  BreakDue = 3,
}

const bloomRow = (level: number) => CJTable.Instance.Config_flower_strengthen_map.get(level);

/** The rules of bloom levels and break-throughs for one flower. It reads the live record. */
export class BloomTrack {
  constructor(
    readonly record: FlowerUnlockData,
    private readonly flowerCfg: CJ_flowers,
  ) {}

  /** None for a flower that is not cultivated. */
  static of(entry: FlowerInfoData | null): BloomTrack | undefined {
    return entry?.flowerUnLockData ? new BloomTrack(entry.flowerUnLockData, entry.flowerCfg) : undefined;
  }

  get isMaxLv(): boolean {
    return this.record.strengthenLv >= this.flowerCfg.flower_strengthen;
  }

  get status(): BloomStatus {
    const { strengthenLv, breakLv, level } = this.record;
    if (this.isMaxLv) return BloomStatus.Top;
    if ((bloomRow(strengthenLv + 1)?.break ?? 0) <= breakLv) return BloomStatus.Step;
    return level < this.breakNeedFlowerLv ? BloomStatus.BreakLocked : BloomStatus.BreakDue;
  }

  get breakNeedFlowerLv(): number {
    return this.flowerCfg.break_need_flower_lv[0]?.int(this.record.breakLv) ?? 0;
  }

  get lvUpCost(): PropCount_Model[] {
    return PropUtil.GetPropCount_ByConfigObjectParamArr(bloomRow(this.record.strengthenLv)?.cosc ?? []);
  }

  get breakCost(): PropCount_Model[] {
    return PropUtil.GetPropCount_ByString_Total(String(this.flowerCfg.break_cost[this.record.breakLv - 1] ?? ''));
  }

  bloomValue(bloomLevel: number, breakLevel: number): number {
    const [base] = bloomRow(bloomLevel)?.property ?? [];
    const [bonus] = formatObjectProperty(this.flowerCfg.break_prop[breakLevel - 1]);
    return (base?.int(1) ?? 0) + (bonus?.int(1) ?? 0);
  }
}
