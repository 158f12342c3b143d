import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** The calls about activities. */
export class ActivityRequest extends NetRequestBase {
  req_time(): Promise<ApiReply<'activity.times'> | undefined> {
    return this.promiseSend(NetApi.Activity_Time, []);
  }
}
