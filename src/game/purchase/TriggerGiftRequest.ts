import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** Asks for the gifts that are on offer. It gives nothing after a failure. */
export class TriggerGiftRequest extends NetRequestBase {
  req_TriggerGiftInit(): Promise<ApiReply<'TriggerGiftPack.info'> | undefined> {
    return this.sendAnew(NetApi.TriggerGift_Init);
  }
}
