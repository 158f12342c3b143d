import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { PropUtil } from '@/game/items/PropUtil';
import { FlowerGroup } from './FlowerGroup2';

/** Marks a flower in its group and adds it to the arrangement in the making. */
export function pickFlower(groupId: number, flowerId: number): void {
  const pick = { Params1: groupId, Params2: flowerId };
  EventMgr.emit(EventID.FLOWERTABLE_FLOWER_SELECT, pick);
  EventMgr.emit(EventID.FLOWERTABLE_FLOWER_MERGE, pick);
}

/** A group on the flower table, of which the player picks one flower. */
export class FlowerGroup_Table extends FlowerGroup {
  /** The flowers of a vase that is not owned can only be looked at. */
  SetSelect(idx: number): void {
    const flowerId = this.flowerIds[idx];
    if (flowerId === undefined) return;
    if (PropUtil.getItemCount_ByItemId(this.vaseId) > 0) pickFlower(this.groupId, flowerId);
    else PropUtil.ShowPropTip({ itemId: flowerId, count: 0 });
  }
}
