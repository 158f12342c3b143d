/*
 * Models the shop on show and the goods it offers. The shop data keeps the state from the replies,
 * and each of its goods holds a reference back to it, so bought counts, sold-out state and rank
 * are worked out at every read and not stored. The order of the list is not kept up by itself: it
 * has to be sorted again after counts or locks have changed.
 */
import type { CJ_exchange_item, CJ_exchange_store, CJ_purchase_frequency } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { type ConfigObjectParam, toInt } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { ZqCore } from '@/launcher/ZqCore';
import { ExchangeShopType, GoodsLimit, isLockOpen } from './exchangeApi';

const LIMIT_LABELS: Readonly<Record<number, string>> = {
  [GoodsLimit.Total]: '总限购',
  [GoodsLimit.Daily]: '每日限购',
  [GoodsLimit.Weekly]: '每周限购',
  [GoodsLimit.Monthly]: '每月限购',
};

enum GoodsRank {
  Open = 1,
  Locked = 2,
  SoldOut = 3,
}

/**
 * Only the first entry is used. An empty list gives item 0 with count 0, so callers need no check
 * for undefined.
 */
function firstItem([entry]: readonly ConfigObjectParam[]): PropCount_Model {
  return { itemId: entry?.int(0) ?? 0, count: entry?.int(1) ?? 0 };
}

/** One entry of a shop's offer. */
export class ShopGoodsItem {
  readonly goodsID: number;

  constructor(
    readonly GoodsCfg: CJ_exchange_item,
    private readonly shop: ExchangeShopData,
  ) {
    this.goodsID = GoodsCfg.id;
  }

  /** What one piece gives. */
  get piece(): PropCount_Model {
    return firstItem(this.GoodsCfg.item_id);
  }

  get price(): PropCount_Model {
    return firstItem(this.GoodsCfg.current_price);
  }

  /** The amount before the discount; 0 for none. */
  get listPrice(): number {
    return firstItem(this.GoodsCfg.base_price).count;
  }

  /** The pieces allowed in one period; nothing for goods without a limit. */
  get limit(): number | undefined {
    return this.GoodsCfg.purchase_limit[0]?.int(1);
  }

  get LimitDes(): string {
    // The first number of the limit entry is the period and the second the amount. An unknown
    // period or no limit gives an empty label.
    return LIMIT_LABELS[this.GoodsCfg.purchase_limit[0]?.int(0) ?? 0] ?? '';
  }

  get BuyNum(): number {
    return this.shop.boughtOf(this.goodsID);
  }

  get SoldOut(): boolean {
    // Without a limit the comparison is with Infinity, so such goods never sell out. With a limit
    // of 3, the third piece bought makes this true.
    return this.BuyNum >= (this.limit ?? Infinity);
  }

  get UnLock(): boolean {
    const { level, fighting } = GameLogic.Modules.User.userInfo;
    return isLockOpen(this.GoodsCfg.unlock_item_rule, this.GoodsCfg.unlock_item_value, {
      level,
      prosperity: fighting,
      owns: (itemId) => PropUtil.getItemCount_ByItemId(itemId) > 0,
    });
  }

  get SortID(): number {
    // Tested before the lock, so goods that are both sold out and locked rank last.
    if (this.SoldOut) return GoodsRank.SoldOut;
    return this.UnLock ? GoodsRank.Open : GoodsRank.Locked;
  }
}

/** The shop on show. Each reply overwrites it. */
export class ExchangeShopData {
  shopId = 0;
  goodsItemList: ShopGoodsItem[] = [];
  shopBuyNum: readonly string[] = [];
  closeTime = 0;

  get ExchangeCfg(): CJ_exchange_store | undefined {
    return CJTable.Instance.Config_exchange_store_map.get(this.shopId);
  }

  get ShopType(): number {
    return this.ExchangeCfg?.type[0]?.int(0) ?? ExchangeShopType.Regular;
  }

  /** The price row of the next refresh. */
  get PurchaseCfg(): CJ_purchase_frequency | undefined {
    const row = GameLogic.Modules.User.purchase.GetPurchase(this.shopId)?.NextPurchaseCfg;
    // A row with an empty cost is treated like a missing one, so there is no price to show.
    return row?.cost.length ? row : undefined;
  }

  get refreshPrice(): PropCount_Model | undefined {
    const row = this.PurchaseCfg;
    return row && firstItem(row.cost);
  }

  get LastTime(): number {
    // In seconds, and negative after closing. Until an init reply sets `closeTime` it is 0, which
    // reads as ended.
    return this.closeTime - ZqCore.now;
  }

  get IsTimeEnd(): boolean {
    return this.LastTime <= 0;
  }

  boughtOf(goodsId: number): number {
    // An entry such as "12#3" means 3 pieces of goods 12. If an id occurs twice the last entry
    // wins, and an id without an entry counts as 0.
    const entries = this.shopBuyNum.map((text) => text.split('#').map(toInt));
    return entries.filter(([id]) => id === goodsId).at(-1)?.[1] ?? 0;
  }

  SortGoodItem(): void {
    // Sorts in place by rank alone. The sort is stable, so goods of equal rank keep their order.
    this.goodsItemList.sort((a, b) => a.SortID - b.SortID);
  }
}
