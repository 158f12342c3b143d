import { ZqCore } from '@/launcher/ZqCore';
import type { BagEntry } from './itemsApi';
import { PERMANENT, type PropCount_Model } from './PropCount_Model';

/** The pages of the bag. The first three are values of an item's `package_type`. */
export enum BagToggleType {
  items = 1,
  flowers = 2,
  flowerAirs = 3,
  fusion = 4,
}

/** Bit flags. */
export enum SortUseType {
  All = 0,
  NotUse = 1,
  CanUse = 2,
}

/** Bit flags. */
export enum SortGardeType {
  All = 0,
  Grade1 = 1,
  Grade2 = 2,
  Grade3 = 4,
  Grade4 = 8,
  Grade5 = 16,
  Grade6 = 32,
  Grade7 = 64,
}

/** Rows of `word_tag`. */
export enum FlowerArtEntryType {
  All = 0,
  Entry01 = 1001,
  Entry02 = 1002,
  Entry03 = 1003,
  Entry04 = 1004,
}

/** One entry of the bag: all that is held of a permanent item, or one time-limited instance. */
export class ItemData {
  readonly id: number;
  readonly itemId: number;
  readonly expireTime: number;
  count: number;

  constructor({ id, itemId, count, expireTime }: BagEntry) {
    this.id = id ?? PERMANENT;
    this.itemId = itemId;
    this.count = count;
    this.expireTime = expireTime ?? PERMANENT;
  }

  get isTimeLimit(): boolean {
    return this.id > 0;
  }

  /** Reads the clock on each call; to test many entries, read it once and use `check_isOverTime`. */
  get IsAlive(): boolean {
    return !this.check_isOverTime(ZqCore.now);
  }

  check_isOverTime(time: number): boolean {
    return this.isTimeLimit && time > this.expireTime;
  }

  toPC(): PropCount_Model {
    return { id: this.id, itemId: this.itemId, count: this.count, expireTime: this.expireTime };
  }
}
