/*
 * Deals a board of flower orders and replaces an order when it is completed or refreshed. An order
 * asks for flowers and pays by their sale price, or has an empty `cost` and asks for a watched
 * advert instead; the routes tell the two kinds apart by that empty text. Adverts are first
 * counted by the `advertWatched` handler, and `order.flowerAdStatus` then spends one to mark an
 * order, which must happen before that order can be completed. A new day clears the refreshes, the
 * progress item and the milestones.
 */
import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { AdStatus, type FlowerOrderRecord } from '@/game/shop/shopApi';
import { type Context, cellNumbers, defineModule, itemText, noArgs, refuse, route } from '../kit';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { flowerLevelRow, recipeOf } from '../rules/flowers';
import { claimedMilestones, resetMilestones } from '../rules/milestones';
import { nextCustomer, orderPay, type PayRates } from '../rules/orders';
import { priceRung } from '../rules/purchases';
import { setting, settingText } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    orderBoard: {
      /** Empty until the board is first asked for. */
      orders: FlowerOrderRecord[];
      /** Today's refreshes, the free ones included. */
      refreshes: number;
      /** Adverts watched that no order has been marked with yet. */
      watchedAdverts: number;
    };
  }
}

const FEATURE = Function_ID.FlowerOrder_1004;
const SLOTS = 6;
const RATES: PayRates = { gold: 1.5, exp: 0.25 };
const ADVERT_CHANCE = 0.15;

const onePosition = z.tuple([z.int()]);

/** A newcomer's board is dealt before it opens; by then they have grown the flowers of their first arrangement. */
function growableFlowers(ctx: Context): number[] {
  const cultivated = ctx.player.flowers.records.map(({ flowerId }) => flowerId);
  const isNewcomer = cultivated.length === 0 || !isFeatureOpen(ctx, FEATURE);
  return isNewcomer ? recipeOf(ctx, setting(ctx, Global_Const.Default_FlowerArt_ID)) : cultivated;
}

/** Draws from one of the "least#most" cells of the `order_refresh` row for the player's level. */
function drawFor(ctx: Context, column: 'flower_species_count' | 'flower_num' | 'flower_time'): number {
  const reached = ctx.tables.rows('order_refresh').filter(({ level_range }) => {
    const [lowest = 0] = cellNumbers(level_range).flat();
    return lowest <= ctx.player.level;
  });
  // The last row reached wins, so the table must list its levels in ascending order: with rows
  // from 1, 10 and 20, a player of level 12 draws from the second.
  const row = reached.at(-1);
  // A cell with one number uses it as both bounds, and a missing row or an empty cell draws from 1
  // to 1.
  const [least = 1, most = least] = cellNumbers(row?.[column] ?? '').flat();
  return ctx.random.int(least, most);
}

const progressPoint = (ctx: Context) => ({ itemId: setting(ctx, Global_Const.FlowerOrder_ProgressItem), count: 1 });

function flowerTerms(ctx: Context): Pick<FlowerOrderRecord, 'cost' | 'reward'> {
  const kinds = ctx.random.shuffled(growableFlowers(ctx)).slice(0, drawFor(ctx, 'flower_species_count'));
  const cost = kinds.map((itemId) => ({ itemId, count: drawFor(ctx, 'flower_num') }));
  // Three flowers sold at 10 and two sold at 20 make a value of 70, from which `orderPay` works
  // out the pay.
  const value = cost.reduce((sum, { itemId, count }) => sum + count * flowerLevelRow(ctx, itemId).sale_price, 0);
  return { cost: itemText(cost), reward: itemText([...orderPay(ctx, value, RATES), progressPoint(ctx)]) };
}

function advertTerms(ctx: Context): Pick<FlowerOrderRecord, 'cost' | 'reward'> {
  const gift = settingText(ctx, 'flower_order_ad_reward');
  return { cost: '', reward: `${gift};${itemText([progressPoint(ctx)])}` };
}

