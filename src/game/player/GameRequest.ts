/*
 * Sends the requests for start-up data, water claims and growth path rewards through the shared
 * request base. The two start-up calls reject on failure, whereas the growth path calls may
 * resolve to undefined, which their callers must handle. Nothing is stored here: replies go back
 * to the caller.
 */
import type { ItemAmount } from '@/config/ConfigUtil';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiReply, ReplyBase } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import type { WaterSource } from './playerApi';

/** The start-up data, water claims and the growth path. */
export class GameRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.Game_receiveWater], changes: [] },
    { inTurn: [NetApi.GrowPath_DrawReward], perTarget: 1 },
  ];

  /** Rejects on failure, as does `req_InitOther`: loading cannot go on without them. */
  RequestInit(): Promise<ApiReply<'game.init'>> {
    return this.askOrFail(NetApi.Init);
  }

  req_InitOther(): Promise<ApiReply<'game.initOther'>> {
    return this.askOrFail(NetApi.InitOther);
  }

  send_receiveWater(
    type: WaterSource,
    index: number,
    complete: (items: ItemAmount[]) => void,
    fail?: () => void,
    isStillWanted?: () => boolean,
  ): void {
    // Turns the reply's item strings into amounts, so `complete` never sees the raw reply.
    const onReply = ({ deltaItems }: ReplyBase) => complete(PropUtil.GetPropCount_ByString_Array(deltaItems));
    this.sendRequest(NetApi.Game_receiveWater, [type, index], onReply, fail, false, isStillWanted);
  }

  req_GrowPathInit(): Promise<ApiReply<'growthRode.getReceivedReward'> | undefined> {
    return this.sendShared(NetApi.GrowPath_Init);
  }

  req_GrowPathDraw(levels: number[]): Promise<ApiReply<'growthRode.rewardCollection'> | undefined> {
    // The whole list is a single argument: levels 3 and 5 are sent as [[3, 5]].
    return this.promiseSend(NetApi.GrowPath_DrawReward, [levels]);
  }
}
