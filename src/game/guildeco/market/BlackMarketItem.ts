/*
 * Fills one row of the bargain list with a member's place, name, cut and bought mark. It keeps no
 * state, so a row can be filled again for another member.
 */
import { Component, type Label, type Node } from '@/engine';
import type { BlackMarketUserInfo } from '../BlackMarketUserInfo';

export interface BlackMarketItemParts {
  readonly bg: Node;
  readonly txtIndex: Label;
  readonly txtName: Label;
  readonly txtPrice: Label;
  readonly boughtMark: Node;
}

/** A member who has cut the price. */
export class BlackMarketItem extends Component<BlackMarketItemParts> {
  /** `index` counts from 1. */
  InitBlackMarketUser({ UserName, kanPrice, haveBuy }: BlackMarketUserInfo, index: number): void {
    const { bg, txtIndex, txtName, txtPrice, boughtMark } = this.parts;
    // The even rows 2, 4, 6 get a background, which stripes the list.
    bg.active = index % 2 === 0;
    txtIndex.text = index;
    txtName.text = UserName;
    txtPrice.text = kanPrice;
    boughtMark.active = haveBuy;
  }
}
