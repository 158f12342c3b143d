/*
 * Fills two lists from the view's parameters, the certain reward and the one by chance, through
 * one shared renderer. A missing reward gives an empty list, so the caller may pass either, both
 * or neither.
 */
import { localize } from '@/base/localization';
import { tlan } from '@/config/tlan';
import type { Label, Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PlantHouseRewardView]: {
      readonly flowerReward?: readonly PropCount_Model[];
      readonly extraReward?: readonly PropCount_Model[];
    };
  }
}

export interface GuildPlantRewardParts {
  readonly fList: VirtualList<Prop_TotalItem>;
  readonly eList: VirtualList<Prop_TotalItem>;
  /** Shown in place of an empty base reward. */
  readonly tipNode: Node;
  readonly txtTip: Label;
}

/** What a flower house yields for certain, and what by chance. */
export class GuildPlantRewardView extends UIViewBase<GuildPlantRewardParts, ViewType.PlantHouseRewardView> {
  override OnEnterDone(): void {
    const { fList, eList, tipNode, txtTip } = this.parts;
    const { flowerReward, extraReward } = this.GetParam();
    const render = (cell: Prop_TotalItem, item: PropCount_Model) => cell.SetPropCount_model(item);
    fList.show(flowerReward ?? [], render);
    eList.show(extraReward ?? [], render);
    // Missing and empty differ here: `[]` has length 0 and brings up the hint, while an absent
    // base reward compares `undefined` with 0 and leaves it hidden.
    tipNode.active = flowerReward?.length === 0;
    txtTip.text = localize(tlan('guild_planting_reward_tip1'));
  }
}
