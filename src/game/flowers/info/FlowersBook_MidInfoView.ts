/*
 * Fills a flower's summary from the configuration row of its level. The row gives five item cells
 * and a sale price, which become six amounts for the six item slots, while the picture loads on
 * its own.
 */
import { ResLoadUtil } from '@/base/ResLoadUtil';
import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { firstAmount } from '@/config/ConfigUtil';
import { Component, type Sprite } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { showEach } from '@/widgets/showEach';
import type { FlowerUnlockData } from '../Flowers';
import { FlowerUtil } from '../FlowerUtil';

export interface FlowerSummary {
  readonly id: number;
  readonly config: CJ_flowers;
  readonly flowerData: FlowerUnlockData | null;
}

/** A flower's picture with the two prices and four yields of its level. At the top level the prices are hidden. */
export class FlowersBook_MidInfoView extends Component<{
  readonly img: Sprite;
  readonly items: readonly Prop_TotalItem[];
}> {
  SetData({ id, config, flowerData }: FlowerSummary): void {
    // Without a record the flower is shown as it would be at level 1, found by the id that was
    // passed in.
    const row = FlowerUtil.GetFlowerLvCfgByFlowerId(flowerData?.flowerId ?? id, flowerData?.level ?? 1);
    const cells = [
      row?.upgrade_costitem,
      row?.upgrade_costmoney,
      row?.flower_reward,
      row?.exp_reward,
      row?.seed_reward,
    ];
    // The order is that of the slots: two costs, three rewards, then the sale price as freeMoney.
    // A missing value stays in the list as a gap, so the later amounts keep their slots.
    const amounts = [...cells.map(firstAmount), row && { itemId: MoneyType.freeMoney, count: row.sale_price }];
    showEach(this.parts.items, amounts, (cell, amount) => cell.SetPropCount_model(amount));
    void ResLoadUtil.LoadCultivateSprites(config.view_url, this.parts.img);
  }
}
