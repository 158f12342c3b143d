import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { LimitPeriod } from '@/game/purchase/LimitPeriod';
import { type Context, cellNumbers, defineModule, type ItemAmount, itemAmounts, noArgs, refuse, route } from '../kit';
import { requireFeature } from '../rules/features';
import { countWithin, renewing, type Tally } from '../rules/limits';

type Product = TableRow<'pay'>;

interface Order {
  readonly orderId: string;
  readonly payId: number;
  /** What it paid out. Absent until it is confirmed. */
  deltaItems?: string[];
}

declare module '../core/state' {
  interface PlayerState {
    recharge: {
      ordersMade: number;
      /** The latest ones. */
      orders: Order[];
      bought: Tally;
      /** The products whose doubled first purchase is used up. */
      doubled: number[];
    };
  }
  interface Announcements {
    /** A product is about to be ordered or credited. A feature that sells it on terms of its own may refuse. */
    productAsked: { readonly product: TableRow<'pay'> };
    /** It was bought or claimed, and its items have been given. */
    productCredited: { readonly product: TableRow<'pay'> };
  }
}

const ORDERS_KEPT = 100;

function requireOnSale(ctx: Context, product: Product, bought: Tally): void {
  requireFeature(ctx, product.pay_shop);
  ctx.announce('productAsked', { product });
  if (product.limitation_type !== LimitPeriod.None) countWithin(bought, product.id, product.limitation_number);
}

/** A card that is still running is replaced by one with the time of both. */
function giveOrExtend(ctx: Context, { itemId, count }: ItemAmount): void {
  const isCard = ctx.tables.rows('privilege_card').some(({ prop_id }) => prop_id === itemId);
  const running = isCard && ctx.items.timeBag.find((each) => each.itemId === itemId);
  if (!running) {
    ctx.items.give(itemId, count);
    return;
  }
  const [, lifetime = 0] = cellNumbers(ctx.tables.row('items', itemId).expiration_type).flat();
  ctx.items.take(itemId);
  ctx.items.lend(itemId, 1, running.expireTime - ctx.now + count * lifetime);
}

function credit(ctx: Context, product: Product): void {
  const { bought, doubled } = ctx.player.recharge;
  requireOnSale(ctx, product, bought);
  const isDoubled = product.double > 0 && !doubled.includes(product.id);
  if (isDoubled) doubled.push(product.id);
  for (const { itemId, count } of itemAmounts(product.reward))
    giveOrExtend(ctx, { itemId, count: isDoubled ? 2 * count : count });
  ctx.announce('productCredited', { product });
}

/**
 * Orders of the `pay` table's products. No money moves: the buyer's own confirmation counts as the payment, where a
 * real server must have it from the payment channel.
 */
export default defineModule({
  state: { recharge: () => ({ ordersMade: 0, orders: [], bought: {}, doubled: [] }) },

  routes: [
    route(
      'recharge.createOrder',
      z.tuple([z.int(), z.int(), z.int(), z.int(), z.int().optional()]),
      (ctx, _system, _payType, _channel, payId, receiverId) => {
        const { recharge } = ctx.player;
        const product = ctx.tables.row('pay', payId);
        if (product.pay_money <= 0 || receiverId !== undefined) refuse('NotAllowed');
        // On a copy, because an order that is never paid must use up nothing.
        requireOnSale(ctx, product, { ...recharge.bought });
        const orderId = `${ctx.userId}-${++recharge.ordersMade}`;
        recharge.orders = [...recharge.orders, { orderId, payId }].slice(-ORDERS_KEPT);
        return { orderId };
      },
    ),

    route('recharge.updateOrder', z.tuple([z.string()]), (ctx, orderId) => {
      const order = ctx.player.recharge.orders.find((each) => each.orderId === orderId) ?? refuse('NoSuchOrder');
      if (!order.deltaItems) {
        credit(ctx, ctx.tables.row('pay', order.payId));
        order.deltaItems = [...ctx.items.delta];
      }
      return { deltaItems: order.deltaItems };
    }),

    route('recharge.freeGift', z.tuple([z.int()]), (ctx, payId) => {
      const product = ctx.tables.row('pay', payId);
      if (product.pay_money > 0) refuse('NotBought');
      credit(ctx, product);
    }),

    route('game.firstDouble', noArgs, ({ player }) => ({ firstDouble: player.recharge.doubled })),
  ],

  fields: {
    'game.initOther': ({ player }) => ({
      paymentLimit: Object.entries(player.recharge.bought).map(([id, times]) => ({ giftPackId: Number(id), times })),
    }),
  },

  on: renewing(
    ({ player }) => player.recharge.bought,
    ({ tables }, id) => tables.find('pay', id)?.limitation_type,
  ),
});
