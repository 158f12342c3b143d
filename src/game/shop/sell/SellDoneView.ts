import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { flyTakings } from '../flyTakings';
import type { FlowerSellData } from '../shopApi';
import { batchValue, type SellCostView } from './SellCostView';

/** The panel of a table that has sold out: the takings wait. */
export class SellDoneView extends Component<{ readonly sellCost: SellCostView; readonly btnGetReward: SimpleButton }> {
  private flowerSellData: FlowerSellData | undefined;

  override onLoad(): void {
    this.parts.btnGetReward.RegisterClickFunction(this.collect, this);
  }

  UpdateSell(sale: FlowerSellData): void {
    this.flowerSellData = sale;
    this.parts.sellCost.SetCost(batchValue(sale.flowerArtId, sale.count));
  }

  private collect(): void {
    const { TriggerGift, FlowerSell } = GameLogic.Modules;
    if (!this.flowerSellData || !TriggerGift.ShowMonthCardPropView()) return;
    // By the time of the reply this panel has made way for another.
    const from = UIManager.Instance.Convert2UIViewPos(this.parts.btnGetReward.node);
    FlowerSell.SendSellGetReward(this.flowerSellData.position, ({ deltaItems }) => flyTakings(deltaItems, from));
  }
}
