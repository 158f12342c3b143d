/*
 * Describes the exchange shops and turns them into store rows, goods rows, refresh prices and the
 * texts those rows point to. Each entry of `SHOPS` gets its goods from `goods`, which merges an
 * id, a piece and a price with small `Terms` objects made by helpers such as `daily` and
 * `reduced`. Flowers, vases and furniture come from their catalogues instead of being listed by
 * hand, and `goodsIdOf` keeps their ids steady. `ALL_GOODS` then flattens the shops, and both the
 * tables and the texts read it, so their keys match. All of this runs at import.
 */
import { SECONDS_PER_DAY, SECONDS_PER_HOUR } from '@/base/time';
import type { TableRowInput } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ExchangeShopType, GoodsLimit, GoodsLock, GoodsTag } from '@/game/purchase/exchangeApi';
import { ViewType } from '@/ui/ViewType';
import { CLOTHES } from '../characters/wardrobe';
import { MOON_PETAL, MOON_TICKET, WISH_PETAL, WISH_TICKET } from '../draws/catalogue';
import { Gift, SKILL_NOTES } from '../employees/catalogue';
import { MATERIAL_BOXES } from '../farm/catalogue';
import { FLOWERS, VASES } from '../flowers/catalogue';
import * as item from '../items/catalogue';
import { COIN, GEM, Grade } from '../items/catalogue';
import { itemOf } from '../mapunits/catalogue';
import { GOODS as FURNISHINGS } from '../mapunits/goods';
import { collect } from '../pack';
import { ARRIVAL_TICKET } from '../shop/catalogue';
import { FIRST_EXCHANGE_PRICE, LIFETIME_CARD, MONTH_CARD, Shop } from './catalogue';

/**
 * Both sides of an exchange have this form, so the currency of a price is its first element and
 * the amount its second.
 */
type Amount = readonly [itemId: number, count: number];

/**
 * Every part is optional, and several of these objects can be merged into one entry. A part left
 * out means an empty cell or no value in the goods row.
 */
interface Terms {
  /**
   * The period comes first and the number of purchases second. Goods without it have an empty
   * `purchase_limit`.
   */
  readonly limit?: readonly [GoodsLimit, number];
  /** The price before a discount. */
  readonly was?: number;
  /**
   * A discount tag needs `was` beside it, because `tagText` divides by that figure. `reduced` sets
   * the two together.
   */
  readonly tag?: GoodsTag;
  /**
   * The rule and value go into the goods row, while the text goes to `exchangeTexts` under a key
   * made from the goods id. The value is a string when it names more than one item.
   */
  readonly lock?: { readonly rule: GoodsLock; readonly value: number | string; readonly text: string };
  /** Makes the goods one of those that the shop draws its offer from. */
  readonly weight?: number;
}

interface Goods extends Terms {
  /** Purchases are stored by it, so it stays with its goods whatever comes and goes around them. */
  readonly id: number;
  readonly piece: Amount;
  /**
   * The shop's list of currencies is worked out from these prices, so goods in a new currency
   * extend it without another edit.
   */
  readonly price: Amount;
}

interface ShopSource {
  readonly id: number;
  readonly name: string;
  readonly feature: Function_ID;
  /** The main screen by default. */
  readonly entrance?: ViewType;
  /** For a timed shop: its type, how long an offer lasts, and how many weighted goods are in it. */
  readonly timed?: { readonly type: ExchangeShopType; readonly seconds: number; readonly places?: number };
  /**
   * Row order follows this order, and `flatMap` keeps it from shop to shop.
   */
  readonly goods: readonly Goods[];
}

/**
 * Terms are merged from left to right, and a later one replaces the same field of an earlier one.
 * `flash(500), daily(1)` fill different fields and combine, but `common` carries a daily limit of
 * its own, so a limit written before it would be lost.
 */
