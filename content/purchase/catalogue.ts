/** The ids of what is sold, for other packs and for tests. */

export const WELFARE_CARD = 13600801;
/** Lasts thirty days. */
export const MONTH_CARD = 13600802;
export const LIFETIME_CARD = 13600803;
/** Counts the days on which the welfare was claimed. */
export const WELFARE_DAYS = 13500801;
/** Only named by products; the server keeps the total. */
export const VIP_EXP = 13500802;

export const MONTH_CARD_DAYS = 30;

/** Rows of `exchange_store`. */
export const Shop = {
  Market: 3001,
  Materials: 3002,
  Collection: 3003,
  CardHolders: 3004,
  GuildMembers: 3006,
  GuildHome: 3008,
  LimitedPool: 3010,
  StandingPool: 3011,
} as const;

/** What the tutorial's exchange costs, in coins. */
export const FIRST_EXCHANGE_PRICE = 60;

/** Rows of `pay`. The diamond packs count on from the first. */
export const Product = {
  FirstDiamonds: 104301,
  DailyFree: 104601,
  DailyDeal: 104602,
  WeeklyGarden: 104603,
  MonthlyMaster: 104604,
  Founder: 104605,
  Coins: 104606,
  DailyWish: 105401,
  WeeklyWish: 105402,
  MonthlyWish: 105403,
  FirstCharge: 104201,
  MonthCard: 103001,
  LifetimeCard: 103101,
  LevelGift: 900101,
  TaskGift: 900201,
  TaskGiftSequel: 900202,
  LoginGift: 900301,
  MasterGift: 900401,
} as const;

/** The player level that brings the first gift of a level-up. */
export const GIFT_LEVEL = 12;

/** Rows of `advertising`. */
export const AdGift = { Free: 104901, Daily: 104902, Weekly: 104903, Monthly: 104904, Once: 104905 } as const;
