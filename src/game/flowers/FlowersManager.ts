/*
 * Joins the flower tables with the player's records and carries out each step of progress. Records
 * live in `flowerUnlockMap`, and each catalogue entry points to the same record object, so
 * whatever adds, replaces or removes a record must relink its entry. Steps go out through
 * `FlowersRequest`; the reply is written into the record and the bag, and then events and
 * callbacks follow. Prices, collections and sorted lists are worked out from this state on demand.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Logger } from '@/base/Logger';
import type { CJ_flower_art, CJ_flower_lv, CJ_flower_vase } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import type { TableName } from '@/config/tables';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { ActionID } from '@/game/guide/ActionID';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiReply, ReplyBase } from '@/net/ApiMap';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import {
  type FarmingFlowerData,
  FarmingTag,
  type FlowerInfoData,
  type FlowerListSortType,
  FlowerState,
  type FlowerUnlockData,
  type FlowerUpgradeNeed,
  SortType_FarmingList,
  type UpgradeNeedItem,
  type VaseFlowerGroup,
} from './Flowers';
import { FlowersRequest } from './FlowersRequest';
import { FlowerUtil } from './FlowerUtil';
import { bookOrder, farmingOrder, passesGradeFilter, passesOwnFilter, vaseOrder } from './flowerOrders';
import { ANY_FLOWER, type ShareRecord } from './flowersApi';

/**
 * Loaded before `SetFlowerInfoMap` runs, which builds the catalogue from the first of them.
 */
const needConfigs: readonly TableName[] = [
  'flowers',
  'flower_art',
  'flower_lv',
  'flower_vase',
  'word_tag',
  'flower_star',
  'flower_strengthen',
  'flower_art_group',
];

/**
 * Together with the subtype below it picks the arrangements out of the bag for `FlowerArtTagList`.
 */
const FLOWER_FAMILY_TYPE = 11;
const ARRANGEMENT_SUBTYPE = 5;

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

/**
 * The flower catalogue and the player's progress in it. "Unlock" means cultivated. Records are shared and changed in
 * place, so every screen that holds one sees a step at once.
 */
export class FlowersManager extends ModuleManagerBase {
  private readonly request = new FlowersRequest();
  /**
   * Keyed by flower id, with an entry for each row of the flower table, cultivated or not.
   */
  private readonly flowerInfoDataMap = new Dictionary<number, FlowerInfoData>();
  /**
   * Keyed by flower id, and holds cultivated flowers only, so that having a key is itself the test
   * for "cultivated".
   */
  private flowerUnlockMap = new Dictionary<number, FlowerUnlockData>();
  /** The arrangements ever made; known only once the book has been opened. */
  private flowerArtUnLockMap: readonly number[] = [];
  /** The vases whose collection reward is claimed. */
  private flowerVaseProgressMap: number[] = [];

  static get Instance(): FlowersManager {
    return FlowersManager.GetInstance();
  }

  override __start_async_cb_(): Promise<void> {
    return this.protected_LoadConfigs(needConfigs, () => this.SetFlowerInfoMap());
  }

  override __CatchUp__({ flowerUnlockList, flowerVaseRewardList }: StartUpData): void {
    this.flowerVaseProgressMap = flowerVaseRewardList;
    for (const record of flowerUnlockList) {
      const held = this.getUnlockData(record.flowerId);
      // An unknown record is taken in as a newly cultivated flower. A known one is compared as
      // JSON text, so that unchanged flowers raise no events.
      if (!held) {
        this.changeFlowerUnlockData(record);
        EventMgr.emit(EventID.CULTIVATE_HARVEST);
      } else if (JSON.stringify(held) !== JSON.stringify(record)) {
        // Copies into the held object instead of replacing it, because the catalogue and open
        // screens point to that object.
        Object.assign(held, record);
        EventMgr.emit(EventID.FLOWERBOOK_UPGRADEDONE, { Params1: held });
        EventMgr.emit(EventID.FLOWERBOOK_CHANGE_ITEM_VALUE, { Params1: held });
      }
    }
  }

  // Records

  InitFlowerData(unLockList: readonly FlowerUnlockData[], vaseRewardList: number[]): void {
    this.flowerUnlockMap = new Dictionary();
    this.flowerVaseProgressMap = vaseRewardList;
    for (const record of unLockList) this.flowerUnlockMap.add(record.flowerId, record);
    // Goes through the whole catalogue and not just the new list, so that entries without a record
    // any more fall back to null. If the catalogue is not built yet there is nothing to relink,
    // and `SetFlowerInfoMap` links the records later.
    for (const flowerId of this.flowerInfoDataMap.keys()) this.relink(flowerId);
  }

