import { Component } from '@/engine';
import type { CellRow } from '@/widgets/CellRow';
import type { FlowerGroup_Elment } from './FlowerGroup_Elment';

export interface FlowerGroupParts {
  /** The number of the group that this slot shows, from 1. */
  readonly groupId: number;
  readonly flowerList: CellRow<FlowerGroup_Elment>;
}

/** One group of a vase's flowers to choose from. The collection book's class of this name only shows them. */
export abstract class FlowerGroup extends Component<FlowerGroupParts> {
  readonly groupId = this.parts.groupId;
  protected vaseId = 0;
  protected flowerIds: readonly number[] = [];

  InitGroup(vaseId: number, flowerIds: readonly number[]): void {
    this.vaseId = vaseId;
    this.flowerIds = flowerIds;
    this.parts.flowerList.fill([...flowerIds.entries()], (cell, [idx, flowerId]) => {
      cell.idx = idx;
      cell.group = this;
      cell.InitFlower(flowerId);
    });
  }

  /** The player has tapped the cell at this place. */
  abstract SetSelect(idx: number): void;
}
