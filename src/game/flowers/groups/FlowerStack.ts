import { Component } from '@/engine';
import { showEach } from '@/widgets/showEach';
import type { FlowerGroup, FlowerGroupData } from './FlowerGroup';

/** A row of flower groups, hidden while it has none. */
export class FlowerStack extends Component<{ readonly groupMap: readonly FlowerGroup[] }> {
  RefreshFlowerGroup(data: readonly FlowerGroupData[] | undefined, isClick: boolean): void {
    if (data) showEach(this.parts.groupMap, data, (slot, group) => slot.InitFlowerGroup(group, isClick));
    this.node.active = Boolean(data?.length);
  }
}