  /**
   * Puts a new object in place of any earlier record. For a change to a held record, assign to it
   * instead, or screens that hold it keep the old values.
   */
  changeFlowerUnlockData(record: FlowerUnlockData): void {
    this.flowerUnlockMap.set(record.flowerId, record);
    this.relink(record.flowerId);
  }

  RemoveUnlockFlower(flowerId: number): void {
    this.flowerUnlockMap.remove(flowerId);
    this.relink(flowerId);
  }

  isFlowerUnlock(flowerId: number): boolean {
    return this.flowerUnlockMap.hasKey(flowerId);
  }

  getUnlockData(flowerId: number): FlowerUnlockData | undefined {
    return this.flowerUnlockMap.get(flowerId);
  }

  /**
   * The same lookup with null for a missing record, as the catalogue entries store it.
   */
  GetUnlockFlowerData(flowerId: number): FlowerUnlockData | null {
    return this.getUnlockData(flowerId) ?? null;
  }

  get TotalUnlockFlowerDatas(): FlowerUnlockData[] {
    return this.flowerUnlockMap.values();
  }

  get flowersTotalLv(): number {
    return sum(this.TotalUnlockFlowerDatas.map((record) => record.level));
  }

  get flowersTotalCharms(): number {
    return sum(this.TotalUnlockFlowerDatas.map((record) => record.charmVal));
  }

  // Catalogue

  GetFlowerInfoMap(): Dictionary<number, FlowerInfoData> {
    return this.flowerInfoDataMap;
  }

  GetFlowerInfoData(flowerId: number): FlowerInfoData | null {
    return this.flowerInfoDataMap.get(flowerId) ?? null;
  }

  /**
   * Cultivated flowers over all flowers of the catalogue, such as "12/80".
   */
  GetFlowerUnLockProgress(): string {
    return `${this.flowerUnlockMap.length}/${this.flowerInfoDataMap.length}`;
  }

  /**
   * Cultivation is tested first, so a cultivated flower keeps that state whether or not a card is
   * in the bag.
   */
  FlowerState(flowerId: number): FlowerState {
    if (this.isFlowerUnlock(flowerId)) return FlowerState.Cultivate;
    const cardId = this.getFlowerCardIdByFlowerId(flowerId);
    return PropUtil.getItemCount_ByItemId(cardId) > 0 ? FlowerState.UnLock : FlowerState.Lock;
  }

  /** 0 for an unknown flower. */
  getFlowerCardIdByFlowerId(flowerId: number): number {
    const row = FlowerUtil.getFlowerConfigByFlowerId(flowerId);
    // The player sees this message, and the method still returns a number, so callers need no
    // check of their own.
    if (!row) TipsUtil.ShowFloat(`未找到鲜花配置：${flowerId}`);
    return row?.need_flower_cardId ?? 0;
  }

  /** The row of the flower's current level, which also holds the price of the next. */
  getFlowerLvCfg(flowerId: number): CJ_flower_lv | undefined {
    // The table is keyed by flower and level, so flower 101 at level 3 is found under "101#3". A
    // flower that is not cultivated is looked up at level 1.
    const row = CJTable.Instance.Config_flower_lv_map.get(`${flowerId}#${this.levelOf(flowerId)}`);
    if (!row) Logger.Show(`无升级配置：${flowerId}`);
    return row;
  }

  /**
   * Takes the level from the caller, not from the record, so it can also answer for a level not
   * reached yet. A missing row gives 0.
   */
  FlowerPlantTime(flowerId: number, level: number): number {
    return toInt(FlowerUtil.GetFlowerLvCfgByFlowerId(flowerId, level)?.pick_interval ?? 0);
  }

  /** A flower is new until the farming bar has listed it once. */
  GetNewFlower(flowerId: number): boolean {
    // The default is true, so a flower with nothing saved counts as new. `ClickNewFlower` saves
    // false under the same key.
    return ZqLocalSave.GetBool_byAnykey(ZqLocalSaveKey.NewFlower + flowerId, true);
  }

  ClickNewFlower(flowerId: number): void {
    ZqLocalSave.SetBool_byAnykey(ZqLocalSaveKey.NewFlower + flowerId, false);
  }

  /** The flower that a jump to planting asked for, or 0. */
  get NeedFlowerID(): number {
    return GameLogic.Modules.Jumpto.GetQuickViewParams(ActionID.Open_FlowerPlant)?.Params1 ?? 0;
  }

  // Progression. A callback runs only on success, after the event.

