/*
 * Holds what flower cells have in common: InitFlower keeps the item id and writes its name.
 * FlowerGroup.InitGroup sets idx and group first and then calls InitFlower, which a subclass can
 * extend.
 */
import { Component, type Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { FlowerGroup } from './FlowerGroup2';

export interface FlowerElementParts {
  readonly item: Prop_TotalItem;
  readonly txtName: Label;
}

/** One flower of a group. */
export abstract class FlowerGroup_Elment<
  Parts extends FlowerElementParts = FlowerElementParts,
> extends Component<Parts> {
  /** Its place in the group. */
  idx = 0;
  group: FlowerGroup | undefined;
  protected itemId = 0;

  InitFlower(flowerId: number): void {
    this.itemId = flowerId;
    this.parts.txtName.text = PropUtil.GetPropName(flowerId);
  }
}
