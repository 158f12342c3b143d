import { activityOrder } from '@/game/activity/activityOrder';
import { NetApi } from '@/net/NetApi';
import { type Actions, NetRequestBase } from '@/net/NetRequestBase';
import type { VIPInfoData, VIPLvRewardData } from './purchaseApi';

/** Each call gives nothing after a failure. */
export class VIPRequest extends NetRequestBase {
  protected override readonly actions: Actions = [NetApi.RoleInfo_vipLvReward];
  protected override readonly order = activityOrder;

  async send_RequestVIPInfo(): Promise<VIPInfoData | undefined> {
    return (await this.sendShared(NetApi.RoleInfo_vipInfo))?.vipInfo;
  }

  send_RequestVIPLvReward(level: number): Promise<VIPLvRewardData | undefined> {
    return this.promiseSend(NetApi.RoleInfo_vipLvReward, [level]);
  }
}
