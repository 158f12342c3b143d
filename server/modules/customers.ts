import { z } from 'zod';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import { TaskType } from '@/game/mainui/task/TaskType';
import { BonusID } from '@/game/player/BonusID';
import type { CustomerOrderRecord } from '@/game/shop/shopApi';
import { type Context, defineModule, itemText, noArgs, refuse, route } from '../kit';
import { bonusTotal } from '../rules/bonuses';
import { isWaitOver } from '../rules/calendar';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { arrangementValue, hasFlower, recipeOf } from '../rules/flowers';
import { nextCustomer, orderPay, type PayRates } from '../rules/orders';
import { payForNext } from '../rules/purchases';
import { setting } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    customers: {
      /** One for each position, once they have been asked for. */
      orders: CustomerOrderRecord[];
      lastOrderId: number;
      servedToday: number;
    };
  }
}

const FEATURE = Function_ID.CustomerOrder_1007;
/** As many as the shop has places to stand. */
const POSITIONS = [1, 2, 3];
const RATES: PayRates = { gold: 2, exp: 0.5 };
const MOST_PIECES = 3;
const LEVELS_PER_PIECE = 5;

function dailyServes(ctx: Context): number {
  return bonusTotal(ctx, BonusID.B5_GuestEntertainLimit) + (ctx.player.purchases[FEATURE] ?? 0);
}

const hasServesLeft = (ctx: Context) => ctx.player.customers.servedToday < dailyServes(ctx);
const walkingSeconds = (ctx: Context) => setting(ctx, 'npc_order_interval');

/** The arrangements that the player can make or, failing those, has in the bag. */
function goodsOnOffer(ctx: Context): number[] {
  // The tutorial serves the very first customer, from the stock that its main task has just paid.
  const starter = setting(ctx, Global_Const.Default_FlowerArt_ID);
  if (!ctx.player.deeds.ever[TaskType.CustomerOrder] && ctx.items.has(starter)) return [starter];
  const all = ctx.tables.rows('flower_art');
  const makeable = all.filter(
    ({ id, neet_vaseid }) => ctx.items.has(neet_vaseid) && recipeOf(ctx, id).every((each) => hasFlower(ctx, each)),
  );
  return (makeable.length > 0 ? makeable : all.filter(({ id }) => ctx.items.has(id))).map(({ id }) => id);
}

/** Puts the next order at a position; it asks for nothing when no customer can come. */
function deal(ctx: Context, position: number, refreshTime: number): CustomerOrderRecord {
  const { customers, level } = ctx.player;
  const goods = isFeatureOpen(ctx, FEATURE) && hasServesLeft(ctx) ? goodsOnOffer(ctx) : [];
  const id = ++customers.lastOrderId;
  const order = { id, position, refreshTime, flowerArtId: 0, npcId: 0, count: 0, reward: '' };
  if (goods.length > 0) {
    order.flowerArtId = ctx.random.pick(goods);
    order.npcId = nextCustomer(ctx, customers.orders);
    order.count = ctx.random.int(1, Math.min(MOST_PIECES, Math.ceil(level / LEVELS_PER_PIECE)));
    order.reward = itemText(orderPay(ctx, order.count * arrangementValue(ctx, order.flowerArtId), RATES));
  }
  customers.orders[position - 1] = order;
  return order;
}

/** The first vacant position gets its customer at once, and the others follow one by one. */
function fillVacancies(ctx: Context): CustomerOrderRecord[] {
  const { orders } = ctx.player.customers;
  const vacant = POSITIONS.filter((position) => !orders[position - 1]?.flowerArtId);
  for (const [turn, position] of vacant.entries()) deal(ctx, position, ctx.now + turn * walkingSeconds(ctx));
  return orders;
}

function orderAt({ player }: Context, position: number): CustomerOrderRecord {
  const order = player.customers.orders[position - 1];
  return order?.flowerArtId ? order : refuse('OrderGone');
}

/** The customers who come for arrangements, and the day's limit on serving them. */
export default defineModule({
  state: { customers: () => ({ orders: [], lastOrderId: 0, servedToday: 0 }) },

  routes: [
    route('order.npcInfo', noArgs, (ctx) => ({
      npcOrderList: fillVacancies(ctx),
      totalTimes: dailyServes(ctx),
      useTimes: ctx.player.customers.servedToday,
    })),

    route('order.npcComplete', z.tuple([z.int(), z.int()]), (ctx, position, id) => {
      const { customers } = ctx.player;
      const order = orderAt(ctx, position);
      if (order.id !== id) refuse('OrderGone');
      if (!hasServesLeft(ctx)) refuse('LimitReached');
      if (!isWaitOver(order.refreshTime, ctx.now)) refuse('NotReady');
      ctx.items.take(order.flowerArtId, order.count);
      customers.servedToday++;
      // Decided before the reward, whose experience may raise the limit: the client hears of that only afterwards.
      if (!hasServesLeft(ctx)) customers.orders = customers.orders.map((each) => ({ ...each, flowerArtId: 0 }));
      const npcOrderData = deal(ctx, position, ctx.now + walkingSeconds(ctx));
      ctx.items.give(order.reward);
      ctx.announce('customerServed');
      return { npcOrderData };
    }),

    route('order.npcUseTicket', z.tuple([z.int()]), (ctx, position) => {
      const order = orderAt(ctx, position);
      if (order.refreshTime <= ctx.now) refuse('NotAllowed', 'the customer is here');
      ctx.items.take(setting(ctx, Global_Const.Npc_RestTime));
      order.refreshTime = ctx.now;
      return { npcOrderData: order };
    }),

    route('order.npcBuyTimes', noArgs, (ctx) => {
      requireFeature(ctx, FEATURE);
      payForNext(ctx, FEATURE, bonusTotal(ctx, BonusID.B6_BuyGuestNum));
      return { npcOrderList: fillVacancies(ctx) };
    }),
  ],

  on: {
    dayBegan({ player }) {
      player.customers.servedToday = 0;
    },
  },
});
