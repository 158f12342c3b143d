import { Item_Grade_BG, ItemBgURLType } from './Item_Grade_BG';

/** The grade frame of an item. */
export class Prop_Bg extends Item_Grade_BG {
  override URLType = ItemBgURLType.PropBg;
}
