import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { ActionID } from '@/game/guide/ActionID';
import type { VIPInfoData, VIPLvRewardData } from './purchaseApi';
import { VIPRequest } from './VIPRequest';

/** The VIP record. The head bar shows a copy of the level that the server pushes to the player's record. */
export class VIPManager extends ModuleManagerBase {
  private readonly request = new VIPRequest();
  private vipInfo: VIPInfoData | undefined;

  get VipInfo(): VIPInfoData | undefined {
    return this.vipInfo;
  }

  set VipInfo(record: VIPInfoData) {
    this.vipInfo = record;
    RedPointUtil.Check(RedpointID.RD_VIP);
  }

  /** The level that the last jump asked for, or 0. */
  get JumpParams(): number {
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_VIPView)?.Params1 ?? 0;
  }

  /** The lowest level reached whose gift is still there. */
  get firstUnclaimedLevel(): number | undefined {
    const { level = 0, rewardId = [] } = this.vipInfo ?? {};
    for (let each = 1; each <= level; each++) if (!rewardId.includes(each)) return each;
    return undefined;
  }

  override async __start_async_cb_(): Promise<void> {
    await this.loadTables('vip_level');
    await this.reload();
  }

  override __OnEnterMap__(): void {
    EventMgr.on(EventID.RECHARGE_DONE_UPDATE, this.reload, this);
    EventMgr.on(EventID.RENEW_ANSWERS, this.reload, this);
  }

  override __OnQuitMap__(): void {
    EventMgr.off(EventID.RECHARGE_DONE_UPDATE, this.reload, this);
    EventMgr.off(EventID.RENEW_ANSWERS, this.reload, this);
  }

  GetVIPInfo(): Promise<VIPInfoData | undefined> {
    return this.request.send_RequestVIPInfo();
  }

  GetVIPLvReward(level: number): Promise<VIPLvRewardData | undefined> {
    return this.request.send_RequestVIPLvReward(level);
  }

  CheckVIPRedDotState(): boolean {
    return this.firstUnclaimedLevel !== undefined;
  }

  /** Fetches and stores the record, and tells whether it came. */
  async reload(): Promise<boolean> {
    const record = await this.GetVIPInfo();
    if (record) this.VipInfo = record;
    return record !== undefined;
  }
}