  GetFlowerUpgradeNeed(flowerId: number): FlowerUpgradeNeed {
    const row = this.getFlowerLvCfg(flowerId);
    // A missing row and a row lacking either price both count as the top level. A price of an item
    // alone, without a currency, is therefore not enough to allow an upgrade.
    if (!row?.upgrade_costitem.length || !row.upgrade_costmoney.length) {
      return { flowerId, isMaxLv: true, canUpgrade: false, needItem: null };
    }
    const needItem = this.getUpgradeCostByNextLvConfig(row);
    // Each line must be covered: with 5 of 5 items but 150 of 200 coins, `canUpgrade` is false.
    return { flowerId, isMaxLv: false, canUpgrade: needItem.every(({ ihava, need }) => ihava >= need), needItem };
  }

  /** Despite its name it takes the row of the current level. */
  getUpgradeCostByNextLvConfig(row: CJ_flower_lv): UpgradeNeedItem[] {
    // Takes only the first entry of each price cell, the item before the currency.
    const prices = [row.upgrade_costitem, row.upgrade_costmoney].flatMap((cell) => cell.slice(0, 1));
    return PropUtil.GetPropCount_ByConfigObjectParamArr(prices).map(({ itemId, count }) => ({
      itemId,
      need: count,
      ihava: PropUtil.getItemCount_ByItemId(itemId),
    }));
  }

  send_upgrade(flowerId: number, complete?: (ok: boolean) => void): void {
    this.request.Upgrade(flowerId, (reply) => {
      // The new level comes from the reply and is not counted up here. If the flower has no
      // record, neither the event nor the callback follows.
      const record = this.applyStep(reply.flowerId, { level: reply.level }, reply);
      if (!record) return;
      EventMgr.emit(EventID.FLOWERBOOK_UPGRADEDONE, { Params1: record });
      complete?.(true);
    });
  }

  /**
   * This and the next two requests differ only in the level that they raise. Each passes that one
   * field to `finishCharmStep`, which does the rest.
   */
  req_strengthenUpgrade(flowerId: number, complete?: () => void): void {
    this.request.req_strengthenUpgrade(flowerId, (reply) =>
      this.finishCharmStep(flowerId, { strengthenLv: reply.strengthenLv }, reply, complete),
    );
  }

  req_strengthenBreak(flowerId: number, complete?: () => void): void {
    this.request.req_strengthenBreak(flowerId, (reply) =>
      this.finishCharmStep(flowerId, { breakLv: reply.breakLv }, reply, complete),
    );
  }

  req_starUpgreade(flowerId: number, complete?: () => void): void {
    this.request.req_starUpgreade(flowerId, (reply) =>
      this.finishCharmStep(flowerId, { starLv: reply.starLv }, reply, complete),
    );
  }

  /** Uses charm pills and shows who gained what. Null when the request failed. */
  async req_EatDrugFlower(pills: PropCount_Model, flowerId = ANY_FLOWER): Promise<ApiReply<'flower.eatDrug'> | null> {
    const reply = await this.request.req_EatDrugFlower(pills, flowerId);
    if (!reply) return null;
    GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
    // The gains are shaped as item and count because the result view takes them as its parameters;
    // the flower id serves as the item id.
    const gains = reply.flowerProperty.map((gain) => ({ itemId: gain.flowerId, count: toInt(gain.addCharmVal) }));
    for (const { itemId, count } of gains) {
      const record = this.getUnlockData(itemId);
      // The reply brings an increase here, not a total: a charm of 120 with a gain of 15 becomes
      // 135. A flower without a record is skipped but still appears in the view.
      if (record) record.charmVal += count;
    }
    UIManager.Instance.Open(ViewType.GetEatDrugFlowerView, { params: gains });
    return reply;
  }

  // Arrangements and vases

  SendUnLockFlowerArtMsg(complete?: () => void): void {
    this.request.SendUnLockFlowerArtMsg((reply) => {
      // The reply's list replaces the old one as a whole; until the first reply
      // `IsFlowerArtUnLock` answers false for every arrangement.
      this.flowerArtUnLockMap = reply.ikebanaUnlockList;
      complete?.();
    });
  }

  IsFlowerArtUnLock(artId: number): boolean {
    return this.flowerArtUnLockMap.includes(artId);
  }

  SendGetFlowerVaseProgressReward(vaseId: number, complete?: () => void): void {
    this.request.SendGetFlowerVaseProgressReward(vaseId, (reply) => {
      // The claim is noted before the reward panel and the callback, so that anything they redraw
      // already finds it claimed.
      this.AddFlowerVaseProgress(vaseId);
      PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
      complete?.();
    });
  }

