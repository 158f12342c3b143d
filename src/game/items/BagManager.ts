/*
 * Keeps the player's items in one list and answers questions about it. InitPropData fills the
 * list, replies change it through signed deltas, __CatchUp__ turns a full server listing into such
 * deltas, and __SecondLoop__ removes what has expired. Additions and removals of deltas meet in
 * doAddToBag, which changes the list but announces nothing; its callers in this class send
 * BAG_ITEMS_UPDATE afterwards. Currencies are split off before that point and counted in the
 * player's record.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { RemoveFromArray, wlan } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import type { CJ_items } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { ZqCore } from '@/launcher/ZqCore';
import type { ReplyBase } from '@/net/ApiMap';
import { FloatLabelManager } from '@/ui/tips/FloatLabelManager';
import { BagToggleType, FlowerArtEntryType, ItemData, SortGardeType, SortUseType } from './Bag';
import { BagRequest } from './BagRequest';
import { offeredFusions } from './fusionOffers';
import { type BagEntry, isUsable } from './itemsApi';
import { isInstance, type PropCount_Model } from './PropCount_Model';
import { PropUtil } from './PropUtil';
import { FoundRewards } from './reward/FoundRewards';

type HasItem = { readonly itemId: number };

/**
 * The client's copy of all that the player owns, but for the currencies, which it passes on to the player's record.
 * Only the deltas of the server's replies change it.
 */
export class BagManager extends ModuleManagerBase {
  private readonly request = new BagRequest();
  /**
   * Listens from __Awake__ on, receives the differences found by __CatchUp__, and is given its
   * chance to show them in __FixedUpdate__.
   */
  private readonly foundRewards = new FoundRewards();
  /**
   * Permanent entries and time-limited instances share this list in order of arrival. Adding
   * merges permanent items into one entry each, while an item may have several instances.
   */
  private items: ItemData[] = [];

  static get Instance(): BagManager {
    return BagManager.GetInstance();
  }

  override __Awake__(): void {
    this.foundRewards.listen();
  }

  /** At once after a guide, or the finger that still taps its last button would buy what has come to light. */
  override __FixedUpdate__(): void {
    this.foundRewards.show();
  }

  /** Drops expired instances. Nothing is announced: views notice at their next redraw. */
  override __SecondLoop__(): void {
    const { now } = ZqCore;
    const expired = this.items.filter((item) => item.check_isOverTime(now));
    if (expired.length === 0) return;
    // The loop runs over the separate `expired` array, so taking entries out of `items` makes it
    // skip none.
    for (const item of expired) RemoveFromArray(this.items, item);
    Logger.info(expired.map(({ itemId, id }) => `${itemId}(${id})`).join(','), '过期被移除');
  }

  /**
   * Replaces the whole list and sends no event. A list obtained earlier from GetBagAllItem is no
   * longer the bag's after this.
   */
  InitPropData(bag: readonly BagEntry[] = [], timeBag: readonly BagEntry[] = []): void {
    this.items = [...bag, ...timeBag].map((entry) => new ItemData(entry));
  }

  /**
   * Compares the server's full listing with the bag and applies only the differences, so that
   * views and rewards hear of real changes. With 5 held and 3 listed the delta is -2; with none
   * held and 4 listed it is +4; with 2 held and none listed it is -2.
   */
  override __CatchUp__({ bag, timeBag }: Pick<StartUpData, 'bag' | 'timeBag'>): void {
    const time = ZqCore.now;
    // The server may still list what has run out.
    const valid = (items: readonly ItemData[]) =>
      items.filter((item) => !item.check_isOverTime(time)).map((item) => item.toPC());
    // Passing through ItemData gives entries without an id the PERMANENT id, so that both sides
    // can be compared by id.
    const now = valid([...bag, ...timeBag].map((entry) => new ItemData(entry)));
    // Expired entries are left out here too, so they are not reported as lost; __SecondLoop__
    // removes them.
    const held = valid(this.items);
    // Both ids must agree: two instances of one item are different things, and neither equals the
    // permanent entry.
    const isSame = (a: PropCount_Model) => (b: PropCount_Model) => a.itemId === b.itemId && a.id === b.id;
    // The difference can be negative as well, when the server lists fewer than are held.
    const gained = now.map((item) => ({ ...item, count: item.count - (held.find(isSame(item))?.count ?? 0) }));
    // What the server no longer lists has no partner in `now`, so its full count is taken away.
    const gone = held.filter((item) => !now.some(isSame(item))).map((item) => ({ ...item, count: -item.count }));
    const deltas = [...gained, ...gone].filter(({ count }) => count !== 0);
    // The test keeps an unchanged bag from sending an empty event.
    if (deltas.length > 0) this.UpdateItems_ByPC_arr(deltas);
    // Handed over after the update, so the bag already holds the new counts. Losses are in the
    // list too.
    this.foundRewards.add(deltas);
  }

