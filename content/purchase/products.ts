/*
 * Lists the products of the pay shops and derives from them the `pay` rows, their names and the
 * diamond pictures, along with the first-charge days and the chains of offered gifts. `shop` binds
 * a feature and returns a maker of products, and `PRODUCTS` collects what the makers return. Rows
 * and names meet through `pay_name_<id>`. `GIFT_GROUPS` refers to products by id and becomes two
 * tables, which are tied only by a group's position counted from 1.
 */
import { SECONDS_PER_DAY, SECONDS_PER_HOUR } from '@/base/time';
import type { TableRowInput } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { LimitPeriod } from '@/game/purchase/LimitPeriod';
import { GiftTrigger } from '@/game/purchase/triggerGiftApi';
import { MOON_TICKET, WISH_TICKET } from '../draws/catalogue';
import { Gift, SKILL_NOTES } from '../employees/catalogue';
import { MATERIAL_BOXES } from '../farm/catalogue';
import * as item from '../items/catalogue';
import { COIN, GEM, PLANT_SPEED_UP, TABLE_SPEED_UP, WATER } from '../items/catalogue';
import type { Reward } from '../mainui/goals';
import { stepThatOpens } from '../mainui/mainChain';
import { collect } from '../pack';
import { diamondHeap } from './art';
import { GIFT_LEVEL, LIFETIME_CARD, MONTH_CARD, Product, VIP_EXP } from './catalogue';

/**
 * These fields are spread into the product, so one that is left out reaches the row as undefined.
 */
interface Terms {
  readonly limit?: readonly [LimitPeriod, number];
  /** The price before a discount. */
  readonly was?: number;
  /**
   * Spread last into the `pay` row, so it overrides computed columns. The two cards use this to
   * turn the usual `pay_gift` of 1 into 0.
   */
  readonly cells?: Partial<TableRowInput<'pay'>>;
}

/**
 * A pack of 6 yuan brings 60 points. At 0 yuan the product is 0, which counts as false, so the
 * `||` in the `pay` row falls back to the free pack's 20. The VIP notes quote this rate in words.
 */
const VIP_EXP_PER_YUAN = 10;
/** So that the VIP levels can be reached without buying. */
const VIP_EXP_OF_FREE_PACK = 20;
const { Day, Week, Month, Lifetime } = LimitPeriod;
/**
 * Spread where a product needs more terms, as in `{ ...ONCE, was: 30 }`, so the shared object
 * itself stays unchanged.
 */
const ONCE: Terms = { limit: [Lifetime, 1] };

/**
 * Takes the feature first and the product's details second, so a shop with many products names its
 * feature once. The feature ends up as `pay_shop`, and the terms come last in the object.
 */
const shop =
  (feature: number) =>
  (id: number, name: string, yuan: number, reward: Reward[], terms: Terms = {}) => ({
    feature,
    id,
    name,
    yuan,
    reward,
    ...terms,
  });
const diamonds = shop(Function_ID.Recharge_1043);
const pack = shop(Function_ID.DirectPurchaseGift_1046);
const wishPack = shop(Function_ID.DrawCardGift_1054);
/** No shop lists these: each is sold while it is offered. */
const offer = shop(0);

/**
 * The position counts as much as the price. It is added to the first product id, giving 104301 to
 * 104306, and it picks the picture. Each yuan buys 10 gems, so 6 gives 60 and 328 gives 3280. A
 * price put in the middle would move the later ids, while one at the end leaves them alone.
 */
const DIAMOND_PRICES = [6, 18, 30, 68, 128, 328];
/**
 * Counts from 1 and leaves out the root folder and the ending. The `icon` cell stores this short
 * form, and the pack's picture column and `productPictures` both add `uiview_res/` and `.png`, so
 * they must agree.
 */
const heapPath = (index: number) => `activity/activityshopview/diamonds_${index + 1}`;

