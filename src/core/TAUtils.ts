import { PropUtil } from '@/game/items/PropUtil';
import type { RawReply } from '@/net/http/RequestRecord';
import { NetApi } from '@/net/NetApi';
import { SDKManager } from '@/net/sdk/SDKManager';

/** Reports the items that a reply gave or took, as one analytics event named after the call. */
export class TAUtils {
  static check_track_deltaItems(api: string, reply: RawReply | undefined): void {
    if (reply?.code !== 0) return;
    const deltas = api === NetApi.draw_draw ? reply.getReward : reply.deltaItems;
    if (!Array.isArray(deltas)) return;
    const items = PropUtil.GetPropCount_ByString_Array(deltas.filter((delta) => typeof delta === 'string')).map(
      ({ itemId, count }) => ({ item_id: itemId, item_num: count }),
    );
    if (items.length > 0) void SDKManager.Instance.think.track(api.replace('.', '_'), { items });
  }
}