  // Queries

  get GetBagAllItem(): readonly ItemData[] {
    // The live array, not a copy: it changes under the caller with later updates.
    return this.items;
  }

  /** One page of the bag. On the fusion page an `itemId` is the id of a recipe. */
  GetItemDataByPackgeType(packageType: number): PropCount_Model[] {
    // The recipe id travels in itemId so that the page can use the same record type; the count has
    // no meaning there and is 0.
    if (packageType === BagToggleType.fusion) return offeredFusions().map(({ id }) => ({ itemId: id, count: 0 }));
    const isOnPage = (item: ItemData) => {
      const row = rowOf(item);
      // Logged on each read of a page, whichever page is asked for, and the item is then left out.
      if (!row) Logger.Error(`id:${item.itemId} 配置为空`);
      return row?.package_type === packageType;
    };
    return this.items
      .filter(isOnPage)
      .map((item) => item.toPC())
      .sort(bySortKey);
  }

  /** What may be listed on the market, highest sort key first. */
  GetItemDataByListType(listType: number): ItemData[] {
    // Filtering makes a new array first, so the sort leaves the bag's own order alone. Swapping
    // the arguments turns the ascending comparison round.
    return this.items.filter((item) => rowOf(item)?.list_type === listType).sort((a, b) => bySortKey(b, a));
  }

  /** A type or sub type of 0 stands for any. */
  GetItemDataList(item_type = 0, item_subtype = 0): ItemData[] {
    // This path returns the bag's own array, so a caller must not sort or change it; the other
    // path gives a new one. The sub type is not looked at when the type is 0.
    if (item_type <= 0) return this.items;
    return this.items.filter((item) => {
      const row = rowOf(item);
      return row?.item_type === item_type && (item_subtype <= 0 || row.item_subtype === item_subtype);
    });
  }

  /** The latest live instance, or else the permanent entry. */
  GetItemDataByItemID(itemID: number, includTimeBag = true): ItemData | null {
    const entries = this.getItemDatasByItemId(itemID, includTimeBag);
    // Latest means last in the list, not last to expire. With includTimeBag false no instance is
    // among the entries, so the permanent entry is the only candidate.
    return entries.filter((item) => item.isTimeLimit && item.IsAlive).at(-1) ?? this.permanentEntry(itemID) ?? null;
  }

  /**
   * Expired instances are included until __SecondLoop__ drops them, so a caller that counts has to
   * test the time itself.
   */
  getItemDatasByItemId(itemId: number, includTimeBag = true): ItemData[] {
    return this.items.filter((item) => item.itemId === itemId && (includTimeBag || !item.isTimeLimit));
  }

  /**
   * Meant for instances. Permanent entries share the PERMANENT id, so a search for that gives just
   * the first of them; undefined finds nothing, as each entry has an id.
   */
  getItemDataById(id: number | undefined): ItemData | undefined {
    return this.items.find((item) => item.id === id);
  }

  GetItemDataByPC(pc: PropCount_Model): ItemData | undefined {
    // For a record that is not an instance this is the first entry of the item, which may be
    // time-limited; permanentEntry is the strict search.
    return isInstance(pc) ? this.getItemDataById(pc.id) : this.items.find((item) => item.itemId === pc.itemId);
  }

  /** How many the player owns of any item, currencies included. */
  getCountByItem(itemId: number, includTimeBag = true): number {
    // Currencies are not in the list. A missing or negative amount in the player's record counts
    // as 0.
    if (this.checkIsPoint(itemId)) return Math.max(0, GameLogic.Modules.User.GetCountByItemId(itemId) ?? 0);
    // Read once, so all entries are judged at the same moment.
    const { now } = ZqCore;
    const total = this.getItemDatasByItemId(itemId, includTimeBag).reduce(
      (sum, item) => (item.check_isOverTime(now) ? sum : sum + item.count),
      0,
    );
    return Math.max(0, total);
  }

