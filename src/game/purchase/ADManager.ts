import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_advertising } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { App } from '@/launcher/App';
import { SDKManager } from '@/net/sdk/SDKManager';
import { AD_Request, type ADReply } from './AD_Request';
import { ADBase } from './ADBase';
import { ADGiftType } from './advertApi';

/** Rewarded adverts: plays the video, records the view, and leaves the reward to the caller. */
export class ADManager extends ModuleManagerBase {
  private readonly adRequest = new AD_Request();
  private _adInfoMap = new Map<number, ADBase>();
  private adRedProgress = 0;
  private _adReward: number[] = [];
  /** Ends the wait of the video that was started last. */
  private endPlay: ((completed: boolean) => void) | undefined;
  /** The adverts whose view is being reported, in which time another tap means the same view. */
  private readonly reporting = new Set<number>();

  static get Instance(): ADManager {
    return ADManager.GetInstance();
  }

  /** The videos watched today. */
  get ADRedPorgress(): number {
    return this.adRedProgress;
  }

  override __Awake__(): void {
    if (App.IsAndroid) SDKManager.Instance.ad.startWithAppId();
  }

  override async __start_async_cb_(): Promise<void> {
    await this.protected_LoadConfigs(['advertising']);
  }

  override __OnEnterGame__(): void {
    this.refreshMilestones();
    EventMgr.on(EventID.CAUGHT_UP, this.refreshMilestones, this);
  }

  override __CatchUp__({ advertising, advertisingProgress }: StartUpData): void {
    this.InitAllInfo(advertising, advertisingProgress);
  }

  InitAllInfo(counterTexts: readonly string[], progress: number): void {
    const counters = counterTexts.map((text) => new ADBase(text));
    this._adInfoMap = new Map(counters.map((counter) => [counter.id, counter]));
    this.adRedProgress = progress;
  }

  GetADConfigList(functionId: number): CJ_advertising[] {
    const rows = CJTable.Instance.Config_advertising_map.values();
    return rows.filter((row) => row.function_id === functionId).sort((a, b) => a.sort - b.sort);
  }

  GetADInfo(adId: number): ADBase | undefined {
    return this._adInfoMap.get(adId);
  }

  GetADFlowerOrder(): ADBase | undefined {
    return this.firstOf(Function_ID.FlowerOrder_1004);
  }

  GetADWeater(): ADBase | undefined {
    return this.firstOf(Function_ID.BuyWaterCostBunus_1008);
  }

  GetADPlantSpeed(): ADBase | undefined {
    return this.firstOf(Function_ID.Plant_1009);
  }

  /** Whether the milestone of this many videos was claimed. */
  GetProgressReward(target: number): boolean {
    return this._adReward.includes(target);
  }

  set SetProgressReward(target: number) {
    this._adReward.push(target);
  }

  async req_ADGiftInit(): ReturnType<AD_Request['req_ADGiftInit']> {
    const reply = await this.adRequest.req_ADGiftInit();
    if (!reply) return undefined;
    this._adReward = reply.advertisingProcessReward;
    RedPointUtil.Check(RedpointID.RD_Recharge);
    return reply;
  }

  /** `onWatched` runs after the video, just before its view is reported. */
  WatchAD(adId: number, callback: (reply: ADReply) => void, isFree = false, onWatched?: () => void): void {
    const skipsVideo = isFree || GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.AD_Free_2007);
    if (skipsVideo) void this.ShowAD(adId, callback, false, onWatched);
    else this.TriggerAction(() => void this.ShowAD(adId, callback, true, onWatched));
  }

  async ShowAD(
    adId: number,
    callback: (reply: ADReply) => void,
    playsVideo = false,
    onWatched?: () => void,
  ): Promise<void> {
    if (this.reporting.has(adId)) return;
    if (playsVideo && !(await this.GetADStatus())) return TipsUtil.ShowFloat('广告未准备好');
    if (playsVideo && !(await this.PlayAD())) return TipsUtil.ShowFloat('广告未播放完成');
    onWatched?.();
    this.reporting.add(adId);
    const reply = await this.RedAD(this.GetADInfo(adId));
    this.reporting.delete(adId);
    if (reply) callback(reply);
    else TipsUtil.ShowFloat('观看次数不足');
  }

  /** Goes on unless the month card is offered instead. */
  private TriggerAction(goOn: () => void): void {
    if (GameLogic.Modules.TriggerGift.ShowMonthCardPropView()) goOn();
  }

  private async RedAD(counter: ADBase | undefined): Promise<ADReply | undefined> {
    if (!counter || counter.RemainderNum <= 0) return undefined;
    const reply = await this.adRequest.req_RedAD(counter.id);
    if (!reply) return undefined;
    // A catch-up may have brought new counters.
    this.GetADInfo(counter.id)?.RedADNum();
    if (counter.adCfg?.gift_type === ADGiftType.Video) this.adRedProgress++;
    EventMgr.emit(EventID.AD_PROGRESS_UPDATE);
    return reply;
  }

  private async GetADStatus(): Promise<boolean> {
    if (!App.IsAndroid) return true;
    return SDKManager.Instance.ad.isReady().then(
      ({ result }) => Boolean(result?.data?.isReady),
      () => false,
    );
  }

  /** Tells whether the video was watched to its end. */
  private async PlayAD(): Promise<boolean> {
    if (!(await this.GetADStatus())) {
      TipsUtil.ShowFloat('广告未准备好');
      return false;
    }
    // The bridge reports only on the latest video, so an earlier one would wait for ever.
    this.endPlay?.(false);
    return new Promise((end) => {
      this.endPlay = end;
      const complete = () => end(true);
      const abandon = () => end(false);
      // Without a host there is no video to wait for.
      SDKManager.Instance.ad
        .playstart(complete, undefined, abandon)
        .then(App.IsAndroid ? undefined : complete, abandon);
    });
  }

  /** Without the claimed milestones, the main screen's badge would call them all claimable. */
  private refreshMilestones(): void {
    if (this.adRedProgress > 0 || this._adReward.length > 0) void this.req_ADGiftInit();
  }

  private firstOf(functionId: Function_ID): ADBase | undefined {
    return [...this._adInfoMap.values()].find((counter) => counter.adCfg?.function_id === functionId);
  }
}
