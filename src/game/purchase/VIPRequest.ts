/*
 * Fetches the VIP record and claims the gift of a VIP level. The record is taken out of its reply,
 * while the reply to a claim is passed on whole.
 */
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import type { VIPInfoData, VIPLvRewardData } from './purchaseApi';

/** Each call gives nothing after a failure. */
export class VIPRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [{ inTurn: [NetApi.RoleInfo_vipLvReward], perTarget: 1 }];

  async send_RequestVIPInfo(): Promise<VIPInfoData | undefined> {
    // A missing reply becomes undefined, on which VIPManager.reload keeps the record it has.
    return (await this.sendShared(NetApi.RoleInfo_vipInfo))?.vipInfo;
  }

  send_RequestVIPLvReward(level: number): Promise<VIPLvRewardData | undefined> {
    return this.promiseSend(NetApi.RoleInfo_vipLvReward, [level]);
  }
}
