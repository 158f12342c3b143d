import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';
import type { SellerList } from './tradeApi';

export type SellerListReply = ApiReply<'tradeItem.list'> | undefined;

export class TradeRequest extends NetRequestBase {
  /** The request layer drops a request that is already on its way, so the second asker shares the first's. */
  private readonly listsInFlight = new Map<SellerList, Promise<SellerListReply>>();

  store(done: OnReply<'tradeItem.store'>): void {
    this.sendRequest(NetApi.tradeItem_store, [], done);
  }

  list(type: SellerList): Promise<SellerListReply> {
    const reply =
      this.listsInFlight.get(type) ??
      this.promiseSend(NetApi.tradeItem_list, [type]).finally(() => this.listsInFlight.delete(type));
    this.listsInFlight.set(type, reply);
    return reply;
  }

  unlock(position: number, done: OnReply<'tradeItem.unlock'>): void {
    this.sendRequest(NetApi.tradeItem_unlock, [position], done);
  }

  onSell(position: number, itemId: number, count: number, price: number, done: OnReply<'tradeItem.onSell'>): void {
    this.sendRequest(NetApi.tradeItem_onSell, [position, itemId, count, price], done);
  }

  oneKeyOnSell(itemId: number, count: number, price: number, done: OnReply<'tradeItem.oneKeyOnSell'>): void {
    this.sendRequest(NetApi.tradeItem_oneKeyOnSell, [itemId, count, price], done);
  }

  offSell(position: number, done: OnReply<'tradeItem.offSell'>): void {
    this.sendRequest(NetApi.tradeItem_offSell, [position], done);
  }

  buy(position: number, sellerId: number, done: OnReply<'tradeItem.buy'>): void {
    this.sendRequest(NetApi.tradeItem_buy, [position, sellerId], done);
  }

  getReward(position: number, done: OnReply<'tradeItem.getReward'>): void {
    this.sendRequest(NetApi.tradeItem_getReward, [position], done);
  }

  getTransactions(done: OnReply<'tradeItem.getTransactions'>): void {
    this.sendRequest(NetApi.tradeItem_getTransactions, [], done);
  }
}
