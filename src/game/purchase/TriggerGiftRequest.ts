import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';

/** Asks for the gifts that are on offer. */
export class TriggerGiftRequest extends NetRequestBase {
  req_GiftInit(complete: OnReply<'TriggerGiftPack.info'>): void {
    this.sendRequest(NetApi.TriggerGift_Init, [], complete);
  }
}
