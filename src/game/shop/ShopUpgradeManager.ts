import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_shop_lv, CJ_shop_map, CJ_task } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { PropUtil } from '@/game/items/PropUtil';
import { NOTICES, UIManager } from '@/ui/UIManager';
import { isFinished, Request, TaskRewardState, UpgradeTaskType } from './ShopUpgrade';
import type { ShopInfo, ShopRecord, ShopTaskRecord } from './shopApi';

const TASK_COLUMNS = {
  [UpgradeTaskType.Flower]: 'flower_task',
  [UpgradeTaskType.Lv]: 'lv_task',
  [UpgradeTaskType.Fight]: 'fighting_task',
  [UpgradeTaskType.FlowerVase]: 'flower_vase_task',
  [UpgradeTaskType.Role]: 'hero_task',
} as const;

/** The shop's own level with its tasks, and the scene that it stands in. */
export class ShopUpgradeManager extends ModuleManagerBase {
  private readonly request = new Request();
  private latest: ShopInfo | undefined;
  private lastBonusesNum = 0;
  /** The map still shows the scene before. */
  private isSceneNew = false;

  /** The record itself, not a copy. */
  get ShopUpgrade(): ShopRecord {
    return this.info.shopInit;
  }

  get UpgradeTaskMap(): readonly ShopTaskRecord[] {
    return this.info.taskList;
  }

  /** The entitlement as the level-up page last showed it. */
  get LastBonusesNum(): number {
    return this.lastBonusesNum;
  }

  get hasRewardToClaim(): boolean {
    return this.UpgradeTaskMap.some((task) => this.isClaimable(task));
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('shop_lv');
  }

  override __SecondLoop__(): void {
    if (this.isSceneNew) this.enterScene();
  }

  /** Of the layout only the saved text changes: the player may just be moving the furniture. */
  override __CatchUp__({ shopInfo }: StartUpData): void {
    GameLogic.Modules.Home.storeOwnDeco(shopInfo.shopInit.decorate);
    if (JSON.stringify(shopInfo) === JSON.stringify(this.info)) return;
    this.RefreshShopUpgradeInfo(shopInfo);
    EventMgr.emit(EventID.SHOPUPGRADE_REFRESH);
  }

  // Tasks

  GetUpgradeTask(type: UpgradeTaskType): ShopTaskRecord | undefined {
    const id = Number(this.GetCurrentShopLvCfg()?.[TASK_COLUMNS[type]]);
    return this.UpgradeTaskMap.find(({ taskId }) => taskId === id);
  }

  /** How many tasks are finished. */
  GetTotalProgress(): number {
    return this.UpgradeTaskMap.filter(isFinished).length;
  }

  /** Unclaimed rewards do not stand in the way. */
  CanUpgrade(): boolean {
    return this.UpgradeTaskMap.every(isFinished);
  }

  /** The first task that is not finished. */
  GetTaskState(): ShopTaskRecord | null {
    return this.UpgradeTaskMap.find((task) => !isFinished(task)) ?? null;
  }

  GetTaskRewardState(taskID: number): TaskRewardState {
    const isClaimed = this.ShopUpgrade.taskReward.some((id) => Number(id) === taskID);
    return isClaimed ? TaskRewardState.Claimed : TaskRewardState.NotClaimed;
  }

  GetShopUpgradeTaskRedPointState(type: UpgradeTaskType): boolean {
    const task = this.GetUpgradeTask(type);
    return task !== undefined && this.isClaimable(task);
  }

  CheckUpgradeTaskRedDotState(): void {
    const isLastLevel = this.GetNextShopCfg() === this.GetCurrentShopLvCfg();
    RedPointUtil.followList(RedDotType.shop, this.hasRewardToClaim || (this.CanUpgrade() && !isLastLevel));
  }

  RecordLastBonusesNum(): void {
    this.lastBonusesNum = this.bonusesNum;
  }

  // Tables

  GetShopLvCfg(lv: number): CJ_shop_lv | undefined {
    return CJTable.Instance.Config_shop_lv_map.get(lv);
  }

  GetCurrentShopLvCfg(): CJ_shop_lv | undefined {
    return this.GetShopLvCfg(this.ShopUpgrade.shopLevel);
  }

  /** At the top level, that level's own row. */
  GetNextShopCfg(): CJ_shop_lv | undefined {
    return this.GetShopLvCfg(this.ShopUpgrade.shopLevel + 1) ?? this.GetCurrentShopLvCfg();
  }

