import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** The red-point module's one question. */
export class RedRequest extends NetRequestBase {
  req_RedInitMsg(): Promise<ApiReply<typeof NetApi.Red_Init> | undefined> {
    return this.sendShared(NetApi.Red_Init);
  }

  /** After an action, of which an answer that is on its way may know nothing. */
  askAnew(): Promise<ApiReply<typeof NetApi.Red_Init> | undefined> {
    return this.sendAnew(NetApi.Red_Init);
  }
}