  checkIsPoint(itemId: number): boolean {
    return PropUtil.CheckIsMoney(itemId);
  }

  GetConfigbyItemId(itemId: number): CJ_items | null {
    return ConfigUtil.getConfigByItemId(itemId);
  }

  GetConfigbyItem(item: HasItem): CJ_items | null {
    return this.GetConfigbyItemId(item.itemId);
  }

  // Filters. Each gives a new list.

  GetSortDataList<T extends HasItem>(
    list: readonly T[],
    sort01 = SortUseType.All,
    sort02 = SortGardeType.All,
    sort03 = FlowerArtEntryType.All,
  ): T[] {
    // Each step only narrows the list and keeps its order, so an item must pass all three filters,
    // and their sequence does not affect the result.
    return this.SortFlowerArtTag(this.SortGradeType(this.SortUseType(list, sort01), sort02), sort03);
  }

  SortUseType<T extends HasItem>(list: readonly T[], mask: SortUseType): T[] {
    // Each item has exactly one of the two bits, so a mask of 3 passes both kinds but still drops
    // items without a row.
    return filterByMask(list, mask, (row) => (isUsable(row) ? SortUseType.CanUse : SortUseType.NotUse));
  }

  SortGradeType<T extends HasItem>(list: readonly T[], mask: SortGardeType): T[] {
    // Grade 3 becomes 2 ** 2 = 4, the value of Grade3. With a mask of 5, grades 1 and 3 pass and
    // grade 2 fails (2 & 5 = 0). Grade 0 has no bit and passes only an empty mask.
    return filterByMask(list, mask, ({ item_grade_id }) => (item_grade_id > 0 ? 2 ** (item_grade_id - 1) : 0));
  }

  SortFlowerArtTag<T extends HasItem>(list: readonly T[], tag: FlowerArtEntryType): T[] {
    // The copy keeps the promise of a new list even when nothing is filtered.
    if (tag === FlowerArtEntryType.All) return [...list];
    const arrangements = CJTable.Instance.Config_flower_art_map;
    // Only the first group of tags is searched. An item that is no arrangement, or has no tags,
    // yields undefined and is dropped.
    return list.filter(({ itemId }) => arrangements.get(itemId)?.flower_tags[0]?.ints().includes(tag));
  }

  // Enough checks

  /** When the player is short, `isTip` says so and `isOpenRecharge` shows where to get more. */
  checkIsEnough(itemId: number, needCnt: number, isTip = false, isOpenRecharge = false): boolean {
    // The count is never below 0, so a need of 0 or less is met even for an item the player lacks.
    if (this.getCountByItem(itemId) >= needCnt) return true;
    if (isTip)
      FloatLabelManager.Instance.ShowTip(wlan(localize('"{0}不足，需要{1}"'), PropUtil.GetPropName(itemId), needCnt));
    if (isOpenRecharge) PropUtil.ShowPropInfoTip(itemId);
    return false;
  }

  /** Stops at the first shortage. Two records of one item are checked one by one, not summed. */
  checkIsEnough_arr(
    needs: readonly PropCount_Model[] | null | undefined,
    isTip = false,
    isOpenRecharge = false,
  ): boolean {
    // Null or an empty list counts as enough. Since `every` ends at the first failure, at most one
    // item is tipped.
    return (needs ?? []).every(({ itemId, count }) => this.checkIsEnough(itemId, count, isTip, isOpenRecharge));
  }

  // Updates

  UpdateItems_ByPC_arr(deltas: readonly PropCount_Model[] | null | undefined): void {
    // Null is treated as no deltas, but the event below is still sent, with an empty list.
    const [currencies, items] = PropUtil.SplitPropCountModelArr(deltas ?? []);
    GameLogic.Modules.User.AddMoneyByPC_arr(currencies);
    for (const item of items) this.doAddToBag(item);
    // Sent once, after the whole batch, so listeners see the final counts. It carries the
    // currencies as well as the items.
    EventMgr.emit(EventID.BAG_ITEMS_UPDATE, { Params1: deltas ?? [] });
  }

  /** Applies a reply's `deltaItems` without showing them. */
  addToBagByStringArr(texts: readonly string[] | null | undefined): void {
    // Without deltas the call ends here and no event is sent, unlike a direct call of
    // UpdateItems_ByPC_arr.
    if (texts?.length) this.UpdateItems_ByPC_arr(PropUtil.GetPropCount_ByString_Array(texts));
  }

