/*
 * Builds the tables of clothes and turns a list of their names into item ids or drawable layers.
 * `cloth` makes each entry and works out its id while the module loads. `CLOTHES` and `COSTUMES`
 * stay apart so that the costumes never reach `STARTING_CLOTHES`, and are joined in `WORN` because
 * an outfit may draw on both. The keys of `WORN` are the words of an `Outfit`, which `clothIds`
 * and `layersOf` then look up.
 */
import { ClothType as Type } from '@/game/characters/avatar/ClothType';
import { PALETTE as P } from '../art/palette';
import { Grade } from '../items/catalogue';
import * as wear from './art/garments';
import * as head from './art/heads';
import type { Layer } from './art/rig';

export interface Cloth {
  /** Also its item id. */
  readonly id: number;
  /**
   * Part of the id too, so moving a cloth to another type gives it a new id.
   */
  readonly type: Type;
  readonly name: string;
  /**
   * For a cloth in `CLOTHES` this also decides whether the player begins with it: anything from
   * grade S up has to be won.
   */
  readonly grade: Grade;
  /**
   * Made once with the table and shared by everybody who wears the cloth, so nobody should change
   * them in place.
   */
  readonly layers: readonly Layer[];
}

/**
 * Packs type and serial into the id: type number 1 with serial 101 gives 14_010_101. A serial must
 * stay below 10_000, or it runs into the next type's range, and must be unique within its type
 * across both tables. Costumes count from 101 for that reason, which leaves 1 to 100 to the
 * ordinary clothes.
 */
function cloth(type: Type, serial: number, name: string, grade: Grade, layers: readonly Layer[]): Cloth {
  return { id: 14_000_000 + type * 10_000 + serial, type, name, grade, layers };
}

const DENIM = '#5f8fd0';

/** Every cloth for the player, who begins with the `STARTING_CLOTHES`; the others are there to be won. */
export const CLOTHES = {
  bob: cloth(Type.Type1_Hair, 1, '栗色短发', Grade.C, head.hair('bob', '#a9683f')),
  tousled: cloth(Type.Type1_Hair, 2, '清爽碎发', Grade.C, head.hair('short', '#5a4038')),
  twinTails: cloth(Type.Type1_Hair, 3, '樱花双马尾', Grade.A, head.hair('twinTails', '#ffa9c0')),
  longHair: cloth(Type.Type1_Hair, 4, '蜜糖长发', Grade.B, head.hair('long', '#f2c265')),
  ponytail: cloth(Type.Type1_Hair, 5, '元气马尾', Grade.B, head.hair('ponytail', '#e0763c')),
  buns: cloth(Type.Type1_Hair, 6, '团子头', Grade.S, head.hair('buns', '#4b3f5c')),
  silverBun: cloth(Type.Type1_Hair, 7, '银丝发髻', Grade.S, head.hair('bun', '#dcd8e2')),
  silverHair: cloth(Type.Type1_Hair, 8, '绅士银发', Grade.S, head.hair('neat', '#cfcdd2')),
  curls: cloth(Type.Type1_Hair, 9, '蓬蓬卷发', Grade.S, head.hair('curls', '#7a4632')),

  strawHat: cloth(Type.Type2_Headdress, 1, '园丁草帽', Grade.C, head.strawHat(P.rose)),
  bow: cloth(Type.Type2_Headdress, 2, '红蝴蝶结', Grade.B, head.bow(P.red)),
  wreath: cloth(Type.Type2_Headdress, 3, '春日花环', Grade.A, head.wreath(P.pink, P.white, P.yellow)),
  beret: cloth(Type.Type2_Headdress, 4, '画家帽', Grade.B, head.beret(P.teal)),
  bunnyEars: cloth(Type.Type2_Headdress, 5, '兔耳发箍', Grade.S, head.bunnyEars()),

  apron: cloth(Type.Type3_Up_Dress, 1, '花店围裙', Grade.C, wear.apron(P.cream, P.leaf)),
  stripes: cloth(Type.Type3_Up_Dress, 2, '海风条纹衫', Grade.C, wear.stripedShirt(P.blue)),
  blouse: cloth(Type.Type3_Up_Dress, 3, '柠檬衬衫', Grade.B, wear.blouse(P.yellow, P.orange)),
  cardigan: cloth(Type.Type3_Up_Dress, 4, '丁香开衫', Grade.B, wear.cardigan(P.lilac, P.white)),
  jacket: cloth(Type.Type3_Up_Dress, 5, '焦糖外套', Grade.S, wear.cardigan('#b97d4b', P.cream)),
  blazer: cloth(Type.Type3_Up_Dress, 6, '藏青西装', Grade.S, wear.cardigan(P.navy, P.white)),

  glasses: cloth(Type.Type4_Trinket, 1, '圆框眼镜', Grade.B, head.glasses(P.woodDark)),
  moustache: cloth(Type.Type4_Trinket, 2, '翘胡子', Grade.S, head.moustache('#e8e6ea')),

  pinkSkirt: cloth(Type.Type5_Bottom_Dress, 1, '蔷薇短裙', Grade.C, wear.skirt(P.pink)),
  jeans: cloth(Type.Type5_Bottom_Dress, 2, '牛仔长裤', Grade.C, wear.trousers(DENIM, 45)),
  shorts: cloth(Type.Type5_Bottom_Dress, 3, '卡其短裤', Grade.B, wear.trousers('#c9a56b', 26)),
  navySkirt: cloth(Type.Type5_Bottom_Dress, 4, '学院百褶裙', Grade.A, wear.skirt(P.navy)),
  slacks: cloth(Type.Type5_Bottom_Dress, 5, '灰色西裤', Grade.S, wear.trousers('#6f6a78', 45)),

  leatherShoes: cloth(Type.Type6_Shoes, 1, '小皮鞋', Grade.C, wear.shoes(P.woodDark, 'strap')),
  rainBoots: cloth(Type.Type6_Shoes, 2, '黄雨靴', Grade.B, wear.shoes(P.gold, 'boot')),
  trainers: cloth(Type.Type6_Shoes, 3, '红色球鞋', Grade.B, wear.shoes(P.red, 'trainer')),

  basket: cloth(Type.Type7_Back_trinket, 1, '采花背篓', Grade.B, wear.flowerBasket()),
  wings: cloth(Type.Type7_Back_trinket, 2, '蝴蝶之翼', Grade.A, wear.wings(P.sky)),

  floralDress: cloth(Type.Type8_Suit, 1, '薄荷碎花裙', Grade.A, wear.dress(P.mint, P.pink, 'flowers')),
  roseDress: cloth(Type.Type8_Suit, 2, '玫瑰礼裙', Grade.S, wear.dress(P.rose, P.cream, 'flowers')),
  starDress: cloth(Type.Type8_Suit, 3, '星夜礼裙', Grade.SS, wear.dress('#6b5bc4', P.gold, 'stars')),

  fairSkin: cloth(Type.Type9_Body_Skin, 1, '白皙', Grade.C, head.skin('#ffe3cb', '#b9743f')),
  tanSkin: cloth(Type.Type9_Body_Skin, 2, '小麦', Grade.C, head.skin('#e8b384', '#5f9a58')),

  kettle: cloth(Type.Type10_kettle, 1, '天蓝水壶', Grade.C, wear.kettle('#74c4ee')),
  goldKettle: cloth(Type.Type10_kettle, 2, '黄铜水壶', Grade.A, wear.kettle(P.gold)),
  seedBag: cloth(Type.Type11_Plant_Bag, 1, '种子布袋', Grade.C, wear.seedBag(P.sand)),
} as const satisfies Record<string, Cloth>;

