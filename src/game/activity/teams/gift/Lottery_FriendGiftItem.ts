/*
 * Draws one gift as a toggle cell that is either wrapped or open. InitGift turns an item string
 * into one of these two looks and can run again on the same cell, so a wrapped gift opens when it
 * is given the string of a real item.
 */
import { tlan } from '@/config/tlan';
import { Component, type Label, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { HIDDEN_GIFT } from '../teamsApi';

export interface Lottery_FriendGiftItemParts {
  /** The wrapping of a hidden gift. */
  readonly giftNode: Node;
  readonly item: Prop_TotalItem;
  readonly txtName: Label;
  readonly btnSelect: SimpleToggle<number>;
}

export class Lottery_FriendGiftItem extends Component<Lottery_FriendGiftItemParts> {
  InitGift(itemString: string): void {
    const { giftNode, item, txtName } = this.parts;
    const gift = PropUtil.GetPropCount_ByString(itemString);
    // A string that yields no item is treated like a hidden one, so the cell falls back to the
    // wrapping.
    const isShown = gift !== null && gift.itemId !== HIDDEN_GIFT;
    giftNode.active = !isShown;
    item.node.active = isShown;
    txtName.text = isShown ? PropUtil.GetPropName(gift.itemId) : tlan('神秘礼物');
    if (isShown) item.SetPropCount_model(gift);
  }

  SetData(index: number): void {
    this.parts.btnSelect.setData(index);
  }

  RegisterClickFunction(handler: (index: number) => unknown, target: object | undefined): void {
    this.parts.btnSelect.RegisterToggleFunction((isCheck, index) => {
      // Switching off is ignored, and so is a toggle that carries no index yet.
      if (isCheck && index !== null) handler.call(target, index);
    }, target);
  }
}
