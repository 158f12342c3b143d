/*
 * Draws one cell of the flower list: the list's fill callback passes the flower id, and the tick
 * mark follows the selected state.
 */
import { Component, type ListCell, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';

/** A flower that can be put on show. */
export class UserFavourite_ChooseItem
  extends Component<{ readonly prop: Prop_TotalItem; readonly checkedObj: Node }>
  implements ListCell
{
  SetFlowerId(flowerId: number): void {
    this.parts.prop.SetPropID(flowerId);
  }

  setSelected(selected: boolean): void {
    this.parts.checkedObj.active = selected;
  }
}