function goods(id: number, piece: Amount, price: Amount, ...terms: Terms[]): Goods {
  // This runs while `SHOPS` is being built, so a price that isn't an array stops the import and
  // names the goods. The contents of the array are not checked.
  if (!Array.isArray(price)) throw new Error(`the goods ${id} have no price`);
  // The merge goes into a new object, which leaves shared terms such as `once` and `common`
  // unchanged.
  return Object.assign({ id, piece, price }, ...terms);
}

/** The flowers, vases and furniture that were on sale first: the first goods id, and the items from first to last. */
const FIRST_SERIES = [
  [3003005, 11041006, 11041001],
  [3003011, 11011026, 11011001],
  [3008001, 16031001, 16031014],
  [3008015, 16032001, 16032011],
  [3008026, 16033001, 16033004],
  [3008030, 16034001, 16034009],
] as const;

/** Whatever joined them later goes by its item's id. */
function goodsIdOf(itemId: number): number {
  // A series may run downwards in item ids, as the first two do, so the bounds are ordered before
  // the test. Both ends belong to the series.
  const series = FIRST_SERIES.find(([, a, b]) => itemId >= Math.min(a, b) && itemId <= Math.max(a, b));
  // The distance from the first item is added to the first goods id. Item 11041006 gives 3003005
  // and 11041001 gives 3003010, right before the next series at 3003011. Stretching a series would
  // therefore run into the ids that follow it. An item outside them all keeps its own id.
  return series ? series[0] + Math.abs(itemId - series[1]) : itemId;
}

/**
 * This and the next two differ only in the period. They fill the same field, so one entry can hold
 * just one of them.
 */
const daily = (count: number): Terms => ({ limit: [GoodsLimit.Daily, count] });
const weekly = (count: number): Terms => ({ limit: [GoodsLimit.Weekly, count] });
const monthly = (count: number): Terms => ({ limit: [GoodsLimit.Monthly, count] });
const once: Terms = { limit: [GoodsLimit.Total, 1] };
const hot: Terms = { tag: GoodsTag.Hot };
/**
 * The old price is in the currency of the present one, because the goods row pairs `was` with
 * `price[0]`.
 */
const reduced = (was: number): Terms => ({ tag: GoodsTag.Discount, was });
/**
 * Takes an old price as `reduced` does, but its tag shows a fixed word instead of a computed
 * figure.
 */
const flash = (was: number): Terms => ({ tag: GoodsTag.FlashSale, was });
/**
 * The value is written into both the rule and the text, so what the player reads agrees with what
 * the row demands.
 */
const atLevel = (value: number): Terms => ({ lock: { rule: GoodsLock.Level, value, text: `${value}级解锁` } });
const atProsperity = (value: number): Terms => ({
  lock: { rule: GoodsLock.Prosperity, value, text: `繁荣度${value}解锁` },
});
/**
 * The value joins both card ids, as in `13600802#13600803`. The lock sits on single goods, not on
 * the shop: the first goods of the card holders' shop go without it.
 */
const withCard: Terms = {
  lock: { rule: GoodsLock.EitherItem, value: `${MONTH_CARD}#${LIFETIME_CARD}`, text: '权益卡专享' },
};
/**
 * Brings a daily limit along with the weight. In the market twelve goods use this and four use
 * `rare`, which gives weights of 120 and 16 in all for its 8 places. The market's water has no
 * weight and so stays outside that draw.
 */
const common: Terms = { weight: 10, ...daily(3) };
const rare: Terms = { weight: 4, ...daily(1) };

/**
 * Relies on grades being numbers that rise with quality. Up to `Grade.B` the price grows evenly in
 * coins, so a grade of 2 on that side costs 3000. Above it the price is in gems and grows with the
 * square, so a grade of 4 there costs 320.
 */
const priceOfGrade = (grade: number): Amount => (grade <= Grade.B ? [COIN, 1500 * grade] : [GEM, 20 * grade * grade]);
/**
 * Lasts 604800 seconds. It names no places, so the store row gets 0 for them.
 */
const WEEKLY = { type: ExchangeShopType.Timed, seconds: 7 * SECONDS_PER_DAY };
/**
 * The position gives the purchase count: the first refresh costs 5 gems and the fourth 40. There
 * is no row for a fifth.
 */