  /** Without an id, the scene in use. */
  GetCurrentShopMapCfg(id = 0): CJ_shop_map | undefined {
    return CJTable.Instance.Config_shop_map_map.get(id || this.ShopUpgrade.sceneId);
  }

  GetShopUpgradeTaskCfg(taskID: number): CJ_task | undefined {
    return CJTable.Instance.Config_task_map.get(taskID);
  }

  // Requests

  async ShopUpgradeInit(complete?: () => void, onError?: () => void): Promise<void> {
    const reply = await this.request.ShopUpgradeInit();
    if (!reply) return onError?.();
    this.RefreshShopUpgradeInfo(reply);
    RedPointUtil.noteFetched(RedDotType.shop);
    complete?.();
    RedPointUtil.Check([RedpointID.RD_ShopUpgrade, RedpointID.RD_ShopTask]);
  }

  ShopUpgradeUp(complete: (deltaItems: string[]) => void): void {
    // The push that raises it may come before the reply.
    const { bonusesNum } = this;
    this.request.ShopUpgrade(({ taskList, deltaItems = [] }) => {
      this.lastBonusesNum = bonusesNum;
      this.RestShopUpgradeInfo(taskList);
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      complete(deltaItems);
      this.CheckUpgradeTaskRedDotState();
      EventMgr.emit(EventID.SHOPUPGRADE_REFRESH);
    });
  }

  ShopUpgradeTaskReward(taskID: number, complete: () => void): void {
    this.request.ShopUpgradeTaskReward(taskID, ({ deltaItems }) => {
      this.SetShopUpgradeTaskReward(taskID);
      GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
      PropUtil.ShowRewardPanel(deltaItems);
      this.CheckUpgradeTaskRedDotState();
      complete();
    });
  }

  /** The new scene starts without furniture. */
  ShopChangeScene(sceneId: number, complete: () => void): void {
    this.request.ShopSceneChange(sceneId, () => {
      complete();
      this.ShopUpgrade.sceneId = sceneId;
      this.ShopUpgrade.decorate = '';
      GameLogic.Modules.Home.storeOwnDeco('');
      this.isSceneNew = true;
      this.enterScene();
    });
  }

  /** Waits while it would interrupt the player. One who is away finds the new scene on their return. */
  private enterScene(): void {
    const { Guide, Home } = GameLogic.Modules;
    const scene = this.GetCurrentShopMapCfg();
    const isBusy = UIManager.Instance.HasViewOpendBeside(...NOTICES) || Guide.isGuideRuning;
    if (GameLogic.Instance.SceneHelper.IsSwitching || isBusy) return;
    this.isSceneNew = false;
    if (scene && Home.is_InMyHome) EventMgr.emit(EventID.CHANGE_SCENE, { Params1: scene.flower_task });
  }

  /** The start-up data's own objects, until the first refresh replaces them. */
  private get info(): ShopInfo {
    return this.latest ?? GameLogic.Modules.User.initData.shopInfo;
  }

  private get bonusesNum(): number {
    const bonus = this.GetCurrentShopLvCfg()?.bonuses[0];
    return bonus ? GameLogic.Modules.Bonus.GetBonusTotalValue(bonus.int(0)) : this.lastBonusesNum;
  }

  private isClaimable(task: ShopTaskRecord): boolean {
    return isFinished(task) && this.GetTaskRewardState(task.taskId) === TaskRewardState.NotClaimed;
  }

  /** Any answer may be the first to tell of a scene whose change went unheard. */
  private RefreshShopUpgradeInfo({ shopInit, taskList }: ShopInfo): void {
    if (shopInit.sceneId !== this.ShopUpgrade.sceneId) {
      this.isSceneNew = true;
      GameLogic.Modules.Home.storeOwnDeco(shopInit.decorate);
    }
    this.latest = { shopInit, taskList };
  }

  private SetShopUpgradeTaskReward(taskID: number): void {
    if (this.GetTaskRewardState(taskID) === TaskRewardState.NotClaimed) this.ShopUpgrade.taskReward.push(taskID);
  }

  private RestShopUpgradeInfo(taskList: ShopTaskRecord[]): void {
    const { info } = this;
    info.taskList = taskList;
    info.shopInit.shopLevel++;
    info.shopInit.taskReward = [];
  }
}
