import type { PlayerRecord } from '@/game/player/playerApi';

export enum SellerList {
  Friends = 1,
  Guild = 2,
}

/** Values of an item's `list_type`. */
export enum ListingType {
  None = 0,
  Prop = 1,
  Flower = 2,
}

/** The client merges this into what it has, so an emptied stall says so with zeros. */
export interface StallRecord {
  /** From 1. */
  position: number;
  itemId: number;
  num: number;
  /** Of one unit, as an item string; empty without goods. */
  price: string;
  /** Listings made on this stall today. */
  times: number;
  /** 1 while the money for the goods waits to be collected. */
  hasReward: number;
}

export interface SellerRecord {
  userInfo: PlayerRecord;
  tradeList: StallRecord[];
}

export interface SaleRecord {
  /** The buyer. */
  userInfo: PlayerRecord;
  /** The goods and what was paid for all of them, as item strings. */
  transactionsRecord: { itemDetail: string; price: string; time: number };
}

type OneStall = { tradeItemData?: StallRecord };

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** Exactly the unlocked stalls, in order. */
    'tradeItem.store': { args: []; reply: { my: StallRecord[] } };
    'tradeItem.list': { args: [type: SellerList]; reply: { friendList?: SellerRecord[] } };
    'tradeItem.unlock': { args: [position: number]; reply: OneStall };
    'tradeItem.onSell': { args: [position: number, itemId: number, count: number, price: number]; reply: OneStall };
    'tradeItem.oneKeyOnSell': {
      args: [itemId: number, count: number, price: number];
      reply: { tradeItemList: StallRecord[] };
    };
    'tradeItem.offSell': { args: [position: number]; reply: OneStall };
    /** With `tradeList` nothing was bought: the stall is no longer as the buyer saw it. */
    'tradeItem.buy': { args: [position: number, sellerId: number]; reply: { tradeList?: StallRecord[] } };
    'tradeItem.getReward': { args: [position: number]; reply: OneStall };
    'tradeItem.getTransactions': { args: []; reply: { recordList?: SaleRecord[] } };
  }
}
