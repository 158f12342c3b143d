import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';

export class ExchangeShopRequest extends NetRequestBase {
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
