/*
 * Lets players put goods on numbered stalls, where friends and guild members buy them. A listing
 * is made by putOnSale, noted as seen by showStalls, marked as sold by buy and cleared when the
 * seller collects the money or takes it down unsold. The goods leave the seller's bag at listing
 * time, so a sale needs nothing more from the seller. Prices are per unit, and totalPrice gives
 * the sum that the buyer pays and the seller later collects.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type SaleRecord, SellerList, type SellerRecord, type StallRecord } from '@/game/social/trade/tradeApi';
import { type Context, defineModule, itemText, noArgs, type Reply, refuse, route } from '../kit';
import { requireFeature } from '../rules/features';
import { recordOfOther } from '../rules/friends';
import { pushRedDot } from '../rules/redDots';
import {
  emptyStall,
  freeStalls,
  guildFellows,
  isOnSale,
  listingLimits,
  type Stall,
  totalPrice,
  tradingPartners,
} from '../rules/stalls';

const SALES_KEPT = 100;
const positive = z.int().min(1);
const stallArg = z.tuple([positive]);

function marketOf(ctx: Context) {
  requireFeature(ctx, Function_ID.Trade_1015);
  return ctx.player.market;
}

function stallAt(ctx: Context, position: number): Stall {
  // Positions count from 1 and the array from 0. A position past the end is a stall that has not
  // been unlocked yet.
  return marketOf(ctx).stalls[position - 1] ?? refuse('StallLocked');
}

function stallRecord({ position, times, listing }: Readonly<Stall>): StallRecord {
  // An empty stall is sent as item 0, number 0 and an empty price text, never as a missing field.
  return {
    position,
    itemId: listing?.goods.itemId ?? 0,
    num: listing?.goods.count ?? 0,
    price: listing ? itemText([listing.price]) : '',
    times,
    hasReward: Number(listing?.isSold ?? false),
  };
}

/** A seller's stalls as a buyer sees them, which is noted: a buy names neither goods nor price. */
function showStalls(ctx: Context, seller: Context): StallRecord[] {
  const { stalls } = seller.player.market;
  // Replaces what was noted for this seller before, so ids of listings that have since gone no
  // longer count as seen.
  ctx.player.market.seen[seller.userId] = stalls.filter(isOnSale).map(({ listing }) => listing.id);
  return stalls.map((stall) => stallRecord(isOnSale(stall) ? stall : emptyStall(stall.position)));
}

function sellers(ctx: Context, type: SellerList): SellerRecord[] {
  requireFeature(ctx, Function_ID.Trade_1015);
  const sellerIds = (type === SellerList.Friends ? ctx.player.friends : guildFellows(ctx)).filter((id) =>
    ctx.exists(id),
  );
  // Announced before the stalls are read, so stock that a listener adds by the time this returns
  // is part of the reply.
  ctx.announce('marketBrowsed', { sellerIds });
  return sellerIds
    .map((userId) => ctx.other(userId))
    .filter(({ player }) => player.market.stalls.some(isOnSale))
    .map((seller) => ({ userInfo: recordOfOther(ctx, seller.userId), tradeList: showStalls(ctx, seller) }));
}

function putOnSale(ctx: Context, stall: Stall, itemId: number, count: number, price: number): void {
  const { currency, lowest, highest, mostUnits } = listingLimits(ctx, itemId);
  // A taken stall is refused first, so if freeStalls lacks this one, its listings for the day are
  // used up. The search compares objects, so stall must be the stored one and not a copy.
  if (stall.listing) refuse('StallTaken');
  if (!freeStalls(ctx).includes(stall)) refuse('LimitReached');
  if (count > mostUnits || price < lowest || price > highest) refuse('BadListing');
  // It would be spent first, and come off the stall without its limit.
  if (ctx.items.timeBag.some((instance) => instance.itemId === itemId)) refuse('NotTradable', 'time-limited');
  // Comes after the checks and before the listing is written, so a refusal leaves both bag and
  // stall untouched.
  ctx.items.take(itemId, count);
  // A new id for each listing, even on the same stall, is what lets buy tell a relisted stall from
  // the one the buyer saw.
  const id = ctx.records('listing').nextId();
  stall.listing = { id, goods: { itemId, count }, price: { itemId: currency, count: price }, isSold: false };
  stall.times++;
  ctx.announce('goodsListed', { listing: stall.listing });
}

/** The same lot on each free stall, for as long as the bag holds a whole one. */
function fillStalls(ctx: Context, itemId: number, count: number, price: number): Reply<'tradeItem.oneKeyOnSell'> {
  const { stalls } = marketOf(ctx);
  const [first = refuse('NoFreeStall'), ...others] = freeStalls(ctx);
  // The first lot is tried without asking whether the bag holds it, so too few items are refused
  // with a reason. Later stalls are just skipped: 200 items in lots of 90 fill two.
  putOnSale(ctx, first, itemId, count, price);
  for (const stall of others) if (ctx.items.has(itemId, count)) putOnSale(ctx, stall, itemId, count, price);
  return { tradeItemList: stalls.map(stallRecord) };
}

