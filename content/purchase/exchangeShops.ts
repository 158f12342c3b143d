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

type Amount = readonly [itemId: number, count: number];

interface Terms {
  readonly limit?: readonly [GoodsLimit, number];
  /** The price before a discount. */
  readonly was?: number;
  readonly tag?: GoodsTag;
  readonly lock?: { readonly rule: GoodsLock; readonly value: number | string; readonly text: string };
  /** Makes the goods one of those that the shop draws its offer from. */
  readonly weight?: number;
}

interface Goods extends Terms {
  readonly piece: Amount;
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
  readonly goods: readonly Goods[];
}

const goods = (piece: Amount, price: Amount, ...terms: Terms[]): Goods => Object.assign({ piece, price }, ...terms);

const daily = (count: number): Terms => ({ limit: [GoodsLimit.Daily, count] });
const weekly = (count: number): Terms => ({ limit: [GoodsLimit.Weekly, count] });
const monthly = (count: number): Terms => ({ limit: [GoodsLimit.Monthly, count] });
const once: Terms = { limit: [GoodsLimit.Total, 1] };
const hot: Terms = { tag: GoodsTag.Hot };
const reduced = (was: number): Terms => ({ tag: GoodsTag.Discount, was });
const flash = (was: number): Terms => ({ tag: GoodsTag.FlashSale, was });
const atLevel = (value: number): Terms => ({ lock: { rule: GoodsLock.Level, value, text: `${value}级解锁` } });
const atProsperity = (value: number): Terms => ({
  lock: { rule: GoodsLock.Prosperity, value, text: `繁荣度${value}解锁` },
});
const withCard: Terms = {
  lock: { rule: GoodsLock.EitherItem, value: `${MONTH_CARD}#${LIFETIME_CARD}`, text: '权益卡专享' },
};
const common: Terms = { weight: 10, ...daily(3) };
const rare: Terms = { weight: 4, ...daily(1) };

const priceOfGrade = (grade: number): Amount => (grade <= Grade.B ? [COIN, 1500 * grade] : [GEM, 20 * grade * grade]);
const WEEKLY = { type: ExchangeShopType.Timed, seconds: 7 * SECONDS_PER_DAY };
const REFRESH_PRICES = [5, 10, 20, 40];