  AddFlowerVaseProgress(vaseId: number): void {
    // Keeps each vase in the list once, even if its claim is noted again. The list is the one
    // handed in at the start or by a catch-up, and it is extended in place.
    if (!this.IsFlowerVaseProgress(vaseId)) this.flowerVaseProgressMap.push(vaseId);
  }

  /** Whether the vase's collection reward is claimed. */
  IsFlowerVaseProgress(vaseId: number): boolean {
    return this.flowerVaseProgressMap.includes(vaseId);
  }

  /** How many of the flowers that a vase's arrangements use are cultivated. */
  vaseCollection(vaseId: number): { collected: number; total: number; isComplete: boolean } {
    const flowers = FlowerUtil.vaseRelations(vaseId).flowerCfg;
    const collected = flowers.filter(({ id }) => this.isFlowerUnlock(id)).length;
    // For a vase without flowers, an unknown one included, this gives 0 of 0, which counts as
    // complete.
    return { collected, total: flowers.length, isComplete: collected >= flowers.length };
  }

  /** The value on a display table, where a flower that the recipe repeats counts once. */
  ArtCost(artId: number): number {
    // With a recipe of 7, 7 and 9 and prices of 10 for flower 7 and 4 for flower 9, this gives 14,
    // while `GetFlowerArtPrice` gives 24.
    return this.priceOf([...new Set(recipeById(artId))]);
  }

  /** The value at the flower table, where every flower of the recipe counts. */
  GetFlowerArtPrice(artId: number): number {
    return this.priceOf(recipeById(artId));
  }

  /** In the order of their first mention, not by number. */
  GetFlowerGroup(vaseId: number): VaseFlowerGroup[] {
    const groups = new Map<number, Set<number>>();
    for (const entry of FlowerUtil.vaseRelations(vaseId).flowerArtCfg.flatMap((art) => art.combination_from)) {
      const id = entry.int(1);
      // Each entry holds a flower id and then its place. The entries (101, 2), (102, 1), (103, 2)
      // give place 2 with 101 and 103, then place 1 with 102. The set drops a flower that several
      // arrangements name for the same place.
      groups.set(id, (groups.get(id) ?? new Set<number>()).add(entry.int(0)));
    }
    return [...groups].map(([id, flowerIds]) => ({ id, flowerIds: [...flowerIds] }));
  }

  /** The first arrangement of the vase whose whole recipe has been chosen. */
  GetFlowerArtByFlowerIDGroup(vaseId: number, ids: readonly number[]): CJ_flower_art | null {
    // Asks whether each flower of the recipe is among the chosen ones, the reverse of
    // `FlowerUtil.GetFlowerArt`. Extra flowers do no harm, and a repeated one needs choosing only
    // once: 8 and 5 satisfy the recipe 5, 5, 8. An empty recipe fits any choice, so the first such
    // arrangement would win.
    const isChosen = (art: CJ_flower_art) => FlowerUtil.FindCommonElements(ids, FlowerUtil.recipeOf(art));
    return FlowerUtil.vaseRelations(vaseId).flowerArtCfg.find(isChosen) ?? null;
  }

  /** The distinct tags of the arrangements in the bag. */
  FlowerArtTagList(): number[] {
    const owned = GameLogic.Modules.Bag.GetItemDataList(FLOWER_FAMILY_TYPE, ARRANGEMENT_SUBTYPE);
    // An arrangement without a row or without tags adds nothing.
    const tagsOf = (artId: number) => CJTable.Instance.Config_flower_art_map.get(artId)?.flower_tags[0]?.ints() ?? [];
    return [...new Set(owned.flatMap(({ itemId }) => tagsOf(itemId)))];
  }

  // Lists

  GetFarmingSortList(type = SortType_FarmingList.Count_12): FarmingFlowerData[] {
    // `flatMap` lets a record whose flower has no table row drop out, by returning an empty list
    // for it.
    const entries = this.TotalUnlockFlowerDatas.flatMap((unlockData) => {
      const { flowerId } = unlockData;
      const cfg = FlowerUtil.getFlowerConfigByFlowerId(flowerId);
      if (!cfg) return [];
      // The count and the tag are those of this moment, while `unlockData` is the live record. A
      // list that is kept must be fetched again to show a new harvest.
      return { unlockData, cfg, ownCount: PropUtil.getItemCount_ByItemId(flowerId), tag: this.farmingTag(flowerId) };
    });
    return entries.sort(farmingOrder(type));
  }

  /** Sorts in place. */
  sortFlowerArr(entries: FlowerInfoData[], sortType: FlowerListSortType): void {
    // The order gets the state through a callback, since it depends on the bag as well as on the
    // records.
    entries.sort(bookOrder(sortType, (flowerId) => this.FlowerState(flowerId)));
  }

