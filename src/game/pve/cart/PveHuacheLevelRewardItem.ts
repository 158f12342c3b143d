/*
 * Shows one level's reward in a row that can be reused for other levels. UpdateView binds it to an
 * index and fills the cells; a successful claim is reported through onClaimed, and showClaimed
 * then flies the rewards and repaints the button.
 */
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { FlySource } from '@/game/items/ShowReward';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import { LevelRewardState } from '../PveHuacheData';

export interface LevelRewardItemParts {
  readonly titleLab: Label;
  readonly getBtn: SimpleButton;
  readonly isGotImg: Node;
  readonly propItems: readonly Prop_TotalItem[];
}

/** The reward of one level of the cart. */
export class PveHuacheLevelRewardItem extends Component<LevelRewardItemParts> {
  /** Hears of a claim by its index, since this row may show another level by the time that the reply comes. */
  onClaimed: ((index: number) => void) | undefined;
  /**
   * Counts from zero while levels count from one: index 0 is titled LV:1 and asks for the state of
   * level 1.
   */
  private index = 0;
  private flyList: FlySource[] = [];

  override onLoad(): void {
    this.parts.getBtn.RegisterClickFunction(this.onGet, this);
  }

  UpdateView(index: number, items: readonly PropCount_Model[]): void {
    this.index = index;
    this.parts.titleLab.text = `LV:${index + 1}${localize('等级奖励')}`;
    this.updateBtn();
    // Started afresh on each binding, or showClaimed would also fly the rewards of the level shown
    // before.
    this.flyList = [];
    showEach(this.parts.propItems, items, (cell, item) => {
      cell.SetPropCount_model(item);
      this.flyList.push({ item, node: cell.node });
    });
  }

  showClaimed(): void {
    PropUtil.ShowRewardFly(this.flyList);
    this.updateBtn();
  }

  private updateBtn(): void {
    const { getBtn, isGotImg } = this.parts;
    const state = GameLogic.Modules.Pve.HuacheData?.GetRewardStateByLv(this.index + 1);
    // The button and the claimed mark exclude each other. A level that is not yet claimable, or
    // whose data is absent, keeps a button that is grey and disabled.
    getBtn.node.active = state !== LevelRewardState.Claimed;
    getBtn.SetEnableWithGray(state === LevelRewardState.Claimable);
    isGotImg.active = state === LevelRewardState.Claimed;
  }

  private async onGet(): Promise<void> {
    const { index } = this;
    const items = await GameLogic.Modules.Pve.req_getHuacheLvReward(index + 1);
    // Without items nothing is reported, and the row stays as it is.
    if (items && this.isValid) this.onClaimed?.(index);
  }
}
