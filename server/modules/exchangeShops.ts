/*
 * Sells goods for other items in shops whose offer may change with time. An offer consists of the
 * goods without a `spawn_weight`, which are there all the time, and a random draw from those with
 * one. The draw is stored per player and shop and is renewed when someone looks after its closing
 * time, so no timer is needed. Every route passes `openShop` first; a purchase then checks the
 * offer, the lock and the limit before it takes the price and delivers. Purchases are tallied by
 * goods and not by draw.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type ExchangeOffer, ExchangeShopType, GoodsLimit, isLockOpen } from '@/game/purchase/exchangeApi';
import { LimitPeriod } from '@/game/purchase/LimitPeriod';
import { type Context, cellNumbers, defineModule, itemAmounts, refuse, route } from '../kit';
import { firstDayOfWeek, timeOnDay, weekNumber } from '../rules/calendar';
import { requireFeature } from '../rules/features';
import { addGuildItems, guildOf, presidentIdOf } from '../rules/guilds';
import { countWithin, renewing, type Tally } from '../rules/limits';
import { payForNext } from '../rules/purchases';

type Shop = TableRow<'exchange_store'>;
type Goods = TableRow<'exchange_item'>;

interface Draw {
  /** Those of the shop's goods with a `spawn_weight` that are on offer. */
  goodsIds: number[];
  /**
   * Also tells whether the draw is still current, see `currentDraw`. 0 stands for an offer that
   * does not end.
   */
  closeTime: number;
}

declare module '../core/state' {
  interface PlayerState {
    exchange: { draws: Record<number, Draw>; bought: Tally };
  }
}

const MOST_AT_ONCE = 999_999;
/**
 * A total limit has no entry, so its goods are given no period after which to start again.
 */
const PERIODS: Readonly<Record<number, LimitPeriod>> = {
  [GoodsLimit.Daily]: LimitPeriod.Day,
  [GoodsLimit.Weekly]: LimitPeriod.Week,
  [GoodsLimit.Monthly]: LimitPeriod.Month,
};

const oneShop = z.tuple([z.int()]);
/**
 * Entries read `goodsId#pieces`, such as `12#3`. The pieces cannot start with 0, which rules out 0
 * and negative amounts.
 */
