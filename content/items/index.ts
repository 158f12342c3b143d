/*
 * Assembles the content pack for currencies, shared props, packs, recipes and grade frames.
 * Compact tuples are paired with their icons, joined by the pack items and expanded into rows,
 * texts and images in one pass. Usable items point to a drop row carrying their own id, so the
 * item and drop tables have to be changed together. The picture columns at the end tell how a bare
 * name in a cell becomes the path of an image registered here.
 */
import { UseType } from '@/game/items/itemsApi';
import { mapEntries } from '../entries';
import { Jump } from '../jumps/catalogue';
import { defineContent } from '../pack';
import * as ids from './catalogue';
import { BagTab, Corner, Grade } from './catalogue';
import { defineItems, defineItemTypes, type ItemSource, tradable } from './defineItems';
import { gradePictures, gradeRows, gradeTexts } from './grades';
import { ICONS } from './icons';
import { packDrops, packItems, recipes, rewardRays } from './packs';

/**
 * Tells the two kinds of icon name apart by their first character: anything but a digit means an
 * avatar look, a digit means an item id.
 */
const AVATAR_LOOK_PATH = /^\D/;
const DROP_OF_PROPERTIES = 2;
const CHARM_PROPERTY = 1;

/**
 * Borrowed from the item source so that the helpers below stay within the columns of the items
 * table.
 */
type Cells = ItemSource['cells'];

const inShop: Cells = { jump_id: [[Jump.ExchangeShop]] };
/**
 * Replaces the default props tab, because an item's own cells are spread over the defaults.
 */
const outsideBag: Cells = { package_type: BagTab.None };
/**
 * Combines the shop jump with market limits at half and double the usual price: 40 may be listed
 * from 20 to 80 coins.
 */
const material = (price: number): Cells => ({ ...inShop, ...tradable('prop', price) });

/** A pill's drop has the pill's id. */
function pill(id: number, useType: number, corner: string): Cells {
  // The use parameter is the id of the drop row that charmGains builds, so a new pill needs both
  // entries. The red dot value of 2 is the one that packs use while the item is owned.
  return {
    ...inShop,
    can_use: 1,
    use_type: useType,
    use_params: id,
    use_upper: 99,
    redpoint_type: 2,
    icon_corner_url: corner,
  };
}

/**
 * Every amount gets the same third cell, the place where pack drops keep their weight, so no
 * outcome is favoured. Amounts 8, 10 and 12 become [1, 8, 100], [1, 10, 100] and [1, 12, 100].
 */
function charmGains(id: number, ...amounts: number[]) {
  return {
    ID: id,
    type: DROP_OF_PROPERTIES,
    drop_type: 1,
    drop_content: amounts.map((amount) => [CHARM_PROPERTY, amount, 100]),
  };
}

/**
 * The labelled tuple checks each icon name against the drawn icons. Items without special cells
 * still pass an object, and anything in it wins over the defaults.
 */
const ITEMS: readonly [
  id: number,
  icon: keyof typeof ICONS,
  name: string,
  grade: Grade,
  description: string,
  cells: Cells,
][] = [
  [ids.GEM, 'gem', '钻石', Grade.S, '闪闪发光的珍贵货币。', { ...outsideBag, jump_id: [[Jump.Recharge]] }],
  [ids.COIN, 'coin', '金币', Grade.B, '经营花店的本钱，卖花就能赚到。', { ...outsideBag, jump_id: [[Jump.Arrange]] }],
  [ids.GUILD_GOLD, 'guildGold', '商会资金', Grade.A, '商会成员一起攒下的资金。', outsideBag],
  [ids.WATER, 'water', '水滴', Grade.B, '用来浇花，会随时间慢慢恢复。', { ...outsideBag, jump_id: [[Jump.Water]] }],
  [ids.EXP, 'exp', '经验', Grade.C, '积累经验可以提升等级。', { ...outsideBag, jump_id: [[Jump.Plant]] }],
  [ids.PLANT_SPEED_UP, 'plantSpeedUp', '催花剂', Grade.B, '让花田里的鲜花立刻盛开。', inShop],
  [ids.TABLE_SPEED_UP, 'tableSpeedUp', '热卖闹钟', Grade.B, '让摆台上的一件花艺立刻售出。', inShop],
  [
    ids.ORDER_PROGRESS,
    'orderProgress',
    '订单积分',
    Grade.C,
    '完成鲜花订单即可累积。',
    { package_type: BagTab.Nowhere },
  ],
  [ids.RICH_SOIL, 'richSoil', '营养土', Grade.C, '松软肥沃，用于培育C级和B级鲜花。', material(20)],
  [ids.MORNING_DEW, 'morningDew', '晨露', Grade.C, '清晨采集，用于培育C级和B级鲜花。', material(20)],
  [ids.SUNLIGHT, 'sunlight', '暖阳', Grade.A, '一小捧阳光，用于培育A级和S级鲜花。', material(80)],
  [ids.HONEY, 'honey', '百花蜜', Grade.A, '蜜蜂的谢礼，用于培育A级和S级鲜花。', material(80)],
  [ids.MOONLIGHT, 'moonlight', '月华', Grade.SS, '凝结的月光，用于培育SS级和SSS级鲜花。', material(300)],
  [ids.RAINBOW_DUST, 'rainbowDust', '彩虹花粉', Grade.SS, '雨后才有，用于培育SS级和SSS级鲜花。', material(300)],
  [ids.BLOOM_ESSENCE, 'bloomEssence', '花绽精华', Grade.B, '提升鲜花的花绽等级。', material(40)],
  [ids.BREAK_CRYSTAL, 'breakCrystal', '突破晶石', Grade.S, '帮助鲜花突破花绽等级的上限。', inShop],
  [ids.FRAGRANCE_OIL, 'fragranceOil', '凝香露', Grade.A, '提升鲜花的凝香等级。', material(60)],
  [
    ids.CHOSEN_PILL,
    'chosenPill',
    '倾心魅力丹',
    Grade.S,
    '提升一种指定鲜花的魅力值。',
    pill(ids.CHOSEN_PILL, UseType.ChosenPill, Corner.Choice),
  ],
  [
    ids.RANDOM_PILL,
    'randomPill',
    '随缘魅力丹',
    Grade.A,
    '随机提升一种已培育鲜花的魅力值。',
    pill(ids.RANDOM_PILL, UseType.RandomPill, Corner.Random),
  ],
];

