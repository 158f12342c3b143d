import { DROP_INTERVAL, drop, grade, item, itemList, jump, nonEmptyItemList, optionalItem } from './commonColumns';
import {
  atLeast,
  composite,
  entriesOf,
  id,
  list,
  number,
  numericRef,
  optionalRef,
  ref,
  required,
  table,
  text,
  textKey,
  value,
  withDefault,
} from './schema';

const RISING_TARGETS = { rising: 'target_value', within: 'function_id' } as const;

/** Items, drops, milestone rewards, map units and exchange shops. */
export const itemTables = {
  items: table('id', {
    id,
    /** Where to get it. A flower has one entry of three jumps: without its card, with it, and once cultivated. */
    jump_id: entriesOf(jump),
    name: required(textKey),
    description: textKey,
    /** A number in the item icon set; for profile decorations a picture path. */
    icon_url: value,
    icon_corner_url: text,
    item_grade_id: grade,
    sortby: number,
    item_type: required(number),
    item_subtype: required(number),
    /** Bag tab: -1 shown nowhere, 0 not in the bag, 1 items, 2 flowers, 3 arrangements. */
    package_type: number,
    /** 1 badged while new, 2 badged while owned. */
    redpoint_type: number,
    can_use: number,
    /** 1 jump, 2 random drop, 3 chosen drop, 4 whole drop, 5 pill for a chosen flower, 6 pill for a random one. */
    use_type: number,
    use_params: drop,
    expiration_type: value,
    /** Most items used in one go. */
    use_upper: number,
    /** Trade market: 0 not listable, 1 as an item, 2 as a flower. */
    list_type: number,
    up_price: itemList,
    down_price: itemList,
    /** Most units in one listing. */
    price_number: number,
    repeat: list(),
  }),
  /** Keyed by item type and sub type, as in "12#2". */
  item_type_config: table('type_id', { type_id: required(text), descriptionKey: textKey }),
  item_grade_config: table('id', {
    id,
    icon_bg_url: text,
    item_grade_name: text,
    flower_grade_url: text,
    flower_bg_url: text,
    flower_bg_url2: text,
    flower_grade_name: text,
    employee_grade_url: text,
    employee_bg_url: text,
    employee_bg_url2: text,
    employee_grade_name: text,
    skill_grade_url: text,
    skill_bg_url: text,
    skill_bg_url2: text,
    skill_grade_name: textKey,
  }),
  item_drop_config: table('dropid', {
    dropid: composite('ID', 'interval'),
    ID: id,
    /** 1 items, 2 properties. */
    type: withDefault(number, 1),
    interval: withDefault(number, DROP_INTERVAL),
    drop_type: number,
    /** Item (or property), count and weight; a negative weight is certain. */
    drop_content: list(number, number, number),
  }),
  fusion_config: table('id', {
    id,
    output: nonEmptyItemList,
    /** 1 listed in the fusion tab. */
    show_type: number,
    consume: nonEmptyItemList,
    /** Condition (1 player level, 2 flower cultivated, 3 item owned) and value. */
    use_condition: atLeast(1, list(number, number)),
    hiddleCondition: list(number, number),
  }),
  progress_reward: table(
    'id',
    {
      id,
      function_id: id,
      target_value: id,
      target_reward: itemList,
      target_prop: optionalItem,
      is_repeatable: number,
    },
    RISING_TARGETS,
  ),
  public_progress_reward: table(
    'id',
    { id, function_id: id, target_value: id, target_reward: itemList },
    RISING_TARGETS,
  ),
  /** Kinds of map unit. */
  house_item: table('id', {
    id,
    type: number,
    sub_type: number,
    putting_id: ref('map_putting_config'),
    /** The decoration item that places the unit. */
    item: numericRef('items'),
    /** Data file and picture under the CDN's map folder, without the extension. */
    url: required(text),
    is_display: number,
    /** -1 listed in the decorating bag. */
    isbag_show: number,
    action_id: optionalRef('action'),
    houseState_pos: list(number, number),
  }),
  map_putting_config: table('id', { id, type: number, sub_type: number, over_lap_value: number, mapId: number }),
  exchange_store: table('id', {
    id,
    name: textKey,
    function_id: number,
    /** 1 regular, 3 with a paid refresh; all but 1 show a countdown. */
    type: atLeast(1, list(number)),
    des: text,
    /** View type of the screen that lists the shop; "0" is the main menu. */
    entrance: withDefault(text, '0'),
    icon: value,
    sort: number,
    currency_id: list(item),
    refresh: value,
  }),
  exchange_item: table('id', {
    id,
    item_id: nonEmptyItemList,
    store_id: ref('exchange_store'),
    /** Period (1 total, 2 day, 3 week, 4 month) and count. */
    purchase_limit: list(number, number),
    base_price: itemList,
    current_price: nonEmptyItemList,
    /** 1 discount, 2 hot, 3 flash sale. */
    tags: number,
    tag_text: textKey,
    unlock_item_condition: textKey,
    /** 0 open, 1 player level, 2 prosperity, 3 either of two items. */
    unlock_item_rule: number,
    unlock_item_value: value,
    spawn_weight: number,
    sort: number,
  }),
  word_tag: table('id', { id, tag_desc: textKey, tag_color: text }),
};
