/*
 * Assembles the avatar content into tables, texts, skeleton files and pictures. Items and item
 * types are defined first, because their rows, texts and files are spread into the final object. A
 * cloth's id ties its parts together: it names the cloth row, the group of its layers and the
 * folders of its small and big skeletons. Wardrobe clothes also become items, while costumes get
 * only rows and skeletons. Customers reuse the same wardrobe for their outfits and portraits.
 */
import { Global_Const } from '@/core/Global_Const';
import { ClothType, DEFAULT_CLOTHES_SETTING } from '@/game/characters/avatar/ClothType';
import { StealTip } from '@/game/characters/home/stealRules';
import { ViewType } from '@/ui/ViewType';
import { icon } from '../art/icon';
import { BagTab, COIN, Grade } from '../items/catalogue';
import { defineItems, defineItemTypes, itemNameKey } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { collect, defineContent } from '../pack';
import { STEP_ITEM } from '../social/catalogue';
import { layerSkeleton } from './art/layerSkeleton';
import { bubble, bubbleTail, clothIcon, fittingRoom, framed } from './art/pictures';
import { CUSTOMERS, type Person } from './people';
import { CLOTHES, type Cloth, COSTUMES, clothIds, DEFAULT_OUTFIT, layersOf, STARTING_CLOTHES } from './wardrobe';

/**
 * Emote ids count up from here by position in the list, so the eight run to 18010008. Inserting or
 * reordering entries would change what an existing id means; new ones belong at the end.
 */
const FIRST_EMOTE = 18010001;

const EMOTES = [
  ['开心', 'beaming-face-with-smiling-eyes'],
  ['喜欢', 'smiling-face-with-heart-eyes'],
  ['点赞', 'thumbs-up'],
  ['你好', 'waving-hand'],
  ['送花', 'rose'],
  ['大哭', 'loudly-crying-face'],
  ['惊讶', 'astonished-face'],
  ['犯困', 'sleeping-face'],
] as const;

/**
 * The record type demands a name for each ClothType. The names serve twice, in the item
 * descriptions and as item type names.
 */
const TYPE_NAMES: Readonly<Record<ClothType, string>> = {
  [ClothType.Type1_Hair]: '发型',
  [ClothType.Type2_Headdress]: '头饰',
  [ClothType.Type3_Up_Dress]: '上衣',
  [ClothType.Type4_Trinket]: '饰品',
  [ClothType.Type5_Bottom_Dress]: '下装',
  [ClothType.Type6_Shoes]: '鞋子',
  [ClothType.Type7_Back_trinket]: '背饰',
  [ClothType.Type8_Suit]: '套装',
  [ClothType.Type9_Body_Skin]: '肤色',
  [ClothType.Type10_kettle]: '水壶',
  [ClothType.Type11_Plant_Bag]: '种子袋',
};

/** The attachment points of the trinkets. */
const PUT_TYPES: Partial<Record<ClothType, number>> = {
  [ClothType.Type2_Headdress]: 1,
  [ClothType.Type4_Trinket]: 2,
  [ClothType.Type7_Back_trinket]: 3,
};

/**
 * The pair is given in both directions, so each of the two rows names the other. Types without an
 * entry get undefined.
 */
const REPELLED: Partial<Record<ClothType, ClothType>> = {
  [ClothType.Type3_Up_Dress]: ClothType.Type8_Suit,
  [ClothType.Type8_Suit]: ClothType.Type3_Up_Dress,
};

const clothes: readonly Cloth[] = Object.values(CLOTHES);
const costumes: readonly Cloth[] = Object.values(COSTUMES);
/**
 * A layer's row in `clothes_group` has the id `id * 10 + index`, so a cloth may have at most ten
 * layers; an eleventh would take an id that belongs to the next cloth.
 */
const allClothes = [...clothes, ...costumes];
const outsideBag = { package_type: BagTab.None };
const emoteIds = EMOTES.map((_, index) => FIRST_EMOTE + index);
/**
 * All emotes are owned from the start, so a new entry in EMOTES is also handed out here, one of
 * each.
 */
const startingIds = [...STARTING_CLOTHES.map(({ id }) => id), ...emoteIds];

const items = defineItems([
  ...clothes.map(({ id, type, name, grade, layers }) => ({
    id,
    name,
    grade,
    description: `可以在换装中使用的${TYPE_NAMES[type]}。`,
    icon: clothIcon(type, layers),
    cells: outsideBag,
  })),
  ...EMOTES.map(([name, face], index) => ({
    id: FIRST_EMOTE + index,
    name,
    grade: Grade.C,
    description: '点一点自己的角色，就能做出这个表情。',
    icon: icon(face),
    cells: outsideBag,
  })),
  {
    id: STEP_ITEM,
    name: '小脚印',
    grade: Grade.B,
    description: '在别人的花店踩一踩，留下来过的痕迹。贵宾等级比你高的店踩不了，最后一枚要留作纪念。',
    icon: icon('paw-prints'),
    cells: { jump_id: [[Jump.LikeGift]] },
  },
]);

const types = defineItemTypes({
  ...collect(Object.entries(TYPE_NAMES), ([type, name]) => ({ [`14#${type}`]: name })),
  '18#1': '表情',
  '13#6': '社交道具',
});

/**
 * Names count from 1, as `unit_id` does. The table's `res_url` and the skeleton paths both use
 * this function, and must, since the table finds the files by this name.
 */
