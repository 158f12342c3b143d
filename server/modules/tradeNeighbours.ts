import { Function_ID } from '@/core/unlock/Function_ID';
import { ListingType, SellerList } from '@/game/social/trade/tradeApi';
import { type Context, defineModule } from '../kit';
import { areFriends } from '../rules/friends';
import { isNeighbour, later, someNeighbour } from '../rules/neighbours';
import {
  emptyStall,
  freeStalls,
  isOnSale,
  type Listing,
  listingLimits,
  totalPrice,
  tradingPartners,
} from '../rules/stalls';

declare module '../core/state' {
  interface Announcements {
    bargainSpotted: { sellerId: number; listingId: number };
  }
}

/** The rare things are for the player to earn. */
const HIGHEST_GRADE_SOLD = 3;
const LOT_SIZES: Readonly<Record<number, readonly [least: number, most: number]>> = {
  [ListingType.Prop]: [1, 3],
  [ListingType.Flower]: [5, 20],
};

/** Places in an item's price range, in percent. They never ask less than they pay, so reselling to them gains nothing. */
const PRICE_PERCENT = { bargain: 35, fair: 50, dearestAsked: 70 };

function priceAt(ctx: Context, itemId: number, percent: number): number {
  const { lowest, highest } = listingLimits(ctx, itemId);
  return lowest + Math.round(((highest - lowest) * percent) / 100);
}

function costsAtMost(ctx: Context, { goods, price }: Listing, percent: number): boolean {
  return price.count <= priceAt(ctx, goods.itemId, percent);
}

function neighbourAmongPartners(ctx: Context): Context {
  const partners = tradingPartners(ctx);
  return someNeighbour(ctx, ({ account }) => partners.includes(account.userId));
}

/** So that their shops differ in size. */
function enlargeShop({ player, tables, userId }: Context): void {
  const { stalls } = player.market;
  const most = tables.rows('purchase_frequency').filter((row) => row.function_id === Function_ID.Trade_1015).length;
  while (stalls.length < most - (userId % 3)) stalls.push(emptyStall(stalls.length + 1));
}

/** The goods come from nowhere. */
function restock(neighbour: Context): void {
  const { random, tables, player } = neighbour;
  enlargeShop(neighbour);
  for (const { position, listing, times } of player.market.stalls) {
    if (listing?.isSold) neighbour.call('tradeItem.getReward', position);
    // What nobody wanted on an earlier day would hold its stall for ever.
    else if (listing && times === 0) neighbour.call('tradeItem.offSell', position);
  }
  const wares = tables.rows('items').filter((item) => item.list_type && item.item_grade_id <= HIGHEST_GRADE_SOLD);
  for (const { position } of freeStalls(neighbour)) {
    const { id, list_type } = random.pick(wares);
    const { mostUnits } = listingLimits(neighbour, id);
    const count = Math.min(mostUnits, random.int(...(LOT_SIZES[list_type] ?? [1, 1])));
    const price = priceAt(neighbour, id, random.int(PRICE_PERCENT.fair, PRICE_PERCENT.dearestAsked));
    neighbour.items.give(id, count);
    neighbour.call('tradeItem.onSell', position, id, count, price);
  }
}

/** The money comes from nowhere too. */
function buyListing(neighbour: Context, seller: Context, listingId: number): void {
  const stall = seller.player.market.stalls.filter(isOnSale).find(({ listing }) => listing.id === listingId);
  if (!stall) return;
  neighbour.items.give([totalPrice(stall.listing)]);
  neighbour.call('tradeItem.list', areFriends(neighbour, seller.userId) ? SellerList.Friends : SellerList.Guild);
  neighbour.call('tradeItem.buy', stall.position, seller.userId);
}

/** The neighbours at the market: they stock their stalls, snap up what is cheap, and in time buy what is fair. */
export default defineModule({
  on: {
    // A neighbour opens for the day when a real player first looks.
    marketBrowsed(ctx, { sellerIds }) {
      if (isNeighbour(ctx)) return;
      for (const seller of sellerIds.map((userId) => ctx.other(userId)).filter(isNeighbour)) {
        if (seller.player.market.stalls.every(({ times }) => times === 0)) restock(seller);
      }
    },

    goodsListed(ctx, { listing }) {
      if (isNeighbour(ctx) || !costsAtMost(ctx, listing, PRICE_PERCENT.bargain)) return;
      if (!tradingPartners(ctx).some((userId) => ctx.neighbourIds.includes(userId))) return;
      const details = { sellerId: ctx.userId, listingId: listing.id };
      later(neighbourAmongPartners(ctx), ctx.random.int(20, 45), 'bargainSpotted', details);
    },

    bargainSpotted: (ctx, { sellerId, listingId }) => buyListing(ctx, ctx.other(sellerId), listingId),
  },

  habits: {
    stockStalls: { everySeconds: 180, act: (ctx) => restock(neighbourAmongPartners(ctx)) },
    buyGoods: {
      everySeconds: 300,
      act(ctx) {
        const onSale = ctx.random.shuffled(ctx.player.market.stalls.filter(isOnSale));
        const stall = onSale.find(({ listing }) => costsAtMost(ctx, listing, PRICE_PERCENT.fair));
        if (stall) buyListing(neighbourAmongPartners(ctx), ctx, stall.listing.id);
      },
    },
  },
});
