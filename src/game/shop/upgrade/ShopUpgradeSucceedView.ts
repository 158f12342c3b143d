import type { CJ_shop_lv } from '@/config/CJ_ConfigFile';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ShopUpgradeBounsesInfo } from './ShopUpgradeBounsesInfo';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The level left, the level reached, and what the step has paid. */
    [ViewType.ShopUpgradeSucceedView]: { lvCfg: CJ_shop_lv; nextLvCfg: CJ_shop_lv; itemList: PropCount_Model[] };
  }
}

/** Presents the level that the shop has just reached. */
export class ShopUpgradeSucceedView extends UIViewBase<
  { readonly bounsesInfo: ShopUpgradeBounsesInfo },
  ViewType.ShopUpgradeSucceedView
> {
  override OnEnterDone(): void {
    const { bounsesInfo } = this.parts;
    const { lvCfg, nextLvCfg, itemList } = this.GetParam();
    bounsesInfo.draw(lvCfg, nextLvCfg, true);
    bounsesInfo.rewardList.show(itemList);
  }
}
