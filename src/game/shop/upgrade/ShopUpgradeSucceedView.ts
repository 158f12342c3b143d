import type { CJ_shop_lv } from '@/config/CJ_ConfigFile';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ShopUpgradeBounsesInfo } from './ShopUpgradeBounsesInfo';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ShopUpgradeSucceedView]: {
      /** The level left, the level reached, and what the step has paid. */
      lvCfg: CJ_shop_lv;
      nextLvCfg: CJ_shop_lv;
      itemList: PropCount_Model[];
      /** The entitlement before the step. */
      bonusesNum: number;
    };
  }
}

/** Presents the level that the shop has just reached. */
export class ShopUpgradeSucceedView extends UIViewBase<
  { readonly bounsesInfo: ShopUpgradeBounsesInfo },
  ViewType.ShopUpgradeSucceedView
> {
  override OnEnterDone(): void {
    const { bounsesInfo } = this.parts;
    const { lvCfg, nextLvCfg, itemList, bonusesNum } = this.GetParam();
    bounsesInfo.draw(lvCfg, nextLvCfg, bonusesNum);
    bounsesInfo.rewardList.show(itemList);
  }
}
