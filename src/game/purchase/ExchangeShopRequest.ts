import { CallOrder } from '@/net/CallOrder';
import { NetApi } from '@/net/NetApi';
import { type Actions, NetRequestBase, type OnReply } from '@/net/NetRequestBase';

export class ExchangeShopRequest extends NetRequestBase {
  protected override readonly actions: Actions = [[NetApi.Shop_ExchangeShopRefresh, NetApi.Shop_ExchangeShopGoods]];
  // Some goods go to the guild, whose stock comes with its own record.
  protected override readonly order = CallOrder.common;

  req_Init(shopId: number, complete: OnReply<'exchangeShop.init'>): void {
    this.askShared(NetApi.Shop_ExchangeShopInit, [shopId], complete);
  }

  req_Refresh(shopId: number, complete: OnReply<'exchangeShop.refresh'>): void {
    this.sendRequest(NetApi.Shop_ExchangeShopRefresh, [shopId], complete);
  }

  req_Exchange(shopId: number, goods: string[], complete: OnReply<'exchangeShop.exchange'>): void {
    this.sendRequest(NetApi.Shop_ExchangeShopGoods, [shopId, goods], complete);
  }
}
