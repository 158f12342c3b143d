import { Function_ID } from '@/core/unlock/Function_ID';
import { BonusID } from '@/game/player/BonusID';
import type { CartRecord } from '@/game/pve/pveApi';
import { type Context, type ItemAmount, itemAmounts, itemText, type PlayerState } from '../kit';
import { bonusTotal } from './bonuses';
import { SECONDS_PER_DAY } from './calendar';
import { rollDrop } from './drops';
import { requireFeature } from './features';
import { setting } from './settings';

declare module '../core/state' {
  interface PlayerState {
    cart: {
      level: number;
      claimedLevels: number[];
      /** 0 until the tour is first opened. */
      startTime: number;
      /** How much of the time since then `earnings` covers. */
      countedSeconds: number;
      /** Counts by item id. They are stored so that a claim pays the very items that were shown. */
      earnings: Record<number, number>;
    };
  }
}

type Cart = PlayerState['cart'];

const SECONDS_PER_HOUR = 3600;
/** The client's countdown has no place for days. */
const LONGEST_RUN = SECONDS_PER_DAY - 1;

/** The seconds between two yields of the fixed output, and of the random one. */
export function cartIntervals(ctx: Context): [fixed: number, random: number] {
  return [setting(ctx, 'pve_time'), setting(ctx, 'pve_time_1')];
}

export function cartEarnings({ earnings }: Cart): ItemAmount[] {
  return Object.entries(earnings).map(([itemId, count]) => ({ itemId: Number(itemId), count }));
}

/** The cart, with all that it has earned until now at its present level. Refuses while the tour is locked. */
export function settledCart(ctx: Context): Cart {
  requireFeature(ctx, Function_ID.PVE_1039);
  const { cart } = ctx.player;
  cart.startTime ||= ctx.now;
  const seconds = Math.min(ctx.now - cart.startTime, bonusTotal(ctx, BonusID.B12_PveCarAfkTimeTop), LONGEST_RUN);
  if (seconds <= cart.countedSeconds) return cart;
  const yields = (interval: number, head = 0) =>
    Math.floor((head + seconds) / interval) - Math.floor((head + cart.countedSeconds) / interval);
  const [fixed, random] = cartIntervals(ctx);
  // The rarer output keeps to the clock, or a player who claims often would never get any.
  const rolls = yields(random, cart.startTime);
  const row = ctx.tables.row('cruise_car', cart.level);
  const steady = itemAmounts(String(row.reward)).map(({ itemId, count }) => ({ itemId, count: count * yields(fixed) }));
  for (const { itemId, count } of [...steady, ...rollDrop(ctx, row.random_reward, rolls)]) {
    if (count > 0) cart.earnings[itemId] = (cart.earnings[itemId] ?? 0) + count;
  }
  cart.countedSeconds = seconds;
  return cart;
}

export function cartRecord(ctx: Context): CartRecord {
  const cart = settledCart(ctx);
  const [fixed, random] = cartIntervals(ctx);
  const [output] = itemAmounts(String(ctx.tables.row('cruise_car', cart.level).reward));
  return {
    level: cart.level,
    levelReward: cart.claimedLevels,
    reward: itemText(cartEarnings(cart)),
    startTime: cart.startTime,
    leftItemId: output?.itemId ?? 0,
    leftRate: Math.floor(((output?.count ?? 0) * SECONDS_PER_HOUR) / fixed),
    rightRate: Math.floor(SECONDS_PER_HOUR / random),
  };
}
