/*
 * Writes a value's name, what it is and what it becomes: 20 with an increment of 3 shows 20 and
 * 23, and an increment of 0 shows 20 twice.
 */
import { Component, type Label } from '@/engine';

export interface BonusRowParts {
  readonly txtName: Label;
  readonly txtCur: Label;
  readonly txtNext: Label;
}

/** One value that a level-up raises. */
export class ShopUpgradeBounsesItem extends Component<BonusRowParts> {
  show(name: string, current: number, increment: number): void {
    const { txtName, txtCur, txtNext } = this.parts;
    txtName.text = name;
    txtCur.text = current;
    txtNext.text = current + increment;
  }
}
