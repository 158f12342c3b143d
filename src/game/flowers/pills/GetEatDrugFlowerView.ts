/*
 * Displays flowers with the charm that each has gained. On entry the view picks one of two
 * containers and turns the other off: a short list gets all its cells at once in the grid, a
 * longer one goes to the virtual list. `SetItemInfo` fills the cells of both, and returns the cell
 * so that the grid can take its node directly.
 */
import type { Label, Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** Flowers, each with the charm that it has gained. */
    [ViewType.GetEatDrugFlowerView]: readonly PropCount_Model[];
  }
}

export interface CharmGainCell {
  readonly node: Node;
  readonly item: Prop_TotalItem;
  readonly txtNum: Label;
}

export interface GetEatDrugFlowerParts {
  /** For a short list, which needs no scrolling. */
  readonly content: Node;
  readonly itemPfb: () => CharmGainCell;
  readonly rewardList: VirtualList<CharmGainCell>;
}

const maxLength = 12;

/** Shows which flowers the pills have made more charming. */
export class GetEatDrugFlowerView extends UIViewBase<GetEatDrugFlowerParts, ViewType.GetEatDrugFlowerView> {
  override OnEnterDone(): void {
    const { content, itemPfb, rewardList } = this.parts;
    const gains = this.GetParam();
    // 12 gains still use the grid, 13 use the list. The lines below read this flag back, so it has
    // to be set first.
    content.active = gains.length <= maxLength;
    rewardList.node.active = !content.active;
    if (content.active) content.add(...gains.map((gain) => SetItemInfo(itemPfb(), gain).node));
    else rewardList.show(gains, SetItemInfo);
  }
}

function SetItemInfo(cell: CharmGainCell, { itemId, count }: PropCount_Model): CharmGainCell {
  cell.item.SetPropID(itemId);
  cell.txtNum.text = `+${count}`;
  return cell;
}
