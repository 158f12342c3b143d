import type { ItemAmount } from '@/config/ConfigUtil';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';
import type { WaterSource } from './playerApi';

/** The start-up data, water claims and the growth path. */
export class GameRequest extends NetRequestBase {
  private growPathReply: Promise<ApiReply<'growthRode.getReceivedReward'>> | undefined;

  /** Rejects on failure, as does `req_InitOther`: loading cannot go on without them. */
  RequestInit(): Promise<ApiReply<'game.init'>> {
    return new Promise((resolve, reject) => this.sendRequest(NetApi.Init, [], resolve, reject));
  }

  req_InitOther(): Promise<ApiReply<'game.initOther'>> {
    return new Promise((resolve, reject) => this.sendRequest(NetApi.InitOther, [], resolve, reject));
  }

  send_receiveWater(type: WaterSource, index: number, complete: (items: ItemAmount[]) => void): void {
    this.sendRequest(NetApi.Game_receiveWater, [type, index], ({ deltaItems }) =>
      complete(PropUtil.GetPropCount_ByString_Array(deltaItems)),
    );
  }

  /** Never settles after a failure. */
  /** A level-up and the view may ask at once. They share the reply, as the second request would be dropped. */
  req_GrowPathInit(): Promise<ApiReply<'growthRode.getReceivedReward'>> {
    this.growPathReply ??= new Promise((resolve) => {
      const forget = () => {
        this.growPathReply = undefined;
      };
      const onReply = (reply: ApiReply<'growthRode.getReceivedReward'>) => {
        forget();
        resolve(reply);
      };
      this.sendRequest(NetApi.GrowPath_Init, [], onReply, forget);
    });
    return this.growPathReply;
  }

  req_GrowPathDraw(levels: number[]): Promise<ApiReply<'growthRode.rewardCollection'> | undefined> {
    return this.promiseSend(NetApi.GrowPath_DrawReward, [levels]);
  }
}