function buy(ctx: Context, position: number, sellerId: number): Reply<'tradeItem.buy'> {
  const { seen } = marketOf(ctx);
  if (!tradingPartners(ctx).includes(sellerId)) refuse('NotTradingPartner');
  const seller = ctx.other(sellerId);
  const { market } = seller.player;
  const { listing } = market.stalls[position - 1] ?? refuse('StallLocked');
  // Goods that are gone, sold or relisted since the last look are not an error. The buyer gets the
  // current stalls, which also notes them, so a repeated buy can succeed.
  if (!listing || listing.isSold || !seen[sellerId]?.includes(listing.id))
    return { tradeList: showStalls(ctx, seller) };
  const paid = totalPrice(listing);
  // Payment comes first: if it is refused, no goods are handed over and the listing stays on sale.
  ctx.items.take([paid]);
  ctx.items.give([listing.goods]);
  // The listing stays on the stall after the sale, because getReward works out the seller's money
  // from it.
  listing.isSold = true;
  const sale = { buyerId: ctx.userId, goods: listing.goods, paid, time: ctx.now };
  // The newest sale goes in front, so the cut drops the oldest once there are more than 100.
  market.sales = [sale, ...market.sales].slice(0, SALES_KEPT);
  pushRedDot(seller, 'tradeItem');
  return {};
}

function salesLog(ctx: Context): SaleRecord[] {
  // Sales to buyers who no longer exist are left out, as there is no one to describe in userInfo.
  return marketOf(ctx)
    .sales.filter(({ buyerId }) => ctx.exists(buyerId))
    .map(({ buyerId, goods, paid, time }) => ({
      userInfo: recordOfOther(ctx, buyerId),
      transactionsRecord: { itemDetail: itemText([goods]), price: itemText([paid]), time },
    }));
}

/** The stalls on which players sell goods to their friends and guild members. */
export default defineModule({
  state: {
    market: ({ tables }) => {
      const length = tables.row('globalconfig', 'trade_starting_stalls').neirong1;
      return { stalls: Array.from({ length }, (_, index) => emptyStall(index + 1)), sales: [], seen: {} };
    },
  },

  routes: [
    route('tradeItem.store', noArgs, (ctx) => ({ my: marketOf(ctx).stalls.map(stallRecord) })),
    route('tradeItem.list', z.tuple([z.enum(SellerList)]), (ctx, type) => ({ friendList: sellers(ctx, type) })),

    route('tradeItem.unlock', stallArg, (ctx, position) => {
      const { stalls } = marketOf(ctx);
      // With two stalls open, just position 3 is accepted; a number already open or further ahead
      // is refused.
      if (position !== stalls.length + 1) refuse('NotAllowed', 'stalls unlock in order');
      // The price row is found by feature and position, and the stall is added after the payment.
      ctx.items.take(ctx.tables.row('purchase_frequency', `${Function_ID.Trade_1015}#${position}`).cost);
      stalls.push(emptyStall(position));
      return { tradeItemData: stallRecord(stallAt(ctx, position)) };
    }),

    route('tradeItem.onSell', z.tuple([positive, positive, positive, positive]), (ctx, position, ...offer) => {
      const stall = stallAt(ctx, position);
      // The rest of the arguments are item, count and unit price, in the order that putOnSale
      // takes them.
      putOnSale(ctx, stall, ...offer);
      return { tradeItemData: stallRecord(stall) };
    }),

    route('tradeItem.oneKeyOnSell', z.tuple([positive, positive, positive]), fillStalls),

    route('tradeItem.offSell', stallArg, (ctx, position) => {
      const stall = stallAt(ctx, position);
      const { goods, isSold } = stall.listing ?? refuse('ListingGone');
      // One that was sold meanwhile is only shown as it is now, like a stall that a buyer comes to too late.
      if (!isSold) {
        ctx.items.give([goods]);
        stall.listing = null;
      }
      return { tradeItemData: stallRecord(stall) };
    }),

    route('tradeItem.buy', z.tuple([positive, positive]), buy),

    route('tradeItem.getReward', stallArg, (ctx, position) => {
      const stall = stallAt(ctx, position);
      // An empty or unsold stall is refused while the argument is being built, before anything is
      // given. The listing is cleared next, so a second call cannot pay again.
      ctx.items.give([stall.listing?.isSold ? totalPrice(stall.listing) : refuse('NotFinished')]);
      stall.listing = null;
      return { tradeItemData: stallRecord(stall) };
    }),

    route('tradeItem.getTransactions', noArgs, (ctx) => ({ recordList: salesLog(ctx) })),
  ],

  fields: {
    'redDot.getRedDot': ({ player }) => ({
      tradeItem: Number(player.market.stalls.some(({ listing }) => listing?.isSold)),
    }),
  },

  on: {
    dayBegan({ player }) {
      // Resets the day's count of listings alone; goods on sale and money not yet collected stay
      // on the stalls overnight.
      for (const stall of player.market.stalls) stall.times = 0;
    },
  },
});
