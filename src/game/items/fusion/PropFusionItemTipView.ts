/*
 * Drives the dialog that runs a fusion recipe several times in one go. On entering, it looks up
 * the recipe's material and product and hooks up the button and the stepper; once entered, it
 * works out the affordable number of runs and puts that into the stepper. The chosen count then
 * sets the amounts in both cells, and the button sends it to the bag module.
 */
import { localize } from '@/base/localization';
import { ConfigUtil, type ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label } from '@/engine';
import { NetApi } from '@/net/NetApi';
import { FloatLabelManager } from '@/ui/tips/FloatLabelManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { ChangeCountCom } from '@/widgets/ChangeCountCom';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUtil } from '../PropUtil';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** Its `itemId` is the id of a recipe. */
    [ViewType.PropFusionItemTipView]: PropCount_Model;
  }
}

export interface PropFusionParts {
  /** The material. */
  readonly item01: Prop_TotalItem;
  /** The product. */
  readonly item02: Prop_TotalItem;
  /** The ratio of the two. */
  readonly txtNum: Label;
  readonly changeContent: ChangeCountCom;
  readonly btnUse: SimpleButton;
}

/** Asks how many times to run a recipe. What the player can afford is worked out once, at the opening. */
export class PropFusionItemTipView extends UIViewBase<PropFusionParts, ViewType.PropFusionItemTipView> {
  private fusionId = 0;
  /**
   * Set only when both the cost and the output are found. Otherwise the view fills in nothing, and
   * the button just shows the shortage tip.
   */
  private recipe: { readonly material: ItemAmount; readonly product: ItemAmount } | undefined;
  private isFusion = false;

  override OnEnterStart(): void {
    closeIfUnanswered(this, NetApi.bagSynthesisItem);
    this.fusionId = this.GetParam().itemId;
    this.parts.btnUse.RegisterClickFunction(this.OnFusionHandler, this);
    // Registered before UpdateView writes the count, because the two cells get their items nowhere
    // but in this callback.
    this.parts.changeContent.RegisterChangeFunc(this.UpdateFusionItemData, this);
    const material = ConfigUtil.getFusionCostData(this.fusionId);
    const product = ConfigUtil.getFusionOutData(this.fusionId);
    if (material && product) this.recipe = { material, product };
  }

  override OnEnterDone(): void {
    this.UpdateView();
  }

  private UpdateView(): void {
    if (!this.recipe) return;
    const { txtNum, changeContent } = this.parts;
    const { material, product } = this.recipe;
    // Rounds down to whole runs: with 23 held and 5 needed for each, 23 / 5 gives 4, and the cells
    // then stand for 20 of the material.
    const affordable = Math.floor(PropUtil.getItemCount_ByItemId(material.itemId) / material.count);
    this.isFusion = affordable > 0;
    txtNum.text = `${material.count}:${product.count}`;
    // The limit goes in first, as the next line reads it back as the starting count. It is at
    // least 1, so a player who can afford nothing still sees the amounts of one run, while
    // `isFusion` stays false and blocks the request.
    changeContent.currentMax = Math.max(1, affordable);
    changeContent.count = changeContent.currentMax;
  }

  private UpdateFusionItemData(times: number): void {
    if (!this.recipe) return;
    const { material, product } = this.recipe;
    this.parts.item01.SetPropCount_model({ itemId: material.itemId, count: material.count * times });
    this.parts.item02.SetPropCount_model({ itemId: product.itemId, count: product.count * times });
  }

  private OnFusionHandler(): void {
    const times = this.parts.changeContent.count;
    if (this.isFusion) GameLogic.Modules.Bag.bagFusionItem(() => this.SelfClose(), this.fusionId, times);
    else FloatLabelManager.Instance.ShowTip(localize('合成道具数量不足'));
  }
}
