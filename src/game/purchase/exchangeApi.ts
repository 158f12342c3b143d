export interface ExchangeOffer {
  GoodsIds: number[];
  /** "goodsId#count": what was bought within each goods' limit period. */
  buyNum: string[];
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** `closeTime` is when the offer of a timed shop ends, in Unix seconds. */
    'exchangeShop.init': {
      args: [shopId: number];
      reply: { exchangeShopVoList: ExchangeOffer & { closeTime: number } };
    };
    'exchangeShop.refresh': {
      args: [shopId: number];
      reply: { exchangeShopVoList: ExchangeOffer; deltaItems: string[] };
    };
    /** Each of `goods` is "goodsId#count". */
    'exchangeShop.exchange': {
      args: [shopId: number, goods: string[]];
      reply: { exchangeShopVoList: Pick<ExchangeOffer, 'buyNum'>; deltaItems: string[] };
    };
  }
}

export const ShopID = {
  /** Only the president buys here. */
  GuildHome: 3008,
  LimitedPool: 3010,
  StandingPool: 3011,
} as const;

/** The first value of a shop's `type`. Every type but the regular one counts down to its next offer. */
export enum ExchangeShopType {
  Regular = 1,
  Timed = 2,
  Refreshable = 3,
}

/** The first value of `purchase_limit`. */
export enum GoodsLimit {
  Total = 1,
  Daily = 2,
  Weekly = 3,
  Monthly = 4,
}

export enum GoodsTag {
  Discount = 1,
  Hot = 2,
  FlashSale = 3,
}

/** Values of `unlock_item_rule`. */
export enum GoodsLock {
  None = 0,
  Level = 1,
  Prosperity = 2,
  EitherItem = 3,
}

/** What a lock asks of a player. */
export interface Shopper {
  readonly level: number;
  readonly prosperity: number;
  owns(itemId: number): boolean;
}

/** An unknown rule never opens. */
export function isLockOpen(rule: number, value: number | string, shopper: Shopper): boolean {
  const values = String(value).split('#').map(Number);
  const [least = 0] = values;
  switch (rule) {
    case GoodsLock.None:
      return true;
    case GoodsLock.Level:
      return shopper.level >= least;
    case GoodsLock.Prosperity:
      return shopper.prosperity >= least;
    case GoodsLock.EitherItem:
      return values.some((itemId) => shopper.owns(itemId));
    default:
      return false;
  }
}
