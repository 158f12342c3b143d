/*
 * Keeps the state of the tour and carries out its actions. Opening it fetches the records, loads
 * the tables of the current chapters and builds their models, in that order, since each step takes
 * its names or rows from the one before. Replies and battle results are written into the stored
 * area objects, then announced by `Pve_FlushTourData`, with a badge check where a single area
 * changes. The flower cart's claims and upgrades go through `PveRequest` and are entered here in
 * both cart and bag.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_pve_area } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { firstAmount } from '@/config/ConfigUtil';
import { isPveAreaTableName, isPveChapterTableName } from '@/config/tables/pveTables';
import { GameLogic } from '@/core/GameLogic';
import { loadTables } from '@/core/loadTables';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { ShowReward } from '@/game/items/ShowReward';
import { FailureText } from '@/ui/FailureMessage';
import { type OpenOptions, UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { PkManager, type PkOpening } from './battle/PkManager';
import type { PkResult } from './battle/PkRequest';
import type { PkInfo } from './battle/PkUserInfo';
import { PveChapterModel } from './PveChapterModel';
import type { PveHuacheData } from './PveHuacheData';
import type { PveLevelModel } from './PveLevelModel';
import { PveRequest } from './PveRequest';
import type { PveTourData } from './PveTourData';
import { AreaStatus, PkType } from './pveApi';
import { PVE_GUIDE, PveGuideStep } from './pveGuide';
import { areaOf, areaTableName, chapterTableName } from './pveIds';

/**
 * The tour: the progress in each area, the models of their current chapters, and the flower cart. All of it is empty
 * until the tour is first opened, and a chapter's table is loaded only when an area has reached it.
 */
export class PveManager extends ModuleManagerBase {
  private readonly req = new PveRequest();
  /**
   * Missing until the first records arrive, then replaced as a whole by each later fetch. Read it
   * anew instead of holding on to it.
   */
  private _huacheData: PveHuacheData | undefined;
  private readonly _tourDatas = new Dictionary<number, PveTourData>();
  /**
   * Keyed by chapter id, and holds just the chapters that were current at the last
   * `updateChaptersCfg`.
   */
  private _chapterModels = new Dictionary<number, PveChapterModel>();

  static get Instance(): PveManager {
    return PveManager.GetInstance();
  }

  override async __start_async_cb_(): Promise<void> {
    // Has to finish first, because the names of the area tables are made from the keys of
    // `pve_tour`.
    await this.loadTables('pve_tour', 'monster', 'cruise_car');
    void this.loadCfgs(areaTableNames());
  }

  override __OnEnterMap__(): void {
    EventMgr.on(EventID.PK_END, this.pkend, this);
    EventMgr.on(EventID.RENEW_ANSWERS, this.onCaughtUp, this);
  }

  override __OnQuitMap__(): void {
    EventMgr.off(EventID.PK_END, this.pkend, this);
    EventMgr.off(EventID.RENEW_ANSWERS, this.onCaughtUp, this);
  }

  /**
   * Lets the cart notice when its first earnings are due. Before the tour has been opened there is
   * no cart to ask.
   */
  override __SecondLoop__(): void {
    this._huacheData?.secondLoopCountAfkRewardFlag();
  }

  // Areas

  async OpenPve(openParam?: OpenOptions): Promise<void> {
    // A second tap during the opening would otherwise send the requests and open the view again.
    if (UIManager.Instance.checkIsOpening(ViewType.PveTourView)) return;
    if (await this.refresh()) {
      // `params` is set last, so any that came in `openParam` are dropped.
      UIManager.Instance.Open(ViewType.PveTourView, { ...openParam, params: undefined });
      return;
    }
    // Its guide leaves the player nothing to tap.
    const isAwaited = () => GameLogic.Modules.Guide.IsStepRuning(PVE_GUIDE, PveGuideStep.Stop);
    if (isAwaited()) await EventMgr.Instance.sleep(1);
    // Asked again after the pause, as the guide may have moved on. While its step is running the
    // opening is retried, otherwise the player gets the failure text.
    if (isAwaited()) await this.OpenPve(openParam);
    else TipsUtil.ShowFloat(FailureText.Tap);
  }

  private async refresh(): Promise<boolean> {
    if (!(await this.req_newTourDatas())) return false;
    await this.updateChaptersCfg();
    // Clears the flag behind the badge's `ServerFlag` condition, now that the player has the fresh
    // state.
    RedPointUtil.ChangeRedDotState(Function_ID.PVE_1039, 0);
    return true;
  }

  private async onCaughtUp(): Promise<void> {
    // If the tour has never been opened there is nothing to renew.
    if (!this._huacheData || !(await this.refresh())) return;
    // `initNewTourDatas` announced the areas before the chapter models were rebuilt. This second
    // round lets listeners read the new models.
    for (const area of this._tourDatas.values()) EventMgr.emit(EventID.Pve_FlushTourData, { Params1: area });
  }

