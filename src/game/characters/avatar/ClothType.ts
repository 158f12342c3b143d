/** The item type of clothes. */
export const CLOTH_ITEM_TYPE = 14;

/** The slot that a cloth takes, which is also its item's subtype. */
export enum ClothType {
  Type1_Hair = 1,
  Type2_Headdress = 2,
  Type3_Up_Dress = 3,
  Type4_Trinket = 4,
  Type5_Bottom_Dress = 5,
  Type6_Shoes = 6,
  Type7_Back_trinket = 7,
  Type8_Suit = 8,
  Type9_Body_Skin = 9,
  Type10_kettle = 10,
  Type11_Plant_Bag = 11,
}

/** The `globalconfig` row that lists the default clothes. */
export const DEFAULT_CLOTHES_SETTING = 'globalconfig_15';
