import { toInt } from '@/config/ConfigObjectParam';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';
import type { LvRewardStatus } from './lvRewardApi';

export class LvRewardRequest extends NetRequestBase {
  lvRewardStatusInfo(complete: OnReply<'lvReward_info'>): void {
    this.askShared(NetApi.lvReward_info, [], complete);
  }
}

/** The statuses of the level rewards. The growth path has taken its place: it is in no start group. */
export class LvRewardManage extends ModuleManagerBase {
  /** By rising level. */
  lvGetStatusArr: { id: number; status: LvRewardStatus }[] | undefined;
  private readonly request = new LvRewardRequest();

  static get Instance(): LvRewardManage {
    return LvRewardManage.GetInstance();
  }

  lvRewardStatusInfo(complete: () => void): void {
    this.request.lvRewardStatusInfo(({ rewardInfo = {} }) => {
      // Whole-number keys are listed in rising order.
      this.lvGetStatusArr = Object.entries(rewardInfo).map(([id, status]) => ({
        id: toInt(id),
        status: toInt(status),
      }));
      complete();
    });
  }
}
