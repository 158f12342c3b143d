/*
 * Keeps the level page in step with the state of one flower. `updateView` stores the entry, writes
 * the flower's worth and passes the entry to the panel that matches its state. When an upgrade is
 * reported, the page is redrawn from the stored entry.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { BookGuide } from '../../bookGuide';
import { type FlowerInfoData, FlowerState } from '../../Flowers';
import type { FlowerInfoByCultivatedStateView } from './FlowerInfoByCultivatedStateView';
import type { FlowerInfoByLockStateView } from './FlowerInfoByLockStateView';
import type { FlowerInfoByUnLockStateView } from './FlowerInfoByUnLockStateView';

export interface LvUpPanelParts {
  readonly flowerInfoByLockState: FlowerInfoByLockStateView;
  readonly flowerInfoByUnLockState: FlowerInfoByUnLockStateView;
  readonly flowerInfoByCultivated: FlowerInfoByCultivatedStateView;
  readonly itemGetMap: readonly [gold: Prop_TotalItem, experience: Prop_TotalItem];
}

/** What a flower is worth, and below it the next thing to do with it: get its card, cultivate it or level it up. */
export class FlowersBookFlowerLvUpPanel extends Component<LvUpPanelParts> {
  /**
   * Undefined until the first `updateView`; an upgrade reported before that draws nothing.
   */
  private flowerInfoData: FlowerInfoData | undefined;

  override onLoad(): void {
    // The redraw comes before the guide's check, so the guide meets the page with its new level.
    listen(this, EventID.FLOWERBOOK_UPGRADEDONE, () => {
      this.updateView();
      GameLogic.Modules.Guide.checkUINextStep(BookGuide.id, BookGuide.step.levelUp);
    });
  }

  /** Without an entry it redraws the last one. */
  updateView(entry = this.flowerInfoData): void {
    if (!entry) return;
    this.flowerInfoData = entry;
    this.refreshFlowerReward(entry.flowerID);
    // The state is asked for at each redraw and not stored, so the same entry can move from one
    // panel to another.
    this.changeInfoViewState(GameLogic.Modules.Flowers.FlowerState(entry.flowerID), entry);
  }

  private changeInfoViewState(state: FlowerState, entry: FlowerInfoData): void {
    const panels = [
      [FlowerState.Lock, this.parts.flowerInfoByLockState],
      [FlowerState.UnLock, this.parts.flowerInfoByUnLockState],
      [FlowerState.Cultivate, this.parts.flowerInfoByCultivated],
    ] as const;
    // Only the matching panel is filled; the hidden ones keep their old contents. A state outside
    // these three would hide them all.
    for (const [shownIn, panel] of panels) {
      panel.node.active = shownIn === state;
      if (shownIn === state) panel.InitInfoView(entry);
    }
  }

  private refreshFlowerReward(flowerId: number): void {
    const row = GameLogic.Modules.Flowers.getFlowerLvCfg(flowerId);
    const [gold, experience] = this.parts.itemGetMap;
    // Without a level row both chips show 0 instead of the last flower's worth.
    gold.SetPropCount_model({ itemId: MoneyType.freeMoney, count: row?.sale_price ?? 0 });
    experience.SetPropCount_model(firstAmount(row?.exp_reward) ?? { itemId: MoneyType.exp, count: 0 });
  }
}
