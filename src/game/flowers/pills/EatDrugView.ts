/*
 * Fills the dialog once it has been entered and sends the player's choice. The param gives the
 * pill's id and count, the flowers are the unlocked ones, and a row reports its flower id to
 * `OnUse_ClickCallBack`. That handler sends the request and closes the dialog only if a reply
 * comes.
 */
import { localize } from '@/base/localization';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import type { Label, Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { NetApi } from '@/net/NetApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { FlowerUnlockData } from '../Flowers';
import type { EatDrug_DropItem } from './EatDrug_DropItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The pill, and how many to use. */
    [ViewType.EatDrugView]: PropCount_Model;
  }
}

export interface EatDrugParts {
  readonly item: Prop_TotalItem;
  readonly txtUseNum: Label;
  /** The range of charm that the pills give. */
  readonly txtNum: Label;
  readonly list: VirtualList<EatDrug_DropItem>;
  readonly empty: Node;
}

/** Lets the player choose the flower that charm pills go to. */
export class EatDrugView extends UIViewBase<EatDrugParts, ViewType.EatDrugView> {
  override OnEnterDone(): void {
    closeIfUnanswered(this, NetApi.EatDrug_Flower);
    this.InitItemData();
  }

  private InitItemData(): void {
    const { item, txtUseNum, list, empty } = this.parts;
    const pills = this.GetParam();
    // Highest charm first: for 300 and 120 the result is 120 - 300 = -180, which keeps 300 in
    // front.
    const flowers = GameLogic.Modules.Flowers.TotalUnlockFlowerDatas.sort((a, b) => b.charmVal - a.charmVal);
    item.SetPropID(pills.itemId);
    txtUseNum.text = pills.count;
    empty.active = flowers.length === 0;
    list.show(flowers, (row, record) => this.SetCell(row, record));
    this.Drop(pills);
  }

  private SetCell(row: EatDrug_DropItem, record: FlowerUnlockData): void {
    row.InitFlower(record);
    row.RegisterClickFunction(this.OnUse_ClickCallBack, this);
  }

  private Drop({ itemId, count }: PropCount_Model): void {
    const pill = ConfigUtil.getConfigByItemId(itemId);
    // A missing item row or drop row ends in an empty list, and `txtNum` then keeps its text.
    const worths = (pill && ConfigUtil.getDropConfigById(pill.use_params))?.drop_content ?? [];
    // The first and last entries serve as the bounds, which relies on ascending order. If `int(1)`
    // gives 5 and 10, then 3 pills show 15~30. A single entry is both bounds.
    const [lowest, highest] = [worths.at(0), worths.at(-1)];
    if (lowest && highest)
      this.parts.txtNum.text = `${localize('魅力值+')}${lowest.int(1) * count}~${highest.int(1) * count}`;
  }

  private async OnUse_ClickCallBack(flowerId: number): Promise<void> {
    const reply = await GameLogic.Modules.Flowers.req_EatDrugFlower(this.GetParam(), flowerId);
    // The view may have been closed during the wait, so it is checked before it closes itself.
    if (reply && this.isValid) this.SelfClose();
  }
}