const REFRESH_PRICES = [5, 10, 20, 40];

// biome-ignore format: one goods entry to a line
const SHOPS: readonly ShopSource[] = [
  {
    id: Shop.Market,
    name: '限时集市',
    feature: Function_ID.ExchangeShop_3001,
    timed: { type: ExchangeShopType.Refreshable, seconds: 6 * SECONDS_PER_HOUR, places: 8 },
    goods: [
      goods(3001001, [item.WATER, 20], [COIN, 100], flash(500), daily(1)),
      goods(3001002, [item.RICH_SOIL, 5], [COIN, 120], reduced(150), common),
      goods(3001003, [item.MORNING_DEW, 5], [COIN, 120], reduced(150), common),
      goods(3001004, [item.SUNLIGHT, 3], [COIN, 270], reduced(360), common),
      goods(3001005, [item.HONEY, 3], [COIN, 270], reduced(360), common),
      goods(3001006, [item.PLANT_SPEED_UP, 3], [COIN, 600], hot, common),
      goods(3001007, [item.TABLE_SPEED_UP, 3], [COIN, 600], common),
      goods(3001008, [item.LUCKY_CLOVER, 2], [COIN, 300], common),
      goods(3001009, [item.CRYSTAL_SHARD, 2], [COIN, 800], common),
      goods(3001010, [Gift.Cookies, 3], [COIN, 400], common),
      goods(3001011, [Gift.Scarf, 1], [COIN, 700], common),
      goods(3001012, [ARRIVAL_TICKET, 2], [GEM, 6], reduced(10), common),
      goods(3001013, [SKILL_NOTES, 5], [GEM, 15], common),
      goods(3001014, [item.LUCKY_BAG, 1], [GEM, 8], hot, rare),
      goods(3001015, [item.FLOWER_CHOICE_PACK, 1], [GEM, 10], flash(25), rare),
      goods(3001016, [item.BREAK_CRYSTAL, 1], [GEM, 20], reduced(40), rare),
      goods(3001017, [Gift.Cake, 1], [GEM, 18], flash(30), rare),
    ],
  },
  {
    id: Shop.Materials,
    name: '材料商店',
    feature: Function_ID.ExchangeShop_3002,
    goods: [
      // The tutorial buys the first.
      goods(3002001, [item.RICH_SOIL, 2], [COIN, FIRST_EXCHANGE_PRICE], hot, daily(10)),
      goods(3002002, [item.MORNING_DEW, 2], [COIN, 60], daily(10)),
      goods(3002003, [item.SUNLIGHT, 1], [COIN, 120], daily(20)),
      goods(3002004, [item.HONEY, 1], [COIN, 120], daily(20)),
      goods(3002005, [item.MOONLIGHT, 1], [COIN, 450], daily(10), atLevel(15)),
      goods(3002006, [item.RAINBOW_DUST, 1], [COIN, 450], daily(10), atLevel(15)),
      goods(3002007, [item.PLANT_SPEED_UP, 1], [GEM, 3]),
      goods(3002008, [item.TABLE_SPEED_UP, 1], [GEM, 3]),
      goods(3002009, [item.BLOOM_ESSENCE, 5], [COIN, 300], reduced(400), weekly(20)),
      goods(3002010, [item.FRAGRANCE_OIL, 3], [COIN, 300], weekly(20)),
      goods(3002011, [item.BREAK_CRYSTAL, 1], [GEM, 40], weekly(3)),
      goods(3002012, [item.RANDOM_PILL, 1], [GEM, 30], monthly(10)),
      goods(3002013, [item.CHOSEN_PILL, 1], [GEM, 50], monthly(5), atProsperity(1000)),
    ],
  },
  {
    id: Shop.Collection,
    name: '花卡装扮',
    feature: Function_ID.ExchangeShop_3003,
    goods: [
      goods(3003001, [CLOTHES.bunnyEars.id, 1], [GEM, 180], once),
      goods(3003002, [CLOTHES.buns.id, 1], [GEM, 180], once),
      goods(3003003, [CLOTHES.jacket.id, 1], [GEM, 180], once),
      goods(3003004, [CLOTHES.roseDress.id, 1], [GEM, 180], once),
      // The best come first: the main tasks hand out the humbler ones.
      ...[...VASES].reverse().map(({ id, grade }) => goods(goodsIdOf(id), [id, 1], priceOfGrade(grade), once, atProsperity(50 * grade * grade))),
      ...[...FLOWERS].reverse().map(({ cardId, grade, unlockLevel }) => goods(goodsIdOf(cardId), [cardId, 1], priceOfGrade(grade), once, atLevel(unlockLevel))),
      goods(3003037, [CLOTHES.curls.id, 1], [GEM, 120], once),
      goods(3003038, [CLOTHES.blazer.id, 1], [GEM, 120], once),
      goods(3003039, [CLOTHES.slacks.id, 1], [GEM, 120], once),
      goods(3003040, [CLOTHES.silverBun.id, 1], [GEM, 120], once),
      goods(3003041, [CLOTHES.silverHair.id, 1], [GEM, 120], once),
      goods(3003042, [CLOTHES.moustache.id, 1], [GEM, 120], once),
    ],
  },
  {
    id: Shop.CardHolders,
    name: '权益商店',
    feature: Function_ID.BonusCard_Montch_1030,
    entrance: ViewType.ActivityShopView,
    timed: WEEKLY,
    goods: [
      goods(3004001, [item.LUCKY_BAG, 1], [COIN, 500], weekly(1)),
      goods(3004002, [item.PLANT_SPEED_UP, 10], [GEM, 15], reduced(30), weekly(3), withCard),
      goods(3004003, [item.TABLE_SPEED_UP, 10], [GEM, 15], reduced(30), weekly(3), withCard),
      goods(3004004, [item.WATER, 100], [GEM, 10], hot, weekly(5), withCard),
      goods(3004005, [item.BREAK_CRYSTAL, 1], [GEM, 24], reduced(40), weekly(2), withCard),
      goods(3004006, [MATERIAL_BOXES[1], 3], [COIN, 600], weekly(3), withCard),
    ],
  },
  {
    id: Shop.GuildMembers,
    name: '商会商店',
    feature: Function_ID.GuildShop_1022,
    entrance: ViewType.GuildView,
    timed: WEEKLY,
    goods: [
      goods(3006001, [item.WATER, 30], [COIN, 300], hot, daily(2)),
      goods(3006002, [MATERIAL_BOXES[0], 3], [COIN, 150], weekly(10)),
      goods(3006003, [MATERIAL_BOXES[1], 3], [COIN, 500], weekly(10)),
      goods(3006004, [item.PLANT_SPEED_UP, 5], [GEM, 9], reduced(15), weekly(5)),
      goods(3006005, [item.TABLE_SPEED_UP, 5], [GEM, 9], reduced(15), weekly(5)),
      goods(3006006, [Gift.Bear, 1], [COIN, 1200], weekly(3)),
      goods(3006007, [SKILL_NOTES, 5], [COIN, 1500], weekly(3)),
      goods(3006008, [item.BREAK_CRYSTAL, 1], [COIN, 4000], monthly(3), atLevel(12)),
    ],
  },
  {
    id: Shop.GuildHome,
    name: '商会家具',
    // The goods of this feature's shop go to the guild.
    feature: Function_ID.Guild_1019,
    entrance: ViewType.GuildView,
    goods: FURNISHINGS.filter(({ recyclable }) => recyclable).map(({ id, grade }) => goods(goodsIdOf(itemOf(id)), [itemOf(id), 1], [COIN, 200 * grade * grade])),
  },
  {
    id: Shop.LimitedPool,
    name: '月光花瓣',
    feature: Function_ID.FlowerWish_1041,
    entrance: ViewType.FlowerWishView,
    timed: WEEKLY,
    goods: [
      goods(3010001, [CLOTHES.starDress.id, 1], [MOON_PETAL, 60], hot, once),
      goods(3010002, [item.CHOSEN_PILL, 1], [MOON_PETAL, 10], weekly(2)),
      goods(3010003, [MATERIAL_BOXES[2], 1], [MOON_PETAL, 5], weekly(5)),
      goods(3010004, [MOON_TICKET, 1], [GEM, 40], weekly(10)),
    ],
  },
  {
    id: Shop.StandingPool,
    name: '祈愿花瓣',
    feature: Function_ID.FlowerWish_1041,
    entrance: ViewType.FlowerWishView,
    goods: [
      goods(3011001, [item.RANDOM_PILL, 1], [WISH_PETAL, 10], weekly(3)),
      goods(3011002, [item.BLOOM_ESSENCE, 10], [WISH_PETAL, 5]),
      goods(3011003, [MATERIAL_BOXES[1], 1], [WISH_PETAL, 4]),
      goods(3011004, [WISH_TICKET, 1], [GEM, 30], weekly(10)),
    ],
  },
];

