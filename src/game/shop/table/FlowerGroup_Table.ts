import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Component } from '@/engine';
import { showEach } from '@/game/flowers/showEach';
import { PropUtil } from '@/game/items/PropUtil';
import type { FlowerGroup_Elment_Table } from './FlowerGroup_Elment_Table';

export interface FlowerGroupParts {
  /** The number of the group that this slot shows, from 1. */
  readonly groupId: number;
  readonly flowerList: readonly FlowerGroup_Elment_Table[];
}

/** Marks a flower in its group and adds it to the arrangement in the making. */
export function pickFlower(groupId: number, flowerId: number): void {
  const pick = { Params1: groupId, Params2: flowerId };
  EventMgr.emit(EventID.FLOWERTABLE_FLOWER_SELECT, pick);
  EventMgr.emit(EventID.FLOWERTABLE_FLOWER_MERGE, pick);
}

/** One group of a vase's flowers, of which the player picks one. */
export class FlowerGroup_Table extends Component<FlowerGroupParts> {
  readonly groupId = this.parts.groupId;
  private vaseId = 0;
  private flowerIds: readonly number[] = [];

  InitGroup(vaseId: number, flowerIds: readonly number[]): void {
    this.vaseId = vaseId;
    this.flowerIds = flowerIds;
    showEach(this.parts.flowerList, [...flowerIds.entries()], (cell, [idx, flowerId]) => {
      cell.idx = idx;
      cell.group = this;
      cell.InitFlower(flowerId);
    });
  }

  /** The flowers of a vase that is not owned can only be looked at. */
  SetSelect(idx: number): void {
    const flowerId = this.flowerIds[idx];
    if (flowerId === undefined) return;
    if (PropUtil.getItemCount_ByItemId(this.vaseId) > 0) pickFlower(this.groupId, flowerId);
    else PropUtil.ShowPropTip({ itemId: flowerId, count: 0 });
  }
}
