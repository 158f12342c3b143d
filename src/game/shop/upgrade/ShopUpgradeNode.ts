/*
 * Draws the level page of the shop and runs its level-up. A full draw goes through
 * InitShopUpgradeInfo, which the tabbed screen calls when it shows this page and a shop refresh
 * calls while the page is running; a change of bonus redraws the bonus panel alone. The upgrade
 * button either starts the level-up, with celebrate as its callback, or points the guide mask at
 * an unfinished task. The entitlement recorded during a full draw is what celebrate later passes
 * on as the value before the step.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import type { SimpleGuideMask } from '@/game/guide/SimpleGuideMask';
import type { Prop_NumberLabel } from '@/game/items/Prop_NumberLabel';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { rowText } from '../rowText';
import { buffOf } from '../ShopUpgrade';
import { scenePicturePath } from '../scenes/ShopMapItem';
import type { ShopUpgradeBounsesInfo } from './ShopUpgradeBounsesInfo';
import type { ShopUpgradeItem } from './ShopUpgradeItem';

export interface ShopUpgradeNodeParts {
  readonly scenePicture: UIView_cdn_res;
  readonly txtName: Label;
  readonly itemList: readonly ShopUpgradeItem[];
  readonly upgradeBounsesInfo: ShopUpgradeBounsesInfo;
  readonly txtProgress: Prop_NumberLabel;
  readonly btnUpgrade: SimpleButton;
  readonly simpleMask: SimpleGuideMask;
}

/** The level-up page: the tasks of the shop's level, and what the next one brings. */
export class ShopUpgradeNode extends Component<ShopUpgradeNodeParts> {
  override onLoad(): void {
    this.parts.btnUpgrade.RegisterClickFunction(this.onUpgrade, this);
    // A page that is not running skips the redraw. Nothing is lost by that, as
    // ShopUpgradeView.showPage draws it afresh when its tab is chosen.
    listen(this, EventID.SHOPUPGRADE_REFRESH, () => this.isRunning && this.InitShopUpgradeInfo());
    // A level-up's entitlement is pushed after its reply.
    listen(this, EventID.USER_BONUS_CHANGED, this.drawBonuses);
  }

  InitShopUpgradeInfo(): void {
    const { itemList, txtProgress, txtName, scenePicture } = this.parts;
    const { ShopUpgrade } = GameLogic.Modules;
    const scene = ShopUpgrade.GetCurrentShopMapCfg();
    for (const slot of itemList) slot.draw();
    txtProgress.SetPropAndCustomCount(ShopUpgrade.GetTotalProgress(), ShopUpgrade.UpgradeTaskMap.length);
    this.drawBonuses();
    // Recorded in the full draw and not in drawBonuses, so a bonus pushed after a level-up redraws
    // the panel without overwriting the old value.
    ShopUpgrade.RecordLastBonusesNum();
    txtName.text = rowText(ShopUpgrade.GetCurrentShopLvCfg()?.name);
    if (scene) void scenePicture.SetResURL(scenePicturePath(scene.pic1));
  }

  private drawBonuses(): void {
    const { upgradeBounsesInfo } = this.parts;
    const { ShopUpgrade } = GameLogic.Modules;
    const current = ShopUpgrade.GetCurrentShopLvCfg();
    if (!current) return;
    // At the last level there is no next row, so the current one is compared with itself.
    upgradeBounsesInfo.draw(current, ShopUpgrade.GetNextShopCfg() ?? current);
    upgradeBounsesInfo.rewardList.show(current.reward);
  }

  private onUpgrade(): void {
    const { ShopUpgrade } = GameLogic.Modules;
    if (ShopUpgrade.CanUpgrade()) {
      ShopUpgrade.ShopUpgradeUp(celebrate);
      return;
    }
    const unfinished = ShopUpgrade.GetTaskState();
    // The match is by identity, so a slot must hold the very record that the module returns; an
    // equal copy would not be found.
    const slot = this.parts.itemList.find(({ task }) => task === unfinished);
    if (slot) this.parts.simpleMask.ShowByNode(slot.node);
  }
}

/** The server does not push the buff that a level brings. */
function celebrate(deltaItems: string[]): void {
  const { ShopUpgrade, Bonus } = GameLogic.Modules;
  // The level has already risen here: after a step from 3 to 4, shopLevel is 4 and row 3 is the
  // level left.
  const lvCfg = ShopUpgrade.GetShopLvCfg(ShopUpgrade.ShopUpgrade.shopLevel - 1);
  const nextLvCfg = ShopUpgrade.GetCurrentShopLvCfg();
  const buff = buffOf(nextLvCfg);
  // Applied before the check below, so the buff counts even when a missing row keeps the success
  // view from opening.
  if (buff) Bonus.OnPushBuff(buff.id, buff.increment);
  if (!lvCfg || !nextLvCfg) return;
  const itemList = PropUtil.GetPropCount_ByString_Array(deltaItems);
  const params = { lvCfg, nextLvCfg, itemList, bonusesNum: ShopUpgrade.LastBonusesNum };
  UIManager.Instance.Open(ViewType.ShopUpgradeSucceedView, { params });
}