// biome-ignore format: one goods entry to a line
const SHOPS: readonly ShopSource[] = [
  {
    id: Shop.Market,
    name: '限时集市',
    feature: Function_ID.ExchangeShop_3001,
    timed: { type: ExchangeShopType.Refreshable, seconds: 6 * SECONDS_PER_HOUR, places: 8 },
    goods: [
      goods([item.WATER, 20], [COIN, 100], flash(500), daily(1)),
      goods([item.RICH_SOIL, 5], [COIN, 120], reduced(150), common),
      goods([item.MORNING_DEW, 5], [COIN, 120], reduced(150), common),
      goods([item.SUNLIGHT, 3], [COIN, 270], reduced(360), common),
      goods([item.HONEY, 3], [COIN, 270], reduced(360), common),
      goods([item.PLANT_SPEED_UP, 3], [COIN, 600], hot, common),
      goods([item.TABLE_SPEED_UP, 3], [COIN, 600], common),
      goods([item.LUCKY_CLOVER, 2], [COIN, 300], common),
      goods([item.CRYSTAL_SHARD, 2], [COIN, 800], common),
      goods([Gift.Cookies, 3], [COIN, 400], common),
      goods([Gift.Scarf, 1], [COIN, 700], common),
      goods([ARRIVAL_TICKET, 2], [GEM, 6], reduced(10), common),
      goods([SKILL_NOTES, 5], [GEM, 15], common),
      goods([item.LUCKY_BAG, 1], [GEM, 8], hot, rare),
      goods([item.FLOWER_CHOICE_PACK, 1], [GEM, 10], flash(25), rare),
      goods([item.BREAK_CRYSTAL, 1], [GEM, 20], reduced(40), rare),
      goods([Gift.Cake, 1], [GEM, 18], flash(30), rare),
    ],
  },
  {
    id: Shop.Materials,
    name: '材料商店',
    feature: Function_ID.ExchangeShop_3002,
    goods: [
      // The tutorial buys the first.
      goods([item.RICH_SOIL, 2], [COIN, FIRST_EXCHANGE_PRICE], hot, daily(10)),
      goods([item.MORNING_DEW, 2], [COIN, 60], daily(10)),
      goods([item.SUNLIGHT, 1], [COIN, 120], daily(20)),
      goods([item.HONEY, 1], [COIN, 120], daily(20)),
      goods([item.MOONLIGHT, 1], [COIN, 450], daily(10), atLevel(15)),
      goods([item.RAINBOW_DUST, 1], [COIN, 450], daily(10), atLevel(15)),
      goods([item.PLANT_SPEED_UP, 1], [GEM, 3]),
      goods([item.TABLE_SPEED_UP, 1], [GEM, 3]),
      goods([item.BLOOM_ESSENCE, 5], [COIN, 300], reduced(400), weekly(20)),
      goods([item.FRAGRANCE_OIL, 3], [COIN, 300], weekly(20)),
      goods([item.BREAK_CRYSTAL, 1], [GEM, 40], weekly(3)),
      goods([item.RANDOM_PILL, 1], [GEM, 30], monthly(10)),
      goods([item.CHOSEN_PILL, 1], [GEM, 50], monthly(5), atProsperity(1000)),
    ],
  },
  {
    id: Shop.Collection,
    name: '花卡装扮',
    feature: Function_ID.ExchangeShop_3003,
    goods: [
      ...[CLOTHES.bunnyEars, CLOTHES.buns, CLOTHES.jacket, CLOTHES.roseDress].map(({ id }) => goods([id, 1], [GEM, 180], once)),
      // The best come first: the main tasks hand out the humbler ones.
      ...[...VASES].reverse().map(({ id, grade }) => goods([id, 1], priceOfGrade(grade), once, atProsperity(50 * grade * grade))),
      ...[...FLOWERS].reverse().map(({ cardId, grade, unlockLevel }) => goods([cardId, 1], priceOfGrade(grade), once, atLevel(unlockLevel))),
      ...[CLOTHES.curls, CLOTHES.blazer, CLOTHES.slacks, CLOTHES.silverBun, CLOTHES.silverHair, CLOTHES.moustache].map(({ id }) => goods([id, 1], [GEM, 120], once)),
    ],
  },
  {
    id: Shop.CardHolders,
    name: '权益商店',
    feature: Function_ID.BonusCard_Montch_1030,
    entrance: ViewType.ActivityShopView,
    timed: WEEKLY,
    goods: [
      goods([item.LUCKY_BAG, 1], [COIN, 500], weekly(1)),
      goods([item.PLANT_SPEED_UP, 10], [GEM, 15], reduced(30), weekly(3), withCard),
      goods([item.TABLE_SPEED_UP, 10], [GEM, 15], reduced(30), weekly(3), withCard),
      goods([item.WATER, 100], [GEM, 10], hot, weekly(5), withCard),
      goods([item.BREAK_CRYSTAL, 1], [GEM, 24], reduced(40), weekly(2), withCard),
      goods([MATERIAL_BOXES[1], 3], [COIN, 600], weekly(3), withCard),
    ],
  },
  {
    id: Shop.GuildMembers,
    name: '商会商店',
    feature: Function_ID.GuildShop_1022,
    entrance: ViewType.GuildView,
    timed: WEEKLY,
    goods: [
      goods([item.WATER, 30], [COIN, 300], hot, daily(2)),
      goods([MATERIAL_BOXES[0], 3], [COIN, 150], weekly(10)),
      goods([MATERIAL_BOXES[1], 3], [COIN, 500], weekly(10)),
      goods([item.PLANT_SPEED_UP, 5], [GEM, 9], reduced(15), weekly(5)),
      goods([item.TABLE_SPEED_UP, 5], [GEM, 9], reduced(15), weekly(5)),
      goods([Gift.Bear, 1], [COIN, 1200], weekly(3)),
      goods([SKILL_NOTES, 5], [COIN, 1500], weekly(3)),
      goods([item.BREAK_CRYSTAL, 1], [COIN, 4000], monthly(3), atLevel(12)),
    ],
  },
  {
    id: Shop.GuildHome,
    name: '商会家具',
    // The goods of this feature's shop go to the guild.
    feature: Function_ID.Guild_1019,
    entrance: ViewType.GuildView,
    goods: FURNISHINGS.filter(({ recyclable }) => recyclable).map(({ id, grade }) => goods([itemOf(id), 1], [COIN, 200 * grade * grade])),
  },
  {
    id: Shop.LimitedPool,
    name: '月光花瓣',
    feature: Function_ID.FlowerWish_1041,
    entrance: ViewType.FlowerWishView,
    timed: WEEKLY,
    goods: [
      goods([CLOTHES.starDress.id, 1], [MOON_PETAL, 60], hot, once),
      goods([item.CHOSEN_PILL, 1], [MOON_PETAL, 10], weekly(2)),
      goods([MATERIAL_BOXES[2], 1], [MOON_PETAL, 5], weekly(5)),
      goods([MOON_TICKET, 1], [GEM, 40], weekly(10)),
    ],
  },
  {
    id: Shop.StandingPool,
    name: '祈愿花瓣',
    feature: Function_ID.FlowerWish_1041,
    entrance: ViewType.FlowerWishView,
    goods: [
      goods([item.RANDOM_PILL, 1], [WISH_PETAL, 10], weekly(3)),
      goods([item.BLOOM_ESSENCE, 10], [WISH_PETAL, 5]),
      goods([MATERIAL_BOXES[1], 1], [WISH_PETAL, 4]),
      goods([WISH_TICKET, 1], [GEM, 30], weekly(10)),
    ],
  },
];

function tagText({ tag, was = 0, price: [, amount] }: Goods): string {
  if (tag === GoodsTag.Discount) return `${Math.round((100 * amount) / was) / 10}折`;
  if (tag === GoodsTag.FlashSale) return '秒杀';
  return tag === GoodsTag.Hot ? '热卖' : '';
}

const ALL_GOODS = SHOPS.flatMap((shop) =>
  shop.goods.map((each, index) => ({ ...each, id: 1000 * shop.id + index + 1, shopId: shop.id })),
);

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

export const exchangeTexts = {
  ...collect(SHOPS, ({ id, name }) => ({ [`exchange_store_${id}`]: name })),
  ...collect(ALL_GOODS, (each) => ({
    ...(each.tag && { [`exchange_tag_${each.id}`]: tagText(each) }),
    ...(each.lock && { [`exchange_lock_${each.id}`]: each.lock.text }),
  })),
};
