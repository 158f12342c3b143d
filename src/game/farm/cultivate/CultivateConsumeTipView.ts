import { localize } from '@/base/localization';
import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { toInt } from '@/config/ConfigObjectParam';
import type { ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { UIViewBase } from '@/ui/UIViewBase';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import { isLacking, materialsOf } from '../CultivateManager';

export interface CultivateConsumeTipParts {
  readonly txtTip: Label;
  readonly constMap: readonly Prop_TotalItem[];
  readonly imgIcon: PropImgSimple;
  readonly txtNum: Label;
  readonly btnVerify: SimpleButton;
}

/** The materials that a flower still lacks, and their price. Nothing opens it as long as no material is for sale. */
export class CultivateConsumeTipView extends UIViewBase<CultivateConsumeTipParts> {
  private price: ItemAmount = { itemId: 0, count: 0 };

  override OnEnterStart(): void {
    const { txtTip, btnVerify } = this.parts;
    // The view has no view type by which its parameter could be typed.
    this.UpdateCultivateCost(this.GetParam() as unknown as CJ_flowers);
    txtTip.text = localize('培育材料');
    btnVerify.RegisterClickFunction(this.BuyCultivateCost, this);
  }

  private UpdateCultivateCost(flowerCfg: CJ_flowers): void {
    const { constMap, imgIcon, txtNum, btnVerify } = this.parts;
    const [itemId = 0, count = 0] = GameLogic.Modules.Cultivate.CultivateMissingCost(flowerCfg).split(';').map(toInt);
    showEach(constMap, materialsOf(flowerCfg).filter(isLacking), (cell, material) => cell.SetPropCount_model(material));
    this.price = { itemId, count };
    imgIcon.SetPropID(itemId);
    txtNum.text = count;
    btnVerify.SetEnableWithGray(!isLacking(this.price));
  }

  /** The server has no call for this purchase, so a yes only closes the view. */
  private BuyCultivateCost(): void {
    if (isLacking(this.price)) return;
    const question = localize('确定消耗;立即补全确实数量吗');
    TipsUtil.ShowCostConfirm(question, this.price, (confirmed) => confirmed && this.SelfClose(), this);
  }
}