/** An advert's order cannot be refreshed, so there is only ever one, and only while a view is left for it. */
function mayOfferAdvert({ player, tables }: Context): boolean {
  const advert = tables.rows('advertising').find(({ function_id }) => function_id === FEATURE);
  if (!advert || (player.adverts.views[advert.id] ?? 0) >= advert.limitation_number) return false;
  // The board still holds an order that is just being completed, so an advert's order is followed
  // by a flower order.
  return player.orderBoard.orders.every(({ cost }) => cost !== '');
}

/**
 * Positions start at 1 and the array at 0. The customer is chosen while the old order is still on
 * the board, and flower terms are drawn when the caller passes none.
 */
function deal(ctx: Context, position: number, cooldown: number, terms = flowerTerms(ctx)): FlowerOrderRecord {
  const { orders } = ctx.player.orderBoard;
  const order = { position, npcId: nextCustomer(ctx, orders), ...terms, status: AdStatus.NotWatched, cooldown };
  orders[position - 1] = order;
  return order;
}

/**
 * A position without an order, such as 0 or one on a board not yet dealt, is refused as gone. An
 * order whose cooldown ends at this very second is open.
 */
function openOrder(ctx: Context, position: number): FlowerOrderRecord {
  requireFeature(ctx, FEATURE);
  const order = ctx.player.orderBoard.orders[position - 1] ?? refuse('OrderGone');
  return ctx.now < order.cooldown ? refuse('NotReady') : order;
}

/** The board of flower orders. Its reward boxes are claimed like all others; see `rules/milestones`. */
export default defineModule({
  state: { orderBoard: () => ({ orders: [], refreshes: 0, watchedAdverts: 0 }) },

  routes: [
    route('order.flowerInfo', noArgs, (ctx) => {
      const { orders, refreshes } = ctx.player.orderBoard;
      // Fills up from the first missing position; a cooldown of 0 leaves these orders open at
      // once.
      while (orders.length < SLOTS) deal(ctx, orders.length + 1, 0);
      const hasReward = claimedMilestones(ctx, FEATURE).map(({ target }) => target);
      return { times: refreshes, orderList: orders, hasReward };
    }),

    route('order.flowerComplete', onePosition, (ctx, position) => {
      const { cost, reward, status } = openOrder(ctx, position);
      if (cost === '' && status !== AdStatus.Watched) refuse('AdvertNotWatched');
      ctx.items.take(cost);
      ctx.items.give(reward);
      ctx.announce('orderDone');
      const terms = mayOfferAdvert(ctx) && ctx.random.chance(ADVERT_CHANCE) ? advertTerms(ctx) : flowerTerms(ctx);
      return { orderData: deal(ctx, position, ctx.now + drawFor(ctx, 'flower_time'), terms) };
    }),

    route('order.flowerAdStatus', onePosition, (ctx, position) => {
      const { orderBoard } = ctx.player;
      const order = openOrder(ctx, position);
      if (order.cost !== '' || order.status === AdStatus.Watched) refuse('NotAllowed');
      if (orderBoard.watchedAdverts === 0) refuse('AdvertNotWatched');
      orderBoard.watchedAdverts--;
      order.status = AdStatus.Watched;
      return { position };
    }),

    route('order.flowerRefresh', onePosition, (ctx, position) => {
      if (openOrder(ctx, position).cost === '') refuse('NotAllowed');
      // The count goes up first, so `times` is the number of this refresh: with a setting of 3,
      // the fourth is the first one paid for, at the price for 4.
      const times = ++ctx.player.orderBoard.refreshes;
      if (times > setting(ctx, Global_Const.flowerOrder_refresh)) ctx.items.take(priceRung(ctx, FEATURE, times).cost);
      return { times, orderData: deal(ctx, position, 0) };
    }),
  ],

  on: {
    advertWatched({ player }, { functionId }) {
      if (functionId === FEATURE) player.orderBoard.watchedAdverts++;
    },
    dayBegan(ctx) {
      ctx.player.orderBoard.refreshes = 0;
      ctx.items.set(progressPoint(ctx).itemId, 0);
      resetMilestones(ctx, FEATURE);
    },
  },
});