// biome-ignore format: one product to a line
const PRODUCTS = [
  ...DIAMOND_PRICES.map((yuan, index) =>
    diamonds(Product.FirstDiamonds + index, `${10 * yuan}钻石`, yuan, [[GEM, 10 * yuan]], { cells: { double: 1, icon: heapPath(index) } }),
  ),
  pack(Product.DailyFree, '每日免费礼包', 0, [[GEM, 5], [COIN, 200], [WATER, 10]], { limit: [Day, 1] }),
  pack(Product.DailyDeal, '每日特惠礼包', 1, [[GEM, 20], [PLANT_SPEED_UP, 3]], { limit: [Day, 1], was: 6 }),
  pack(Product.WeeklyGarden, '每周园丁礼包', 12, [[GEM, 120], [WATER, 200], [PLANT_SPEED_UP, 10]], { limit: [Week, 2] }),
  pack(Product.MonthlyMaster, '花艺大师礼包', 68, [[GEM, 680], [item.BREAK_CRYSTAL, 5], [item.BLOOM_ESSENCE, 50], [item.FRAGRANCE_OIL, 30], [item.CHOSEN_PILL, 3]], { limit: [Month, 3] }),
  pack(Product.Founder, '开店纪念礼包', 18, [[GEM, 180], [item.GRAND_HAMPER, 1], [Gift.Cake, 3]], { ...ONCE, was: 30 }),
  pack(Product.Coins, '金币钱袋', 6, [[COIN, 10_000]]),
  wishPack(Product.DailyWish, '每日祈愿礼包', 6, [[WISH_TICKET, 3], [GEM, 30]], { limit: [Day, 1] }),
  wishPack(Product.WeeklyWish, '每周祈愿礼包', 30, [[WISH_TICKET, 10], [MOON_TICKET, 3], [GEM, 150]], { limit: [Week, 2] }),
  wishPack(Product.MonthlyWish, '月下祈愿礼包', 68, [[MOON_TICKET, 20], [GEM, 340]], { limit: [Month, 1], was: 98 }),
  shop(Function_ID.FirstChargeGift_1042)(Product.FirstCharge, '首充礼包', 6, [[GEM, 60]], ONCE),
  // A card's product lists the card first, and then what comes with it.
  shop(Function_ID.BonusCard_Montch_1030)(Product.MonthCard, '月卡', 30, [[MONTH_CARD, 1], [GEM, 300]], { cells: { pay_gift: 0 } }),
  shop(Function_ID.BonusCard_Year_1031)(Product.LifetimeCard, '终身卡', 128, [[LIFETIME_CARD, 1], [GEM, 1280]], { ...ONCE, cells: { pay_gift: 0 } }),
  offer(Product.LevelGift, '升级贺礼', 6, [[GEM, 120], [MATERIAL_BOXES[1], 5], [PLANT_SPEED_UP, 10]]),
  offer(Product.MasterGift, '名店贺礼', 30, [[GEM, 480], [MATERIAL_BOXES[2], 10], [item.BREAK_CRYSTAL, 3], [SKILL_NOTES, 20]]),
  offer(Product.TaskGift, '远行礼包', 1, [[GEM, 30], [WATER, 50], [TABLE_SPEED_UP, 3]]),
  offer(Product.TaskGiftSequel, '远行豪礼', 12, [[GEM, 200], [COIN, 5000], [item.LUCKY_BAG, 5], [item.RANDOM_PILL, 2]]),
  offer(Product.LoginGift, '早安礼包', 3, [[GEM, 50], [WATER, 60], [Gift.Tea, 2]]),
];

// biome-ignore format: one day to a line
const FIRST_CHARGE_DAYS: readonly Reward[][] = [
  [[GEM, 60], [item.FLOWER_CHOICE_PACK, 3], [PLANT_SPEED_UP, 10], [COIN, 3000]],
  [[GEM, 60], [MATERIAL_BOXES[1], 5], [TABLE_SPEED_UP, 10]],
  [[GEM, 100], [item.GRAND_HAMPER, 1], [item.CHOSEN_PILL, 1]],
];

/** The step after the one that opens the tour brings nothing else, so its gift has the player's eye. */
const GIFT_STEP = (stepThatOpens(Function_ID.PVE_1039)?.id ?? 0) + 1;
/**
 * Used with `everyDays: 3`, which turns into a trigger interval of 259200 seconds. Groups without
 * `everyDays` get an empty interval.
 */
