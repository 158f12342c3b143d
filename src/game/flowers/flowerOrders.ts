/*
 * Builds the comparators that sort the farming list, the flower book and the vases, and the two
 * tests that filter book entries by a bit mask. Each order is a list of number keys given to
 * largestFirst, so a key that should rise instead of fall is negated. State and item counts come
 * in through callbacks, which keeps the module free of state of its own.
 */
import type { CJ_flower_vase } from '@/config/CJ_ConfigFile';
import {
  type FarmingFlowerData,
  type FlowerInfoData,
  FlowerListSortType,
  type FlowerState,
  SortType_FarmingList,
  SortType_Grade,
  SortType_Own,
} from './Flowers';

type Order<T> = (a: T, b: T) => number;

const FARMING_KEYS: Readonly<Record<SortType_FarmingList, (entry: FarmingFlowerData) => number>> = {
  [SortType_FarmingList.Count_12]: (entry) => entry.ownCount,
  [SortType_FarmingList.Lv_21]: (entry) => entry.unlockData.level,
  [SortType_FarmingList.Grade_21]: (entry) => entry.cfg.flower_grade_id,
};

/**
 * A flower without a record counts as 0 for level and charm, which places it after a flower of
 * level 1.
 */
const BOOK_KEYS: Readonly<Record<FlowerListSortType, (entry: FlowerInfoData) => number>> = {
  [FlowerListSortType.lv]: (entry) => entry.flowerUnLockData?.level ?? 0,
  [FlowerListSortType.quality]: (entry) => entry.flowerCfg.flower_grade_id,
  [FlowerListSortType.charm]: (entry) => entry.flowerUnLockData?.charmVal ?? 0,
};

const GRADE_BITS: Readonly<Record<number, SortType_Grade>> = {
  1: SortType_Grade.Grade1,
  2: SortType_Grade.Grade2,
  3: SortType_Grade.Grade3,
  4: SortType_Grade.Grade4,
  5: SortType_Grade.Grade5,
  6: SortType_Grade.Grade6,
};

/** Each key breaks the ties of the one before. */
function largestFirst<T>(...keys: readonly ((entry: T) => number)[]): Order<T> {
  // The first difference that isn't 0 decides. For a with keys 1, 3 and b with keys 1, 5, the
  // first gives 0 and the second 5 - 3 = 2, so b comes first.
  return (a, b) => keys.reduce((order, key) => order || key(b) - key(a), 0);
}

export function farmingOrder(type: SortType_FarmingList): Order<FarmingFlowerData> {
  return largestFirst((entry) => entry.tag, FARMING_KEYS[type]);
}

export function bookOrder(type: FlowerListSortType, stateOf: (flowerId: number) => FlowerState): Order<FlowerInfoData> {
  return largestFirst(
    (entry) => stateOf(entry.flowerID),
    BOOK_KEYS[type],
    (entry) => -entry.flowerCfg.sortby,
  );
}

export function vaseOrder(countOf: (itemId: number) => number): Order<CJ_flower_vase> {
  return largestFirst(
    (vase) => countOf(vase.id),
    (vase) => vase.vase_grade_id,
    (vase) => -vase.sortby,
  );
}

/**
 * All is compared as a whole value; any other mask has to share a bit with the entry.
 */
export function passesOwnFilter(entry: FlowerInfoData, bits: number): boolean {
  const bit = entry.flowerUnLockData ? SortType_Own.iHave : SortType_Own.No_have;
  return bits === SortType_Own.All || (bits & bit) !== 0;
}

export function passesGradeFilter(entry: FlowerInfoData, bits: number): boolean {
  // A grade outside 1 to 6 has no bit, so such a flower passes under All alone.
  return bits === SortType_Grade.All || (bits & (GRADE_BITS[entry.flowerCfg.flower_grade_id] ?? 0)) !== 0;
}