  /** Sorts in place. */
  sortFlowerVaseArr(vases: CJ_flower_vase[]): void {
    // The counting method is passed as a bare function, so it has to work without `this`.
    vases.sort(vaseOrder(PropUtil.getItemCount_ByItemId));
  }

  /** Filters by bits of `SortType_Own`. */
  GetSortOwn(entries: readonly FlowerInfoData[], bits: number): FlowerInfoData[] {
    return entries.filter((entry) => passesOwnFilter(entry, bits));
  }

  /** Filters by bits of `SortType_Grade`. */
  GetSortGrade(entries: readonly FlowerInfoData[], bits: number): FlowerInfoData[] {
    return entries.filter((entry) => passesGradeFilter(entry, bits));
  }

  // Shares that have paid their reward

  get ShareInfo(): ShareRecord[] {
    // The list belongs to the User module; `insertShareInfo` writes straight into it.
    return GameLogic.Modules.User.initData_Other.share;
  }

  get ShareInfoList(): number[] {
    return this.ShareInfo.map(({ shareId }) => shareId);
  }

  isShared(shareId: number): boolean {
    return this.ShareInfoList.includes(shareId);
  }

  insertShareInfo({ shareId, times, shareTime }: ShareRecord): void {
    const known = this.ShareInfo.find((entry) => entry.shareId === shareId);
    // Keeps one entry per share. The values given replace the old ones, so `times` must be the new
    // total and not an increase.
    if (known) Object.assign(known, { times, shareTime });
    else this.ShareInfo.push({ shareId, times, shareTime });
  }

  private SetFlowerInfoMap(): void {
    for (const flowerCfg of CJTable.Instance.Config_flowers_map.values()) {
      const flowerID = flowerCfg.id;
      this.flowerInfoDataMap.set(flowerID, {
        flowerID,
        flowerUnLockData: this.GetUnlockFlowerData(flowerID),
        flowerCfg,
      });
    }
  }

  private relink(flowerId: number): void {
    const entry = this.flowerInfoDataMap.get(flowerId);
    // An entry is missing while the catalogue is not built or if the table does not know the
    // flower. The record itself is kept all the same.
    if (entry) entry.flowerUnLockData = this.GetUnlockFlowerData(flowerId);
  }

  private levelOf(flowerId: number): number {
    // Level 1 stands in for a flower that is not cultivated, so its price and its upgrade row can
    // still be shown.
    return this.getUnlockData(flowerId)?.level ?? 1;
  }

  private priceOf(flowerIds: readonly number[]): number {
    // Each flower counts at the sale price of the player's own level for it, so an arrangement
    // gains value as its flowers are upgraded. A missing row counts as 0.
    return sum(flowerIds.map((id) => FlowerUtil.GetFlowerLvCfgByFlowerId(id, this.levelOf(id))?.sale_price ?? 0));
  }

  private farmingTag(flowerId: number): FarmingTag {
    // The wish comes before novelty: a new flower that a jump asked for is tagged as wanted.
    if (flowerId === this.NeedFlowerID) return FarmingTag.Wanted;
    return this.GetNewFlower(flowerId) ? FarmingTag.New : FarmingTag.None;
  }

  /** The record changes before the bag does, because the bag's event makes the badges look at both. */
  private applyStep(
    flowerId: number,
    values: Partial<FlowerUnlockData>,
    reply: ReplyBase,
  ): FlowerUnlockData | undefined {
    const record = this.getUnlockData(flowerId);
    // Without a record the step ends here, before the bag is touched, and the callers stop on the
    // undefined result.
    if (!record) return undefined;
    Object.assign(record, values);
    GameLogic.Modules.Bag.addToBagByStringArr(reply.deltaItems);
    return record;
  }

  private finishCharmStep(
    flowerId: number,
    levels: Partial<FlowerUnlockData>,
    reply: ReplyBase & { charmVal: number },
    complete: (() => void) | undefined,
  ): void {
    // `charmVal` is the new total from the reply and overwrites the old one, unlike the gains in
    // `req_EatDrugFlower`.
    const record = this.applyStep(flowerId, { ...levels, charmVal: reply.charmVal }, reply);
    if (!record) return;
    EventMgr.emit(EventID.FLOWERBOOK_CHANGE_ITEM_VALUE, { Params1: record });
    complete?.();
  }
}

/**
 * An unknown arrangement has an empty recipe, and so both price methods give 0 for it.
 */
function recipeById(artId: number): number[] {
  return FlowerUtil.recipeOf(CJTable.Instance.Config_flower_art_map.get(artId));
}
