/*
 * Sends the exchange shop messages and declares how they affect each other. Refresh and exchange
 * take turns, and both are listed as changing what init and the guild info return. Init goes out
 * as a shared ask, while refresh alone carries a test of whether it is still wanted.
 */
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';

export class ExchangeShopRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    {
      inTurn: [NetApi.Shop_ExchangeShopRefresh, NetApi.Shop_ExchangeShopGoods],
      // Some goods go to the guild, whose stock comes with its own record.
      changes: [NetApi.Shop_ExchangeShopInit, NetApi.Guild_Info],
    },
  ];

  req_Init(shopId: number, complete: OnReply<'exchangeShop.init'>): void {
    this.askShared(NetApi.Shop_ExchangeShopInit, [shopId], complete);
  }

  req_Refresh(shopId: number, complete: OnReply<'exchangeShop.refresh'>, isStillWanted: () => boolean): void {
    this.sendRequest(NetApi.Shop_ExchangeShopRefresh, [shopId], complete, undefined, false, isStillWanted);
  }

  req_Exchange(shopId: number, goods: string[], complete: OnReply<'exchangeShop.exchange'>): void {
    this.sendRequest(NetApi.Shop_ExchangeShopGoods, [shopId, goods], complete);
  }
}