  /** Tells whether the records came. */
  async req_newTourDatas(): Promise<boolean> {
    const info = await this.req.req_info();
    if (!info) return false;
    this._huacheData = info.huacheData;
    this.initNewTourDatas(info.list);
    return true;
  }

  initNewTourDatas(list: readonly PveTourData[]): void {
    for (const fresh of list) {
      // A known area keeps its object, because screens hold on to it, and takes over just the
      // changing fields. A new area is added without an event.
      const stored = this.getTourData(fresh.areaId);
      if (stored) {
        Object.assign(stored, { power: fresh.power, id: fresh.id, status: fresh.status });
        EventMgr.emit(EventID.Pve_FlushTourData, { Params1: stored });
      } else {
        this._tourDatas.add(fresh.areaId, fresh);
      }
    }
  }

  getTourData(areaId: number): PveTourData | undefined {
    return this._tourDatas.get(areaId);
  }

  /**
   * An area's `id` is that of its current level, not of the area.
   */
  getActiveLevel(areaId: number): number | undefined {
    return this.getTourData(areaId)?.id;
  }

  updatePower(areaId: number, power: number): void {
    this.changeArea(areaId, { power });
  }

  /** Whether the area has a next opponent, and the player's charm there is enough for them. */
  canChallenge(areaId: number): boolean {
    const area = this.getTourData(areaId);
    if (!area || area.status === AreaStatus.Finished) return false;
    // Goes from the area to its chapter's model, then to the active level and its opponent. A gap
    // anywhere on that way gives false. Equal power is enough: 500 against 500 may be fought.
    const monster = this.getChapterData(area.CurrentActiveChapterID)?.activeLevel?.monsterCfg;
    return monster !== undefined && area.power >= monster.monsterpower;
  }

  // Chapters

  get allActiveChapterCfgNames(): string[] {
    return this._tourDatas.values().map((area) => chapterTableName(area.CurrentActiveChapterID));
  }

  async updateChaptersCfg(): Promise<void> {
    // The chapters' names are in the area tables, for which the map entry did not wait.
    const [names] = await Promise.all([this.loadActiveChapters(), loadTables(areaTableNames())]);
    // Needs both loads above: the chapter rows become the levels, and each model reads its area
    // row as it is built.
    this.init_activeChapterModels(names);
  }

  loadActiveChapters(): Promise<string[]> {
    // Names that are not known chapter tables are left out, so their areas get no model.
    return this.loadCfgs(this.allActiveChapterCfgNames.filter(isPveChapterTableName));
  }

  async loadCfgs(names: string[]): Promise<string[]> {
    Logger.info(names.join(), 'pve 动态加载配置');
    await loadTables(names);
    return names;
  }

  init_activeChapterModels(names: readonly string[]): void {
    // Starting from an empty dictionary drops the chapters that the areas have left behind.
    this._chapterModels = new Dictionary();
    for (const name of names) {
      const model = this.createNewChaterModel(name);
      if (model) this._chapterModels.add(model.GetChapterId, model);
    }
  }

  /** Nothing for a table without levels. */
  createNewChaterModel(name: string): PveChapterModel | undefined {
    // An unknown name is treated like an empty table and ends in the error below.
    const rows = isPveChapterTableName(name) ? CJTable.Instance.table(name).values() : [];
    // The chapter id is taken from the first row, so a table must hold the levels of a single
    // chapter.
    if (rows[0]) return new PveChapterModel(rows[0].chapterid, rows);
    Logger.Error(`章节没有关卡: ${name}`);
    return undefined;
  }

  getChapterData(chapterId: number): PveChapterModel | undefined {
    return this._chapterModels.get(chapterId);
  }

  getAreaChapterCfg(areaId: number, chapterId: number): CJ_pve_area | undefined {
    const name = areaTableName(areaId);
    return isPveAreaTableName(name) ? CJTable.Instance.table(name).get(chapterId) : undefined;
  }

  /**
   * Helps only for a chapter that is current in some area. Any other is still missing afterwards.
   */
  async checkHasChapterCfg(chapterId: number): Promise<void> {
    if (!this.getChapterData(chapterId)) await this.updateChaptersCfg();
  }

  // Battles

  /** Completes when the battle view has opened, or at once with false after a failure. */
  async onPveBattleReady({ levelId }: PveLevelModel): Promise<boolean> {
    const info = await this.req.battleReady(levelId);
    if (info) await this.GoPk({ info, type: PkType.Pve });
    else TipsUtil.ShowFloat(FailureText.Tap);
    return info !== null;
  }

