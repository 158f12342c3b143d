/*
 * Runs the two-tab shop screen. On entering it requests the shop's record and registers the tabs;
 * the first draw is left to AllSettleDone, which follows the two gates, the record's answer and
 * the end of the entry. From then on, a tab that is switched on calls showPage, which shows one
 * page, hides the other and has the visible one draw itself.
 */
import { GameLogic } from '@/core/GameLogic';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { ShopUpgradeChange } from '../scenes/ShopUpgradeChange';
import type { ShopUpgradeNode } from './ShopUpgradeNode';

export interface ShopUpgradeParts {
  readonly shopUpgradeNode: ShopUpgradeNode;
  readonly shopUpgradeChangeNode: ShopUpgradeChange;
  readonly tglGroup: readonly [level: SimpleToggle, scenes: SimpleToggle];
}

const Gate = { Record: 1, Entered: 2 } as const;

/** The shop's own screen: its level on one tab, and its scenes on the other. */
export class ShopUpgradeView extends UIViewBase<ShopUpgradeParts, ViewType.ShopUpgradeView> {
  override OnEnterStart(): void {
    const [levelTab, scenesTab] = this.parts.tglGroup;
    // The count comes from Gate, here 2, so a gate added there also needs its own ReP.
    this.OnP(Object.keys(Gate).length);
    // A switch turns one tab off and the other on; reacting to the one turned on draws the page
    // once.
    levelTab.RegisterToggleFunction((isOn) => isOn && this.showPage(), this);
    scenesTab.RegisterToggleFunction((isOn) => isOn && this.showPage(), this);
    // After a failure the pages show the record that is held already.
    const goOn = () => this.ReP(Gate.Record);
    void GameLogic.Modules.ShopUpgrade.ShopUpgradeInit(goOn, goOn);
  }

  override OnEnterDone(): void {
    this.ReP(Gate.Entered);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.showPage();
  }

  private showPage(): void {
    const { shopUpgradeNode, shopUpgradeChangeNode, tglGroup } = this.parts;
    const showsLevel = tglGroup[0].isCheck;
    shopUpgradeNode.node.active = showsLevel;
    shopUpgradeChangeNode.node.active = !showsLevel;
    if (showsLevel) shopUpgradeNode.InitShopUpgradeInfo();
    else shopUpgradeChangeNode.InitShopUpgradeMap();
  }
}
