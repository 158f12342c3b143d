/*
 * Sends the draw pool calls and turns item strings into models, so that LotteryManager can store
 * the counts and update the bag.
 */
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import type { PoolRecord } from './drawsApi';

/**
 * The first and last entries share a type, so swapping them would still compile and put the wrong
 * items into the bag.
 */
type DrawOutcome = [deltas: PropCount_Model[], times: number, rewards: PropCount_Model[]];

/** The calls about the draw pools. Each gives nothing after a failure. */
export class FlowerWishRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [{ alone: [NetApi.draw_draw], perTarget: 1 }];

  async req_info(): Promise<PoolRecord[] | undefined> {
    return (await this.sendShared(NetApi.draw_info))?.drawList;
  }

  /**
   * A reward string that parses to nothing is dropped, so there may be fewer rewards than strings.
   */
  async req_draw(drawId: number, count: number): Promise<DrawOutcome | undefined> {
    const reply = await this.promiseSend(NetApi.draw_draw, [drawId, count]);
    if (!reply) return undefined;
    // Not merged: two equal rewards are two cards.
    const rewards = reply.getReward.flatMap((text) => PropUtil.GetPropCount_ByString(text) ?? []);
    return [PropUtil.GetPropCount_ByString_Array(reply.deltaItems), reply.times, rewards];
  }
}
