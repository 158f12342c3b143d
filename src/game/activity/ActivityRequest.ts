import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';

/** The calls about activities. TODO(activity): all but the calendar's. */
export class ActivityRequest extends NetRequestBase {
  req_all_activity(): Promise<ApiReply<'activity.times'> | undefined> {
    return this.promiseSend(NetApi.Activity_Time, []);
  }
}
