import { Component } from '@/engine';
import type { EmployeeItem } from './EmployeeItem';

/** The free cells of the roster, which both sections draw on. */
export class EmployeePool extends Component<{ readonly item: () => EmployeeItem }> {
  private readonly poolList: EmployeeItem[] = [];

  async PreloadedPool(size: number): Promise<1> {
    for (let made = 0; made < size; made++) this.PushItem(this.parts.item());
    return 1;
  }

  PullItem(): EmployeeItem {
    return this.poolList.pop() ?? this.parts.item();
  }

  PushItem(cell: EmployeeItem): void {
    this.poolList.push(cell);
    this.node.addChild(cell.node.set({ active: false }));
  }
}
