/*
 * Sends the two advert messages: one carries the id of a watched advert, the other asks for the
 * advert gifts as a shared send. Both can resolve to undefined.
 */
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

export type ADReply = ApiReply<'advertising.recordAdvertisingView'>;

/** Records watched adverts. Each call gives nothing after a failure. */
export class AD_Request extends NetRequestBase {
  req_RedAD(adId: number): Promise<ADReply | undefined> {
    return this.promiseSend(NetApi.AD_RedAD, [adId]);
  }

  req_ADGiftInit(): Promise<ApiReply<'advertising.advertisingRewardInit'> | undefined> {
    return this.sendShared(NetApi.AD_GiftInit);
  }
}