/**
 * The old price defaults to 0 only so that goods without one can be destructured; just the
 * discount case reads it.
 */
function tagText({ tag, was = 0, price: [, amount] }: Goods): string {
  // The figure is the share still to pay, in tenths. A price of 120 against 150 gives 80 per cent
  // and reads 8折, and 270 against 360 reads 7.5折. Rounding to whole per cents first leaves one
  // decimal at the most.
  if (tag === GoodsTag.Discount) return `${Math.round((100 * amount) / was) / 10}折`;
  if (tag === GoodsTag.FlashSale) return '秒杀';
  return tag === GoodsTag.Hot ? '热卖' : '';
}

/**
 * Each entry is copied with its shop's id, which the goods row needs as `store_id` once the
 * nesting is gone.
 */
const ALL_GOODS = SHOPS.flatMap((shop) => shop.goods.map((each) => ({ ...each, shopId: shop.id })));

/**
 * The currencies of a shop are reduced to distinct ids, sorted upwards and wrapped singly, so the
 * market has two however many goods it sells. Tag and lock cells hold text keys, and those keys
 * are written only where there is a tag or a lock. An untimed shop gets the regular type alone and
 * no refresh time.
 */
export const exchangeTables = {
  exchange_store: SHOPS.map(
    ({ id, feature, entrance = 0, timed, goods: offer }): TableRowInput<'exchange_store'> => ({
      id,
      name: `exchange_store_${id}`,
      function_id: feature,
      type: [timed ? [timed.type, timed.places ?? 0] : [ExchangeShopType.Regular]],
      entrance: String(entrance),
      currency_id: [...new Set(offer.map(({ price: [currency] }) => currency))]
        .sort((a, b) => a - b)
        .map((currency) => [currency]),
      refresh: timed?.seconds,
    }),
  ),
  exchange_item: ALL_GOODS.map(
    ({ id, shopId, piece, price, limit, was, tag, lock, weight }): TableRowInput<'exchange_item'> => ({
      id,
      store_id: shopId,
      item_id: [piece],
      current_price: [price],
      base_price: was ? [[price[0], was]] : [],
      purchase_limit: limit ? [limit] : [],
      tags: tag,
      tag_text: tag && `exchange_tag_${id}`,
      unlock_item_rule: lock?.rule,
      unlock_item_value: lock?.value,
      unlock_item_condition: lock && `exchange_lock_${id}`,
      spawn_weight: weight,
    }),
  ),
  purchase_frequency: REFRESH_PRICES.map((price, index) => ({
    function_id: Shop.Market,
    purchase_count: index + 1,
    cost: [[GEM, price]],
  })),
};

/**
 * Tests for a tag and a lock just as the goods rows do, so a key named there has its text here.
 * Where the test fails, the spread adds nothing.
 */
export const exchangeTexts = {
  ...collect(SHOPS, ({ id, name }) => ({ [`exchange_store_${id}`]: name })),
  ...collect(ALL_GOODS, (each) => ({
    ...(each.tag && { [`exchange_tag_${each.id}`]: tagText(each) }),
    ...(each.lock && { [`exchange_lock_${each.id}`]: each.lock.text }),
  })),
};