const FROM_SECOND_DAY = 2;

/** Buying a gift brings the next of its chain. The figure is the contents' worth, in per cent of the price. */
// biome-ignore format: one group to a line
const GIFT_GROUPS: readonly { type: GiftTrigger; value: number; hours: number; everyDays?: number; chain: [payId: number, figure: number][] }[] = [
  { type: GiftTrigger.PlayerLevel, value: GIFT_LEVEL, hours: 2, chain: [[Product.LevelGift, 500]] },
  { type: GiftTrigger.MainTask, value: GIFT_STEP, hours: 36, chain: [[Product.TaskGift, 800], [Product.TaskGiftSequel, 400]] },
  { type: GiftTrigger.Login, value: FROM_SECOND_DAY, hours: 1, everyDays: 3, chain: [[Product.LoginGift, 300]] },
  { type: GiftTrigger.PlayerLevel, value: 20, hours: 6, chain: [[Product.MasterGift, 350]] },
];

/**
 * The discount ratio is the share still to pay: 18 yuan against 30 gives 60, and 1 against 6
 * rounds to 17. Without an old price the ratio is undefined and the original price equals the
 * present one. In the gift tables both mappings number groups by position, so they must walk the
 * same list. In the second group `TaskGift` is marked first and points to `TaskGiftSequel`, which
 * ends the chain with no next id.
 */
export const productTables = {
  pay: PRODUCTS.map(
    ({ id, feature, yuan, reward, limit, was, cells }): TableRowInput<'pay'> => ({
      id,
      pay_shop: feature,
      name: `pay_name_${id}`,
      pay_money: yuan,
      original_price: was ?? yuan,
      discount_ratio: was && Math.round((100 * yuan) / was),
      limitation_type: limit?.[0],
      limitation_number: limit?.[1],
      vip_exp: [[VIP_EXP, VIP_EXP_PER_YUAN * yuan || VIP_EXP_OF_FREE_PACK]],
      reward,
      pay_gift: 1,
      ...cells,
    }),
  ),
  pay_multiple_collection: FIRST_CHARGE_DAYS.map((reward, index) => ({
    id: index + 1,
    count: index + 1,
    pay_id: Product.FirstCharge,
    reward,
  })),
  bundle_group: GIFT_GROUPS.map(
    ({ type, value, hours, everyDays }, index): TableRowInput<'bundle_group'> => ({
      bundle_group_id: index + 1,
      bundle_trigger_type: type,
      trigger_value: value,
      bundle_unlock_condition: GiftTrigger.FeatureOpened,
      unlock_value: Function_ID.Recharge_1043,
      trigger_interval: everyDays ? [[everyDays * SECONDS_PER_DAY, 1]] : [],
      bundle_duration: hours * SECONDS_PER_HOUR,
    }),
  ),
  bundle_component: GIFT_GROUPS.flatMap(({ chain }, index) =>
    chain.map(
      ([payId, figure], place): TableRowInput<'bundle_component'> => ({
        bundle_group: index + 1,
        bundle_id: payId,
        is_first_bundle: Number(place === 0),
        next_bundle_id: chain[place + 1]?.[0],
        bundle_discount: figure,
      }),
    ),
  ),
};

/**
 * The product names follow `PRODUCTS`, while the other keys are fixed and don't depend on what is
 * sold.
 */
export const productTexts = {
  ...collect(PRODUCTS, ({ id, name }) => ({ [`pay_name_${id}`]: name })),
  daily_purchase_limit: '今日已购',
  weekly_purchase_limit: '本周已购',
  monthly_purchase_limit: '本月已购',
  lifetime_purchase_limit: '累计已购',
  first_gift_tip1: '还没到这一天，明天再来看看吧',
  first_gift_tip2: '这一天的奖励已经领取过了',
};

/**
 * The number in the file name and the one given to `diamondHeap` are the same, so the cheapest
 * pack has `diamonds_1.png` and the first heap.
 */
export const productPictures = Object.fromEntries(
  DIAMOND_PRICES.map((_, index) => [`uiview_res/${heapPath(index)}.png`, diamondHeap(index + 1)]),
);