const basket = z
  .array(z.string().regex(/^\d{1,9}#[1-9]\d{0,8}$/))
  .min(1)
  .max(20);

const goodsOf = ({ tables }: Context, shop: Shop) =>
  tables.rows('exchange_item').filter(({ store_id }) => store_id === shop.id);

/** Its goods go to the guild, and only the president buys there. */
const sellsToGuild = (shop: Shop) => shop.function_id === Function_ID.Guild_1019;

function openShop(ctx: Context, shopId: number): Shop {
  const shop = ctx.tables.row('exchange_store', shopId);
  requireFeature(ctx, shop.function_id);
  if (sellsToGuild(shop) && presidentIdOf(guildOf(ctx)) !== ctx.userId) refuse('NoGuildPower');
  return shop;
}

/** The second value of a shop's `type` says how many of its weighted goods it offers at a time. */
function drawGoods(ctx: Context, shop: Shop): number[] {
  const [, places = 0] = cellNumbers(shop.type).flat();
  const pool = new Set(goodsOf(ctx, shop).filter(({ spawn_weight }) => spawn_weight > 0));
  // Drawn goods leave the pool, so none comes twice. The smaller number wins, 4 for 6 places and 4
  // goods, so that the pool does not run dry during the draw.
  return Array.from({ length: Math.min(places, pool.size) }, () => {
    const goods = ctx.random.weighted([...pool], ({ spawn_weight }) => spawn_weight);
    pool.delete(goods);
    return goods.id;
  });
}

/** Offers last `refresh` seconds each, counted from Monday's midnight. Without an interval they stay. */
function nextClose(shop: Shop, now: number): number {
  const interval = Number(shop.refresh);
  // An empty or zero `refresh` ends here, before it could become a divisor.
  if (!interval) return 0;
  const monday = timeOnDay(firstDayOfWeek(weekNumber(now)));
  // The next boundary strictly after now: with an interval of 86400 and 100000 seconds since
  // Monday, one interval is over and the offer closes at 172800. Exactly on a boundary the
  // following one counts.
  return monday + (Math.floor((now - monday) / interval) + 1) * interval;
}

function currentDraw(ctx: Context, shop: Shop): Draw {
  const { draws } = ctx.player.exchange;
  const closeTime = nextClose(shop, ctx.now);
  const kept = draws[shop.id];
  // A draw from an earlier interval has another closing time and is replaced. Without an interval
  // both are 0, so the draw is kept.
  const draw = kept?.closeTime === closeTime ? kept : { goodsIds: drawGoods(ctx, shop), closeTime };
  // Stored even when just drawn; `exchangeShop.refresh` relies on getting the stored object back.
  draws[shop.id] = draw;
  return draw;
}

/** What is sold only once, such as a vase, is of no use to a player who has it from elsewhere. */
function boughtOf(ctx: Context, goods: Goods): number {
  const [period, limit] = cellNumbers(goods.purchase_limit).flat();
  const isOwnedKeepsake = period === GoodsLimit.Total && limit === 1 && ctx.items.has(goods.item_id);
  return isOwnedKeepsake ? 1 : (ctx.player.exchange.bought[goods.id] ?? 0);
}

function offerOf(ctx: Context, shop: Shop): ExchangeOffer {
  const { goodsIds } = currentDraw(ctx, shop);
  const offered = goodsOf(ctx, shop).filter(({ id, spawn_weight }) => spawn_weight === 0 || goodsIds.includes(id));
  return {
    GoodsIds: offered.map(({ id }) => id),
    buyNum: offered.filter((goods) => boughtOf(ctx, goods) > 0).map((goods) => `${goods.id}#${boughtOf(ctx, goods)}`),
  };
}

function charge(ctx: Context, goods: Goods, pieces: number): void {
  const { level, prosperity, exchange } = ctx.player;
  const shopper = { level, prosperity, owns: (itemId: number) => ctx.items.has(itemId) };
  if (!isLockOpen(goods.unlock_item_rule, goods.unlock_item_value, shopper)) refuse('Locked');
  if (pieces > MOST_AT_ONCE) refuse('TooManyAtOnce');
  const [, limit] = cellNumbers(goods.purchase_limit).flat();
  if (limit !== undefined) {
    // Writes the count by the rule of `boughtOf` into the tally first. For a keepsake owned from
    // elsewhere that is 1 of 1, which leaves `countWithin` no room for another.
    exchange.bought[goods.id] = boughtOf(ctx, goods);
    countWithin(exchange.bought, goods.id, limit, pieces);
  }
  // Comes last, so that a locked, excessive or sold-out purchase costs nothing.
  ctx.items.take(goods.current_price, pieces);
}

/** The reply lists the goods like any gain, though they never pass through the buyer's bag. */
function deliverToGuild(ctx: Context, goods: Goods, pieces: number): void {
  addGuildItems(guildOf(ctx), goods.item_id, pieces);
  // An item cell that grants 5, bought 3 times, shows up as 15.
  ctx.items.delta.push(...itemAmounts(goods.item_id).map(({ itemId, count }) => `${itemId}#${count * pieces}`));
}

/** The exchange shops. A refresh draws other goods; what was bought stays counted until its period ends. */
export default defineModule({
  state: { exchange: () => ({ draws: {}, bought: {} }) },

  routes: [
    route('exchangeShop.init', oneShop, (ctx, shopId) => {
      const shop = openShop(ctx, shopId);
      // `offerOf` has already renewed an expired draw, so the closing time read here belongs to
      // the goods listed.
      return { exchangeShopVoList: { ...offerOf(ctx, shop), closeTime: currentDraw(ctx, shop).closeTime } };
    }),

    route('exchangeShop.refresh', oneShop, (ctx, shopId) => {
      const shop = openShop(ctx, shopId);
      if (cellNumbers(shop.type)[0]?.[0] !== ExchangeShopType.Refreshable) refuse('NotAllowed');
      payForNext(ctx, shopId);
      // Replaces the goods alone: the closing time stays, so paying for a refresh does not prolong
      // the offer.
      currentDraw(ctx, shop).goodsIds = drawGoods(ctx, shop);
      return { exchangeShopVoList: offerOf(ctx, shop) };
    }),

    route('exchangeShop.exchange', z.tuple([z.int(), basket]), (ctx, shopId, wanted) => {
      const shop = openShop(ctx, shopId);
      // Read at the time of purchase, so goods from an offer that has since closed are refused
      // even if the client still shows them.
      const { GoodsIds } = offerOf(ctx, shop);
      // The defaults only satisfy the types, since the pattern of `basket` makes sure of both
      // numbers. Goods named twice are charged twice, the second time against the raised tally.
      for (const [goodsId = 0, pieces = 0] of wanted.flatMap(cellNumbers)) {
        if (!GoodsIds.includes(goodsId)) refuse('NotOnSale');
        const goods = ctx.tables.row('exchange_item', goodsId);
        charge(ctx, goods, pieces);
        if (sellsToGuild(shop)) deliverToGuild(ctx, goods, pieces);
        else ctx.items.give(goods.item_id, pieces);
      }
      return { exchangeShopVoList: { buyNum: offerOf(ctx, shop).buyNum } };
    }),
  ],

  on: renewing(
    ({ player }) => player.exchange.bought,
    ({ tables }, id) => PERIODS[cellNumbers(tables.find('exchange_item', id)?.purchase_limit ?? '')[0]?.[0] ?? 0],
  ),
});
