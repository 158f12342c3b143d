import { Component } from '@/engine';
import { showEach } from '@/widgets/showEach';
import type { FlowerItemByGroup, GroupFlower } from './FlowerItemByGroup';

export interface FlowerGroupData {
  readonly itemData: readonly GroupFlower[];
}

/** The flowers that can fill one place of a vase. */
export class FlowerGroup extends Component<{ readonly itemMap: readonly FlowerItemByGroup[] }> {
  InitFlowerGroup(groupData: FlowerGroupData, isClick = true): void {
    showEach(this.parts.itemMap, groupData.itemData, (cell, flower) => cell.UpdateFlowerInfo(flower, isClick));
  }
}
