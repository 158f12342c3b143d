import { BonusID } from '@/game/player/BonusID';
import { type Context, type ItemAmount, itemAmounts, refuse } from '../kit';
import { bonusTotal } from './bonuses';
import { memberIds, peekGuild } from './guilds';

export interface Listing {
  /** Never used twice, so that a buyer gets the very listing that they saw. */
  readonly id: number;
  readonly goods: ItemAmount;
  /** Of one unit. */
  readonly price: ItemAmount;
  /** The money waits to be collected. */
  isSold: boolean;
}

export interface Stall {
  readonly position: number;
  /** Listings made today. */
  times: number;
  listing: Listing | null;
}

declare module '../core/state' {
  interface PlayerState {
    market: {
      /** The unlocked ones, in order. */
      stalls: Stall[];
      /** The latest first. */
      sales: { buyerId: number; goods: ItemAmount; paid: ItemAmount; time: number }[];
      /** The ids of the listings that the player was last shown, by seller. */
      seen: Record<number, number[]>;
    };
  }
  interface Records {
    /** Only its ids are used. */
    listing: never;
  }
  interface Announcements {
    /** The player is about to be shown what these players sell. */
    marketBrowsed: { sellerIds: readonly number[] };
    goodsListed: { listing: Listing };
  }
}

export function emptyStall(position: number): Stall {
  return { position, times: 0, listing: null };
}

export function isOnSale(stall: Readonly<Stall>): stall is Stall & { listing: Listing } {
  return stall.listing?.isSold === false;
}

export function totalPrice({ goods, price }: Listing): ItemAmount {
  return { itemId: price.itemId, count: price.count * goods.count };
}

/** The stalls that are empty and have listings left today. */
export function freeStalls(ctx: Context): Stall[] {
  const allowed = bonusTotal(ctx, BonusID.B8_TradeGridNumLimit);
  return ctx.player.market.stalls.filter(({ listing, times }) => !listing && times < allowed);
}

/** What one listing of an item may be like. Refuses an item that is not traded. */
export function listingLimits({ tables }: Context, itemId: number) {
  const { list_type, down_price, up_price, price_number } = tables.row('items', itemId);
  const [[lowest], [highest]] = [itemAmounts(down_price), itemAmounts(up_price)];
  if (!list_type || !lowest || !highest) return refuse('NotTradable');
  return { currency: lowest.itemId, lowest: lowest.count, highest: highest.count, mostUnits: price_number };
}

export function guildFellows(ctx: Context): number[] {
  const guild = peekGuild(ctx);
  return guild ? memberIds(guild).filter((userId) => userId !== ctx.userId) : [];
}

/** Those with whom the player may trade. */
export function tradingPartners(ctx: Context): number[] {
  return [...ctx.player.friends, ...guildFellows(ctx)];
}
