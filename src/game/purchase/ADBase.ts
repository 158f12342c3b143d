import type { CJ_advertising } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID } from '@/game/player/BonusID';

/** How often one advert offer has been used in its current period. */
export class ADBase {
  readonly id: number;
  redNum: number;

  /** The text is the ad id, "#" and the views so far. */
  constructor(text: string) {
    const [id = 0, views = 0] = text.split('#').map(toInt);
    this.id = id;
    this.redNum = views;
  }

  get adCfg(): CJ_advertising | undefined {
    return CJTable.Instance.Config_advertising_map.get(this.id);
  }

  get TotalNum(): number {
    if (this.adCfg?.function_id !== Function_ID.BuyWaterCostBunus_1008) return this.adCfg?.limitation_number ?? 0;
    return GameLogic.Modules.Bonus.GetBonusTotalValue(BonusID.B3_ADGetWaterCount);
  }

  get RemainderNum(): number {
    return this.TotalNum - this.redNum;
  }

  RedADNum(): void {
    this.redNum++;
  }
}
