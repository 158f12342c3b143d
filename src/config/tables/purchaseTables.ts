import { drop, ID_COUNTS_FROM_ONE, item, itemList, nonEmptyItemList } from './commonColumns';
import { arrayOf, atLeast, composite, id, list, number, ref, required, table, text, textKey, value } from './schema';

/** Purchases, VIP levels, adverts and activities. */
export const purchaseTables = {
  pay: table('id', {
    id,
    /** Feature id of the shop that lists the row. */
    pay_shop: number,
    name: textKey,
    icon: text,
    /** 0 none, 1 daily, 2 weekly, 3 monthly, 4 lifetime. */
    limitation_type: number,
    limitation_number: number,
    vip_exp: itemList,
    original_price: number,
    /** Yuan; 0 is a free gift. */
    pay_money: number,
    discount_ratio: number,
    double: number,
    sort: number,
    reward: itemList,
    show_condition: list(),
    pay_type: list(),
    pay_gift: number,
  }),
  /** The days over which a first-charge tier pays out. */
  pay_multiple_collection: table(
    'id',
    { id, group: number, count: id, reward: itemList, pay_id: ref('pay'), condition: list() },
    { rising: 'count', within: 'pay_id', counting: true },
  ),
  privilege_card: table('id', {
    id,
    unlockid: number,
    bonuses: list(),
    buff: value,
    /** Paid daily. */
    reward: itemList,
    img: text,
    prop_id: item,
    name: text,
    /** Its text holds one benefit per "#". */
    des: textKey,
  }),
  bundle_component: table('bundle_component_id', {
    bundle_component_id: composite('bundle_group', 'bundle_id'),
    bundle_group: ref('bundle_group'),
    bundle_id: ref('pay'),
    is_first_bundle: number,
    next_bundle_id: number,
    bundle_discount: value,
  }),
  bundle_group: table('bundle_group_id', {
    bundle_group_id: id,
    /** 1 feature opened, 2 item gained, 3 player level, 4 shop level, 5 short of resources, 6 login, 7 main task. */
    bundle_trigger_type: number,
    trigger_value: number,
    bundle_unlock_condition: number,
    unlock_value: number,
    trigger_interval: list(),
    bundle_duration: number,
    expiration_type: number,
    expiration_value: value,
  }),
  vip_level: table(
    'id',
    {
      id,
      /** Total at which the level is reached. */
      exp: number,
      level_reward: itemList,
      level_bonuses: list(ref('level_bonuses'), number),
      show: list(ref('customer_profile')),
    },
    ID_COUNTS_FROM_ONE,
  ),
  /** Price ladders: a row applies from its `purchase_count` on. */
  purchase_frequency: table('id', {
    id: composite('function_id', 'purchase_count'),
    function_id: id,
    purchase_count: id,
    cost: itemList,
    reward: itemList,
  }),
  advertising: table('id', {
    id,
    function_id: number,
    name: textKey,
    limitation_type: number,
    limitation_number: number,
    sort: number,
    /** 0 a watched advert, 1 a free gift. */
    gift_type: number,
    reward: itemList,
    icon: value,
  }),
  activity: table('id', {
    id,
    /** Feature id; it chooses the view that opens. */
    unlockId: number,
    /** For a draw activity, its pool. */
    feature_config: number,
    openType: number,
    advanceTime: list(),
    duringTime: list(),
    settleTime: list(),
    rankId: list(),
    currencyItems: list(),
    shopId: list(),
    /** Entrances: 1 activity view, 2 activity bar, 3 recharge shop, 4 charge bar, 5 banner, 6 draw view. */
    showtype: arrayOf(number),
  }),
  draw: table('id', {
    id,
    show_reward: value,
    show_bg: value,
    mid_spine_url: text,
    sort: number,
    pool_guaranteed_reward_item: itemList,
    /** 0 hides the guarantee. */
    pool_guarantee_draw_count: number,
    pool_draw_score: list(),
    pool_draw_consumable_item: nonEmptyItemList,
    /** Draws made by the single and by the multi-draw button. */
    pool_draw_count: required(arrayOf(number)),
    pool_drop_group_id: drop,
    trigger_reset: value,
  }),
  solo_score_event: table('id', { id, event_points: number, probability: number, cn_key: textKey }),
  /** The sign-in calendar. Its key is a list, so it can only be read in order. */
  stick: table('id', { id: atLeast(1, list()), count: id, reward: nonEmptyItemList, functionId: number }),

  // The client never loads the rest.
  pay_money: table('id', { id, stringID: value, amount: number }),
  special_event: table('id', {
    id,
    event_type: number,
    value,
    preconditions: list(),
    trigger_condition: list(),
    termination_condition: list(),
    event_trigger_type: list(),
    item_delete: value,
    event_group: number,
    event_priority: number,
  }),
  small_game: table('id', { id, type: number, value }),
  scratch_ticket: table('id', {
    id,
    value: list(),
    winning_reward: list(),
    winning_squares: number,
    unwinning_designs: list(),
    unwon_amount: list(),
    subsequent_trigger: value,
  }),
  pass_card: table('id', {
    id,
    type: list(),
    value,
    task_group: list(),
    des: textKey,
    item_id: list(),
    discount_coupon_id: list(),
    prop_id: number,
  }),
  pass_card_level: table('id', {
    id: list(),
    pass_id: number,
    claim_conditions: number,
    claim_value: number,
    free_reward: list(),
    pay1_reward: list(),
    pay2_reward: list(),
    reward_show: list(),
  }),
  pass_card_task: table('id', {
    id: list(),
    group_id: number,
    task_group: number,
    task_type: number,
    sort: list(),
    weight: list(),
  }),
};
