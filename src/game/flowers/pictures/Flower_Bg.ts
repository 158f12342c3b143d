import { Item_Grade_BG, ItemBgURLType } from '@/game/items/Item_Grade_BG';

/** The background of a flower's grade. */
export class Flower_Bg extends Item_Grade_BG {
  override URLType = ItemBgURLType.FlowerBg;
}

/** The round background of a flower's grade. */
export class Flower_Bg2 extends Item_Grade_BG {
  override URLType = ItemBgURLType.FlowerBg2;
}
