import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';
import type { PoolRecord } from './drawsApi';

type DrawOutcome = [deltas: PropCount_Model[], times: number, rewards: PropCount_Model[]];

/**
 * The calls about the draw pools. Each gives nothing after a failure. The draw is not among the actions, as its result
 * view would wait for ever for one that was ignored; that view keeps the player from making two.
 */
export class FlowerWishRequest extends NetRequestBase {
  async req_info(): Promise<PoolRecord[] | undefined> {
    return (await this.sendShared(NetApi.draw_info))?.drawList;
  }

  async req_draw(drawId: number, count: number): Promise<DrawOutcome | undefined> {
    const reply = await this.promiseSend(NetApi.draw_draw, [drawId, count]);
    if (!reply) return undefined;
    this.order.noteChange();
    // Not merged: two equal rewards are two cards.
    const rewards = reply.getReward.flatMap((text) => PropUtil.GetPropCount_ByString(text) ?? []);
    return [PropUtil.GetPropCount_ByString_Array(reply.deltaItems), reply.times, rewards];
  }
}
