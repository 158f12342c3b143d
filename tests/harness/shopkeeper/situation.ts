/*
 * Reads the client's modules once and condenses them into a flat snapshot on which the
 * shopkeeper's decisions rest. Times are compared with the now that is passed in, so callers get
 * yes-or-no answers such as isDone or isOpen in place of timestamps. The snapshot does not follow
 * later changes, so a new one is needed after each action.
 */
import { COIN, EXP, GEM, WATER } from '@content/items/catalogue';
import type { GameModules } from '@/core/modules/createModules';

/**
 * Passed to readSituation as an argument, because that function cannot reach this constant once it
 * runs in a browser.
 */
export const CURRENCIES = [GEM, COIN, WATER, EXP];

/**
 * Derived from the function's result, so a field added there is at once known to every Work.
 */
export type Situation = ReturnType<typeof readSituation>;

interface Glance {
  /** In Unix seconds. */
  readonly now: number;
  /** Counted with the bag. */
  readonly currencies: readonly number[];
}

/** What the client knows, as plain data. A browser gets this function as text, so it uses nothing from outside. */
export function readSituation(modules: GameModules, { now, currencies }: Glance) {
  const { Bag, Cultivate, CustomerOrder, Field, FlowerOrder, FlowerSell, Flowers, taskManager, User } = modules;
  const task = taskManager.mainTaskInfo;
  const fieldForSale = Field.getUnbuyField();
  const slot = Cultivate.CultivateStateData;
  // Currencies are put in front of the bag's own items so that owned can look up both in one
  // place. An id that occurs twice does no harm: fromEntries keeps one entry, with the same count.
  const itemIds = [...currencies, ...Bag.GetBagAllItem.map(({ itemId }) => itemId)];
  // Missing modules' data turns into harmless values: without a main task the step is 0 and not
  // done, and without order data the orders are an empty list. A task counts as done from curCnt
  // equal to needCnt on, say 3 of 3. Times must have passed strictly, so at now equal to
  // refreshTime a table is not sold out yet. A flowerArtId of 0 means a free table, or a
  // customer's place without a request, which is left out.
  return {
    views: modules.UI.openedViews.flatMap((view) => view.GetViewType() ?? []),
    isGuided: modules.Guide.isGuideRuning,
    step: task?.id ?? 0,
    isStepDone: task !== undefined && task.curCnt >= task.needCnt,
    isChainFinished: taskManager.isMainTaskEnd,
    level: User.userInfo.level,
    hasLevelGift: modules.GrowPath.HasRewardCaneGet,
    shopLevel: modules.ShopUpgrade.ShopUpgrade.shopLevel,
    canRaiseShop: modules.ShopUpgrade.CanUpgrade(),
    bag: Object.fromEntries(itemIds.map((itemId) => [itemId, Bag.getCountByItem(itemId)])),
    flowers: Flowers.TotalUnlockFlowerDatas.map(({ flowerId: id, level }) => ({
      id,
      level,
      canUpgrade: Flowers.GetFlowerUpgradeNeed(id).canUpgrade,
    })),
    /** Unknown until the flower house has been visited. */
    flowerHouse: slot && { isBusy: slot.flowerId > 0, isDone: now > slot.harvestTime },
    fields: Field.plantDatas
      .map(({ plantId: id, flowerId, CanWater: isDry, CanHarvest: isRipe }) => ({ id, flowerId, isDry, isRipe }))
      .sort((a, b) => a.id - b.id),
    selectedField: Field.CurrentSelectField?.id,
    fieldForSale: fieldForSale && { id: fieldForSale.id, price: fieldForSale.buyPrice },
    tables: FlowerSell.FlowerSellDataMap.map(({ position, flowerArtId, refreshTime }) => ({
      position,
      isFree: flowerArtId === 0,
      isSoldOut: flowerArtId > 0 && now > refreshTime,
    })),
    tableForSale: FlowerSell.GetUnlockTable()?.sellID,
    orders: (FlowerOrder.totalOrderData?.orderList.values() ?? []).map(({ position, cost, cooldown, isAD }) => ({
      position,
      needs: cost.map(({ itemId, count }) => ({ itemId, count })),
      isOpen: now > cooldown && !isAD,
    })),
    customers: CustomerOrder.OrderList.filter(({ flowerArtId }) => flowerArtId > 0).map(
      ({ position, flowerArtId: itemId, count, refreshTime }) => ({
        position,
        itemId,
        count,
        isHere: now > refreshTime,
      }),
    ),
  };
}
