import { drop, grade, item, itemList, itemText, jump, nonEmptyItemList, optionalItem, SKILL } from './commonColumns';
import {
  arrayOf,
  atLeast,
  composite,
  id,
  joined,
  list,
  number,
  numeric,
  oneEntryOf,
  optionalRef,
  ref,
  table,
  text,
  textKey,
  value,
  withDefault,
} from './schema';

/** A factor of one, in the ten-thousandths that coefficients are given in. */
const WHOLE = 10000;
const share = optionalRef('share');
const flower = ref('flowers');

/** Flowers and what is made of them, fields, display tables and the collection book. */
export const flowerTables = {
  flowers: table('id', {
    id: item,
    flower_grade_id: grade,
    need_flower_cardId: item,
    cultivate_items_cost: itemList,
    cultivate_currency_cost: itemList,
    /** Seconds. */
    cultivate_time_cost: number,
    sortby: number,
    jumpid: jump,
    seed_url: text,
    /** Names both the skeletal animation and the picture. */
    view_url: text,
    shareid: share,
    is_show: number,
    flower_sign: value,
    flower_unlock_level: number,
    flower_Des: textKey,
    /** Highest bloom level. */
    flower_strengthen: number,
    /** Field n is the flower level needed to break through from break level n. */
    break_need_flower_lv: oneEntryOf(number),
    /** Per break level: "0", or property and bloom bonus. */
    break_prop: arrayOf(joined(value, number)),
    /** Per break level: the cost of breaking through from it. */
    break_cost: arrayOf(itemText),
    /** Spent on fragrance upgrades. */
    upgrade_directed_itemid: optionalItem,
    upgrade_cost_coefficient: withDefault(number, WHOLE),
    upgrade_prop_coefficient: withDefault(number, WHOLE),
    flowers_job: number,
    Skill_id: optionalRef(SKILL),
    flower_odds: number,
  }),
  flower_lv: table(
    'id',
    {
      id: composite('flower_id', 'flower_lv'),
      flower_id: flower,
      flower_lv: id,
      flower_reward: nonEmptyItemList,
      seed_reward: itemList,
      exp_reward: itemList,
      order_exp: list(),
      sale_price: number,
      /** Harvests per planting. */
      pick_times: number,
      /** Seconds between harvests. */
      pick_interval: numeric,
      /** With either cost empty, this is the flower's top level. */
      upgrade_costitem: itemList,
      upgrade_costmoney: itemList,
      /** What thieves must leave on the field. */
      flower_reward_min: number,
      Fighting: number,
      star_reward: list(),
    },
    { rising: 'flower_lv', within: 'flower_id', counting: true },
  ),
  /** Bloom levels. */
  flower_strengthen: table('id', { id, break: number, property: list(value, number), cosc: itemList }),
  /** Fragrance levels. */
  flower_star: table('id', { id, property: list(value, number), cosc_number: number }),
  flower_vase: table('id', {
    id: item,
    sortby: number,
    /** Equals `id`. */
    itemid: item,
    vase_grade_id: grade,
    vase_desc: textKey,
    jumpid: jump,
    get_rewardid: optionalRef({ table: 'item_drop_config', column: 'ID' }),
    view_url: text,
    is_show: number,
    shareid: share,
  }),
  /** Arrangements. */
  flower_art: table('id', {
    id: item,
    /** Flower and the slot, from 1, that offers it. */
    combination_from: atLeast(1, list(flower, number)),
    /** The flowers that the arrangement needs. */
    combination_from_houduan: atLeast(1, oneEntryOf(flower)),
    neet_vaseid: ref('flower_vase'),
    view_url: text,
    shareid: share,
    flower_art_desc: textKey,
    flower_tags: oneEntryOf(ref('word_tag')),
    /** Seconds that one arrangement takes to sell. */
    sale_time: number,
    is_show: number,
    favorExp: number,
  }),
  /** Picture layers of arrangements. */
  flower_art_group: table('id', {
    id,
    group_id: ref('flower_art'),
    /** Draw order and picture name in one. */
    res_url: numeric,
    /** The layer is drawn only with this flower; 0 draws it always. */
    flower_id: optionalRef('flowers'),
  }),
  field_unlock_config: table('id', {
    id,
    unlocklv: number,
    /** Coins. */
    buy_price: number,
    /** 1: the main task must also be past `unlock_value`. */
    unlock_type: number,
    unlock_value: number,
    unlock_tip: textKey,
  }),
  flower_table_unlock_config: table('id', {
    id,
    /** Condition (1: player level) and value. */
    unlock: list(number, number),
    buy_price: itemList,
    unlock_tip: textKey,
  }),
  flower_house: table('id', {
    id,
    flower_name: textKey,
    unlock: list(),
    /** Labels of opening at the guild's and at the member's cost. */
    open_name: list(textKey, textKey),
    cost1: itemList,
    cost2: itemList,
    /** Seconds that the house stays open. */
    time: number,
    num: number,
    add_reward: joined(value, drop),
    url: text,
  }),
  share: table('id', {
    id,
    share_desc: textKey,
    share_reward: itemText,
    max_reward_limit: number,
    reward_get_interval: number,
  }),

  // The client never loads the rest.
  order_refresh: table('id', {
    id,
    level_range: list(),
    flower_types_weights: list(),
    flower_species_count: list(),
    flower_num: list(),
    flower_id: number,
    flower_time: list(),
  }),
  book_level: table('level', { level: id, buff_id: list(), big_level: number, exp: number, icon: value }),
  book_item: table('id', { id, item_id: number, item_sets: value, item_type: number }),
  book_item_level: table('id', {
    id: list(),
    propid: number,
    item_level: number,
    level_up_cost: list(),
    item_buff: list(),
    item_value: number,
  }),
  book_sets: table('id', { id, sets_id: textKey, grade: number, img_url: text, type: number }),
};
