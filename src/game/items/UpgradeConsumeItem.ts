import { Component, type Label, type Node } from '@/engine';

export interface UpgradeConsumeItemParts {
  readonly txtCount: Label;
  /** The arrow. */
  readonly jtNode: Node;
  readonly txtNextNum: Label;
}

/** A value and, when it grows, what it grows to. */
export class UpgradeConsumeItem extends Component<UpgradeConsumeItemParts> {
  InitItem(num: number, next: number): void {
    const { txtCount, jtNode, txtNextNum } = this.parts;
    txtCount.text = num;
    txtNextNum.text = next;
    jtNode.active = next > num;
    txtNextNum.node.active = next > num;
  }
}
