/*
 * Sends the id of a share and hands back the server's reward record, after merging the argument
 * and reply types of this call into the shared API map.
 */
import type { ShareRecord } from '@/game/flowers/flowersApi';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

declare module '@/net/ApiMap' {
  interface ApiMap {
    'sundry.getShareReward': { args: [shareId: number]; reply: ShareRecord };
  }
}

/** Asks for the reward of a share. */
export class Share_Request extends NetRequestBase {
  req_Share(shareId: number): Promise<ApiReply<'sundry.getShareReward'> | undefined> {
    return this.promiseSend(NetApi.Share_Share, [shareId]);
  }
}