const pieceName = (index: number) => `layer${index + 1}`;

/**
 * The part of a row that clothes and costumes share. Costumes get nothing more, so their rows have
 * no name, item or `clothing_is_show`. The cloth's own id doubles as the id of its layer group.
 */
const clothRow = ({ id, type, grade }: Cloth) => ({
  id,
  sort: id,
  quality: grade,
  clothing_type: type,
  repel_type: REPELLED[type],
  resource_group_id: id,
  put_type: PUT_TYPES[type],
});

/**
 * The tables take their keys from here and the texts their lines, so the two always agree. A
 * person with id 7 and two `ordering` lines gets npc_ordering_7_1 and npc_ordering_7_2. In the
 * tables each ordering line forms a pool of its own, while all browsing lines share one.
 */
function lines({ id }: Person, kind: string, texts: readonly string[]): Record<string, string> {
  return collect(texts, (line, index) => ({ [`npc_${kind}_${id}_${index + 1}`]: line }));
}

/** Avatars and their clothes, the townsfolk, emotes, and the rules of visiting. */
export default defineContent({
  tables: {
    items: items.rows,
    item_type_config: types.rows,
    cloth: [
      ...clothes.map((each) => ({
        ...clothRow(each),
        name: itemNameKey(each.id),
        clothing_is_show: 1,
        prop_id: each.id,
      })),
      ...costumes.map(clothRow),
    ],
    clothes_group: allClothes.flatMap(({ id, layers }) =>
      layers.map(({ depth }, index) => ({
        id: id * 10 + index,
        group_id: id,
        unit_id: index + 1,
        sort: depth,
        res_url: pieceName(index),
      })),
    ),
    customer_profile: CUSTOMERS.map((person) => ({
      customer_id: person.id,
      npc_clothes: clothIds(person.outfit),
      name: `npc_name_${person.id}`,
      des: person.about,
      scene_dialogue_pool: [Object.keys(lines(person, 'browsing', person.browsing))],
      order_dialogue_pool: Object.keys(lines(person, 'ordering', person.ordering)).map((key) => [key]),
      head_url: `customer_${person.id}`,
    })),
    globalconfig: [
      { id: DEFAULT_CLOTHES_SETTING, neirong2: clothIds(DEFAULT_OUTFIT).join('#') },
      { id: 'starting_wardrobe', neirong2: startingIds.map((id) => `${id}#1`).join(';') },
      { id: 'ts_npc_random_id', neirong2: CUSTOMERS.map(({ id }) => id).join('#') },
      { id: Global_Const.StealFlower_Max_Count, neirong1: 10 },
      { id: Global_Const.SingleUser_HasStealFlower_Count, neirong1: 3 },
      { id: Global_Const.GoodLike_Max_Count, neirong1: 10 },
      { id: Global_Const.StepPropID, neirong1: STEP_ITEM },
      { id: 'caiyicai_reward', neirong2: `${COIN}#50` },
    ],
    note: [{ id: ViewType.ClothView, txtDes: 'note_dress_up' }],
  },
  texts: {
    ...items.texts,
    ...types.texts,
    ...collect(CUSTOMERS, (person) => ({
      [`npc_name_${person.id}`]: person.name,
      ...lines(person, 'browsing', person.browsing),
      ...lines(person, 'ordering', person.ordering),
    })),
    note_dress_up:
      '1. 点击部件即可试穿，再点一次就会脱下。\n2. 套装和上衣不能同时穿着。\n3. “还原”会换回最初的装扮。\n4. 点击“保存”后，新装扮才会生效，来访的朋友也能看到。',
    [StealTip.Stolen]: '悄悄摘走了一朵花',
    [StealTip.AlreadyStolen]: '这块花田你已经摘过啦',
    [StealTip.FriendLimit]: '今天在这位好友家摘得够多啦',
    [StealTip.DailyLimit]: '今天的摘花次数已用完',
    [StealTip.TooFewLeft]: '所剩不多，给主人留一些吧',
    [StealTip.NotFriends]: '成为好友后才能摘花',
  },
  cdn: {
    ...items.cdn,
    ...collect(allClothes, ({ id, layers }) =>
      collect(layers, (layer, index) => ({
        [`roles_spine/small/${id}/${pieceName(index)}`]: layerSkeleton(layer, 'small'),
        [`roles_spine/big/${id}/${pieceName(index)}`]: layerSkeleton(layer, 'big'),
      })),
    ),
    ...collect(CUSTOMERS, (person) => ({
      [`npc_icon/customer_${person.id}.png`]: framed(layersOf(person.outfit), [0, -180, 200], 160),
    })),
  },
  pictures: {
    'art/characters/bubble': bubble,
    'art/characters/bubble_tail': bubbleTail,
    'art/characters/fitting_room': fittingRoom,
  },
  pictureColumns: [
    { table: 'customer_profile', column: 'head_url', path: (name) => `npc_icon/${name}.png` },
    {
      table: 'clothes_group',
      column: 'res_url',
      // One name stands for two files, so both sizes are listed. For group 5 and layer1 these are
      // roles_spine/small/5/layer1.json and roles_spine/big/5/layer1.json.
      path: (name, { group_id }) => ['small', 'big'].map((size) => `roles_spine/${size}/${group_id}/${name}.json`),
    },
  ],
});