/**
 * Pack items carry extra fields for their drops, which the row builder ignores because it picks
 * out only the fields it needs.
 */
const items = defineItems([
  ...mapEntries(ITEMS, ([id, icon, name, grade, description, cells]) => ({
    id,
    name,
    description,
    grade,
    cells,
    icon: ICONS[icon],
  })),
  ...packItems,
]);

/**
 * Keys must agree with the digits of the ids: 13020001 splits into type 13 and sub type 2, and
 * 13500001 into 13 and 50. An item with a new pair of digits needs a label here.
 */
const types = defineItemTypes({
  '10#1': '货币',
  '10#2': '货币',
  '10#3': '资源',
  '10#4': '资源',
  '12#1': '礼包',
  '13#2': '加速道具',
  '13#3': '培育材料',
  '13#4': '养成材料',
  '13#10': '杂物',
  '13#11': '合成材料',
  '13#50': '积分',
  '15#1': '魅力丹',
  '15#2': '魅力丹',
});

/**
 * Lists the grade columns that hold picture names. The grade name column is left out because it
 * holds a text key.
 */
const GRADE_PICTURE_COLUMNS = [
  'icon_bg_url',
  'flower_grade_url',
  'flower_bg_url',
  'flower_bg_url2',
  'employee_grade_url',
  'employee_bg_url',
  'employee_bg_url2',
  'skill_grade_url',
  'skill_bg_url',
  'skill_bg_url2',
] as const;

/** Currencies, the props that many features share, packs and recipes, and the grade frames of item cells. */
export default defineContent({
  tables: {
    items: items.rows,
    item_type_config: types.rows,
    item_grade_config: gradeRows,
    item_drop_config: [charmGains(ids.CHOSEN_PILL, 8, 10, 12), charmGains(ids.RANDOM_PILL, 5, 10, 20), ...packDrops],
    fusion_config: recipes,
    globalconfig: [
      { id: 'ENTITY_ACTION_PROGRESS_FLOWER_ORDER', neirong1: ids.ORDER_PROGRESS },
      { id: 'GUILD_GOLD_ITEMID', neirong1: ids.GUILD_GOLD },
      { id: 'gift_code_HAMPER', neirong2: `${ids.GRAND_HAMPER}#1;${ids.STARTER_PACK}#3` },
    ],
  },
  texts: { ...items.texts, ...types.texts, ...gradeTexts },
  cdn: { ...items.cdn, ...gradePictures },
  pictures: { 'art/items/rays': rewardRays },
  pictureColumns: [
    {
      table: 'items',
      column: 'icon_url',
      // Parsing keeps just the leading digits, so a name of 10010001 leads to h5icon/10010001.png,
      // the key under which the item builder registers its icon.
      path: (name) =>
        AVATAR_LOOK_PATH.test(name) ? `user_info_res/${name}.png` : `h5icon/${Number.parseInt(name, 10)}.png`,
    },
    { table: 'items', column: 'icon_corner_url', path: (name) => `corner/${name}.png` },
    ...GRADE_PICTURE_COLUMNS.map((column) => ({
      table: 'item_grade_config' as const,
      column,
      // Turns square_4 into gradeUrl/square_4.png, which is how the grade pictures are keyed.
      path: (name: string) => `gradeUrl/${name}.png`,
    })),
  ],
});