/** What makes a person of the town look like their portrait. The player never gets these. */
export const COSTUMES = {
  helperHair: cloth(Type.Type1_Hair, 101, '小满的麻花辫', Grade.S, head.hair('braids', '#a8683f')),
  kuiHair: cloth(Type.Type1_Hair, 102, '小葵的双马尾', Grade.S, head.hair('twinTails', '#f5b04c')),
  cheHair: cloth(Type.Type1_Hair, 103, '阿澈的短发', Grade.S, head.hair('short', '#4f6b5c')),
  mianHair: cloth(Type.Type1_Hair, 104, '绵绵的短发', Grade.S, head.hair('bob', '#c98f6b')),
  moHair: cloth(Type.Type1_Hair, 105, '墨言的短发', Grade.S, head.hair('neat', '#3b3f63')),
  xingHair: cloth(Type.Type1_Hair, 106, '星遥的长发', Grade.S, head.hair('long', '#cdb6f5')),
  sprout: cloth(Type.Type2_Headdress, 101, '阿澈的小芽', Grade.S, head.sprout()),
  catEars: cloth(Type.Type2_Headdress, 102, '绵绵的猫耳', Grade.S, head.catEars('#b57c5c')),
  witchHat: cloth(Type.Type2_Headdress, 103, '星遥的魔女帽', Grade.S, head.witchHat('#6b5bc4', P.gold)),
} as const satisfies Record<string, Cloth>;

/** Those below grade S, but for the hat that the main chain pays. */
export const STARTING_CLOTHES = Object.values(CLOTHES).filter(
  (each) => each.grade < Grade.S && each !== CLOTHES.strawHat,
);

/**
 * On a shared key the costume would silently replace the cloth, so keys must differ between the
 * two tables.
 */
const WORN = { ...CLOTHES, ...COSTUMES };

/**
 * Because the tables keep their literal keys, a misspelt or removed cloth is a compile error
 * wherever an outfit names it. The type does not stop an outfit from naming two clothes of one
 * type.
 */
export type Outfit = readonly (keyof typeof WORN)[];

/**
 * Each piece is grade C and comes from `CLOTHES`, so the player owns all of it from the start.
 * Keep it so when changing a piece.
 */
export const DEFAULT_OUTFIT: Outfit = ['fairSkin', 'bob', 'apron', 'pinkSkirt', 'leatherShoes', 'kettle', 'seedBag'];

/**
 * Gives one id per name, in the outfit's order; an empty outfit gives an empty list.
 */
export function clothIds(outfit: Outfit): number[] {
  return outfit.map((name) => WORN[name].id);
}

/**
 * Joins the layers of all the clothes into one flat list, in the order of the outfit and then of
 * each cloth: clothes with 2, 1 and 3 layers give 6. The list is new, but the layers in it are
 * those of the tables.
 */
export function layersOf(outfit: Outfit): readonly Layer[] {
  return outfit.flatMap((name) => WORN[name].layers);
}
