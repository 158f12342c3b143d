import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Label, ProgressBar } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { Main_MenuBtn, type MenuBtnParts } from '@/game/mainui/menu/Main_MenuBtn';
import { rowText } from '../rowText';
import { fractionDone } from '../ShopUpgrade';

export interface ShopButtonParts extends MenuBtnParts {
  readonly progress: ProgressBar;
  readonly txtProgress: Label;
}

/** The main screen's way to the shop's level: it bears the shop's name, and shows how far the level's tasks are. */
export class ShopUpgrade_Btn extends Main_MenuBtn<ShopButtonParts> {
  private vasesOwned = 0;

  override onLoad(): void {
    listen(this, EventID.SHOPUPGRADE_REFRESH, this.RefreshTaskProgress);
    listen(this, EventID.SHOPUPGRADE_TASK_UPDATE, this.reload);
    // The server tells only of finished tasks. Flowers and employees both show in the prosperity.
    listen(this, EventID.USER_LV_UPDATE, this.reload);
    listen(this, EventID.USER_FIGHTING_CHANGED, this.reload);
    listen(this, EventID.BAG_ITEMS_UPDATE, () => countVases() !== this.vasesOwned && this.reload());
  }

  protected override InitMenuBtn(): void {
    this.vasesOwned = countVases();
    this.RefreshTaskProgress();
  }

  private reload(): void {
    this.vasesOwned = countVases();
    void GameLogic.Modules.ShopUpgrade.ShopUpgradeInit(() => this.isValid && this.RefreshTaskProgress());
  }

  /** A level without tasks is complete. */
  private RefreshTaskProgress(): void {
    const { ShopUpgrade } = GameLogic.Modules;
    const tasks = ShopUpgrade.UpgradeTaskMap;
    const share = tasks.length > 0 ? tasks.reduce((sum, task) => sum + fractionDone(task), 0) / tasks.length : 1;
    this.simBtn.SetLabal(rowText(ShopUpgrade.GetCurrentShopLvCfg()?.name));
    this.parts.progress.progress = share;
    this.parts.txtProgress.text = `${Math.round(share * 100)}%`;
  }
}

function countVases(): number {
  return CJTable.Instance.Config_flower_vase_map.values().filter(({ id }) => PropUtil.getItemCount_ByItemId(id) > 0)
    .length;
}
