import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import type { FlowerUnlockData } from './flowersApi';

export type { FlowerUnlockData };

/** Only here does "unlock" mean that the card is owned. Everywhere else in this feature it means cultivated. */
export enum FlowerState {
  None = 0,
  /** No card. */
  Lock = 1,
  /** The card is in the bag. */
  UnLock = 2,
  /** Cultivated, and so ready to be planted. */
  Cultivate = 3,
}

export enum FlowersBookType {
  Flower = 0,
  FlowerVase = 1,
  FlowerArt = 2,
}

export enum FlowerListSortType {
  lv = 0,
  quality = 1,
  charm = 2,
}

/** Every order puts the largest first. */
export enum SortType_FarmingList {
  Count_12 = 0,
  Lv_21 = 1,
  Grade_21 = 2,
}

/** Filter bits. */
export enum SortType_Own {
  All = 0,
  iHave = 1,
  No_have = 2,
}

/** Filter bits. */
export enum SortType_Grade {
  All = 0,
  Grade1 = 1,
  Grade2 = 2,
  Grade3 = 4,
  Grade4 = 8,
  Grade5 = 16,
  Grade6 = 32,
}

/** A higher tag stands earlier in the farming list. */
export enum FarmingTag {
  None = 0,
  New = 1,
  /** A jump asked for this flower. */
  Wanted = 2,
}

/** One kind of flower in the catalogue. */
export interface FlowerInfoData {
  readonly flowerID: number;
  /** The manager's own record, never a copy; null while the flower is not cultivated. */
  flowerUnLockData: FlowerUnlockData | null;
  readonly flowerCfg: CJ_flowers;
}

export interface FarmingFlowerData {
  readonly unlockData: FlowerUnlockData;
  readonly cfg: CJ_flowers;
  readonly ownCount: number;
  readonly tag: FarmingTag;
}

export interface UpgradeNeedItem {
  readonly itemId: number;
  readonly need: number;
  /** Owned when the line was made. */
  readonly ihava: number;
}

export interface FlowerUpgradeNeed {
  readonly flowerId: number;
  readonly isMaxLv: boolean;
  readonly canUpgrade: boolean;
  /** The item, then the currency; null at the top level. */
  readonly needItem: readonly UpgradeNeedItem[] | null;
}

/** The flowers that can fill one place of a vase. */
export interface VaseFlowerGroup {
  /** Counted from 1. */
  readonly id: number;
  readonly flowerIds: number[];
}
