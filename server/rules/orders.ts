import { ShopBuff } from '@/game/shop/shopApi';
import { type Context, Currency, type ItemAmount } from '../kit';
import { bonusTotal } from './bonuses';

/** What an order pays for each coin that its goods are worth. */
export interface PayRates {
  readonly gold: number;
  readonly exp: number;
}

const PERCENT = 100;

/** The gold and experience for goods of a value; the shop's level adds to the gold. */
export function orderPay(ctx: Context, value: number, rates: PayRates): ItemAmount[] {
  const markUp = 1 + bonusTotal(ctx, ShopBuff.OrderGold) / PERCENT;
  return [
    { itemId: Currency.gold, count: Math.round(value * rates.gold * markUp) },
    { itemId: Currency.exp, count: Math.ceil(value * rates.exp) },
  ];
}

/** One of the townsfolk; where there is a choice, nobody who has an order in the list already. */
export function nextCustomer({ tables, random }: Context, orders: readonly { npcId: number }[]): number {
  // The staff and the people of the stories have rows too, but no head picture for an order.
  const everyone = tables
    .rows('customer_profile')
    .flatMap(({ customer_id, head_url }) => (head_url ? customer_id : []));
  const free = everyone.filter((id) => !orders.some(({ npcId }) => npcId === id));
  return random.pick(free.length > 0 ? free : everyone);
}