  /** After missed news, for a battle that is being prepared. Tells whether it is still to be fought. */
  async renewBattle(battle: PkInfo): Promise<boolean> {
    // The outcome is not checked. After a failure the stored progress decides below.
    await this.req_newTourDatas();
    const area = this.getTourData(areaOf(battle.id));
    // The battle still counts only if its level is the area's current one and the area is not
    // finished.
    if (area?.id !== battle.id || area.status === AreaStatus.Finished) return false;
    const info = await this.req.battleReady(battle.id);
    // Copied into the existing objects, which the prepared battle goes on using. If this call
    // fails, the old values stay and the answer is still true.
    if (info) Object.assign(battle, { time1: info.time1, time2: info.time2 });
    if (info) Object.assign(battle.user1, info.user1);
    return true;
  }

  GoPk(opening: PkOpening): Promise<number> {
    return PkManager.Instance.GoPk(opening);
  }

  pkend({ Params1: result }: EventPayload<EventID.PK_END>): void {
    // The event is also raised with results of other battle types, which do not concern the tour.
    if (result.type !== PkType.Pve) return;
    if (result.win) {
      this.flushWinResult(result);
      ShowReward.Instance.ShowPkReward(result.deltaItems);
    } else {
      UIManager.Instance.openView(ViewType.PveFailView);
    }
  }

  /**
   * The area is worked out from the result's level id, which then becomes the area's current
   * level.
   */
  flushWinResult({ id, status }: PkResult): void {
    this.changeArea(areaOf(id), { status, id });
  }

  // The cart

  get HuacheData(): PveHuacheData | undefined {
    return this._huacheData;
  }

  get HasLvRewardCanGet(): boolean {
    return (this._huacheData?.CanGetRerwardLevels.length ?? 0) > 0;
  }

  get HasRewardCanGet(): boolean {
    return this._huacheData?.CanGetRerwardAfk ?? false;
  }

  /**
   * The number of rows serves as the highest level, as the cart's levels count from 1. Without a
   * cart the answer is false.
   */
  get isHuaCheLvMax(): boolean {
    return this._huacheData !== undefined && this._huacheData.level >= CJTable.Instance.Config_cruise_car_map.length;
  }

  /**
   * False without a price, at the highest level, or when the bag holds too little of the first
   * cost item.
   */
  get HuacheCanLvUp(): boolean {
    const cost = firstAmount(this._huacheData?.CurrentLevelCfg?.upgrade_cost);
    return cost !== undefined && !this.isHuaCheLvMax && GameLogic.Modules.Bag.checkIsEnough(cost.itemId, cost.count);
  }

  async Req_CarInfo(): Promise<void> {
    const cart = await this.req.req_carInfo();
    // A failed call gives null, from which nothing is copied, so the cart keeps its values.
    this._huacheData?.refreshData(cart);
  }

  async req_getHuacheReward(): Promise<PropCount_Model[] | null> {
    const claim = await this.req.req_Reward();
    if (!claim) return null;
    const [startTime, items] = claim;
    GameLogic.Modules.Bag.UpdateItems_ByPC_arr(items);
    // The start has to move along with clearing the flag. With the old start, the next second
    // would find the waiting time long over and set the flag again.
    this._huacheData?.refreshTime(startTime);
    this._huacheData?.clearReward();
    // A push that told of these earnings may have come since the tour was opened.
    RedPointUtil.ChangeRedDotState(Function_ID.PVE_1039, 0);
    return items;
  }

  async req_getHuacheLvReward(level: number): Promise<PropCount_Model[] | null> {
    const items = await this.req.req_LvReward(level);
    if (!items) return null;
    GameLogic.Modules.Bag.UpdateItems_ByPC_arr(items);
    // Entered before the badge check, which counts the reached levels missing from this list.
    this._huacheData?.levelReward.push(level);
    RedPointUtil.Check(RedpointID.RD_Pve);
    return items;
  }

  async req_huacheUpLv(): Promise<void> {
    const upgrade = await this.req.req_HuaCheUpLv();
    if (!upgrade) return;
    // Cart and bag are both brought up to date before the check, since `HuacheCanLvUp` reads the
    // level from one and the stock from the other.
    this._huacheData?.refreshData(upgrade.car);
    GameLogic.Modules.Bag.UpdateItems_ByPC_arr(upgrade.items);
    RedPointUtil.Check(RedpointID.RD_Pve);
  }

  /**
   * Every change to a single area goes through here, so that screens and badges hear of it. An
   * unknown area is ignored.
   */
  private changeArea(areaId: number, change: Partial<Pick<PveTourData, 'id' | 'status' | 'power'>>): void {
    const area = this.getTourData(areaId);
    if (!area) return;
    Object.assign(area, change);
    EventMgr.emit(EventID.Pve_FlushTourData, { Params1: area });
    RedPointUtil.Check(RedpointID.RD_Pve);
  }
}

/**
 * Gives an empty list as long as `pve_tour` has no rows, so that table has to be loaded before.
 */
function areaTableNames(): string[] {
  return CJTable.Instance.Config_pve_tour_map.keys().map(areaTableName);
}