  addToBagByString(text: string): void {
    const pc = PropUtil.GetPropCount_ByString(text);
    // Text that gives no record is skipped silently.
    if (pc) this.addOneToBagByPC(pc);
  }

  addOneToBagByPC(pc: PropCount_Model): void {
    if (this.checkIsPoint(pc.itemId)) {
      // For a currency this class sends no bag event; the player's record takes the change.
      GameLogic.Modules.User.AddOneMoney(pc.itemId, pc.count);
      return;
    }
    this.doAddToBag(pc);
    EventMgr.emit(EventID.BAG_ITEMS_UPDATE, { Params1: [pc] });
  }

  /**
   * Sends no event itself, so a caller must announce the change. A count of 0 takes the adding
   * path.
   */
  doAddToBag(pc: PropCount_Model): void {
    if (pc.count < 0) this.doDelFromBag(pc);
    else if (isInstance(pc)) this.items.push(new ItemData(pc));
    else this.addPermanent(pc);
  }

  /** Taking too much of an instance removes it; taking too much of a permanent item is refused. */
  doDelFromBag(pc: PropCount_Model): void {
    if (isInstance(pc)) {
      const instance = this.getItemDataById(pc.id);
      // An id that is not found is passed over without an error, for instance when __SecondLoop__
      // has already dropped it.
      if (instance) this.reduce(instance, -pc.count);
      return;
    }
    const entry = this.permanentEntry(pc.itemId);
    // Errors are logged, not thrown, so the rest of a batch still goes through. With 2 held and a
    // delta of -3, 2 < 3 holds and the entry keeps its 2.
    if (!entry) Logger.Error('无此物品', String(pc.itemId));
    else if (entry.count < -pc.count) Logger.Error('道具数量不足', String(pc.itemId));
    else this.reduce(entry, -pc.count);
  }

  // Requests. `complete` runs only after a success.

  bagUseItem(complete: () => void, useId: number, useCnt: number, selIdsStr = ''): void {
    this.request.bagUseItem(this.takingReply(RedpointID.RD_ItemTgl, complete), useId, useCnt, selIdsStr);
  }

  bagFusionItem(complete: () => void, configId: number, cnt: number): void {
    this.request.bagFusionItem(this.takingReply(RedpointID.RD_SynthesisTgl, complete), configId, cnt);
  }

  /**
   * Builds the handler that using and fusing share. The bag is updated first, so the reward panel,
   * the badge checks and `complete` all find the new counts. Only the badge of the tab differs
   * between the two; the one for new items is checked in both.
   */
  private takingReply(tabBadge: RedpointID, complete: () => void): (reply: ReplyBase) => void {
    return ({ deltaItems }) => {
      this.addToBagByStringArr(deltaItems);
      PropUtil.ShowRewardPanel(deltaItems);
      RedPointUtil.Check([tabBadge, RedpointID.RD_NewItem]);
      complete();
    };
  }

  private permanentEntry(itemId: number): ItemData | undefined {
    return this.items.find((item) => item.itemId === itemId && !item.isTimeLimit);
  }

  private addPermanent({ itemId, count }: PropCount_Model): void {
    const entry = this.permanentEntry(itemId);
    // Changed in place, so whoever holds this ItemData sees the new count.
    if (entry) entry.count += count;
    else this.items.push(new ItemData({ itemId, count }));
  }

  private reduce(entry: ItemData, amount: number): void {
    entry.count -= amount;
    // A used-up entry leaves the list at once, so a later search finds nothing instead of a count
    // of 0.
    if (entry.count <= 0) RemoveFromArray(this.items, entry);
  }
}

function rowOf({ itemId }: HasItem): CJ_items | undefined {
  return CJTable.Instance.Config_items_map.get(itemId);
}

function bySortKey(a: HasItem, b: HasItem): number {
  // An item without a row sorts as key 0.
  return (rowOf(a)?.sortby ?? 0) - (rowOf(b)?.sortby ?? 0);
}

/** An empty mask lets everything through. */
function filterByMask<T extends HasItem>(list: readonly T[], mask: number, bitOf: (row: CJ_items) => number): T[] {
  return list.filter((item) => {
    const row = rowOf(item);
    // With an empty mask even an item without a row is kept; with any other mask it is dropped,
    // since it has no bit to compare.
    return mask === 0 || (row !== undefined && (bitOf(row) & mask) !== 0);
  });
}
