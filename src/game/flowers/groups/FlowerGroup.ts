/*
 * Fills a row of cells with the flowers of one group, passing to each cell its flower and whether
 * it can be tapped.
 */
import { Component } from '@/engine';
import type { CellRow } from '@/widgets/CellRow';
import type { FlowerItemByGroup, GroupFlower } from './FlowerItemByGroup';

export interface FlowerGroupData {
  readonly itemData: readonly GroupFlower[];
}

/** The flowers that can fill one place of a vase. */
export class FlowerGroup extends Component<{ readonly itemMap: CellRow<FlowerItemByGroup> }> {
  InitFlowerGroup(groupData: FlowerGroupData, isClick = true): void {
    this.parts.itemMap.fill(groupData.itemData, (cell, flower) => cell.UpdateFlowerInfo(flower, isClick));
  }
}
