/** Ids and names of the items that many features hand out or charge. Other packs import these. */

/** Diamonds: `MoneyType.bonusMoney` in the client, `Currency.diamonds` in the stand-in. */
export const GEM = 10010001;
/** Coins: `MoneyType.freeMoney` in the client, `Currency.gold` in the stand-in. */
export const COIN = 10020001;
export const GUILD_GOLD = 10020002;
export const WATER = 10030001;
export const EXP = 10040001;

export const PLANT_SPEED_UP = 13020001;
export const TABLE_SPEED_UP = 13020002;
/** Its count is the progress of the flower-order milestones. */
export const ORDER_PROGRESS = 13500001;

/** Cultivation materials in three tiers: for grades C and B, A and S, SS and SSS. */
export const RICH_SOIL = 13030001;
export const MORNING_DEW = 13030002;
export const SUNLIGHT = 13030003;
export const HONEY = 13030004;
export const MOONLIGHT = 13030005;
export const RAINBOW_DUST = 13030006;
export const MATERIAL_TIERS = [
  [RICH_SOIL, MORNING_DEW],
  [SUNLIGHT, HONEY],
  [MOONLIGHT, RAINBOW_DUST],
] as const;

/** Spent on bloom levels, break-throughs and fragrance levels. */
export const BLOOM_ESSENCE = 13040001;
export const BREAK_CRYSTAL = 13040002;
export const FRAGRANCE_OIL = 13040003;

/** Charm pills, for a flower that the player picks and for one that chance picks. */
export const CHOSEN_PILL = 15010001;
export const RANDOM_PILL = 15020001;

/** Row ids of `item_grade_config` by their letters. */
export const Grade = { C: 1, B: 2, A: 3, S: 4, SS: 5, SSS: 6 } as const;
export type Grade = (typeof Grade)[keyof typeof Grade];

export const GRADES = [
  { id: Grade.C, letters: 'C', color: '#7cc463' },
  { id: Grade.B, letters: 'B', color: '#5aa9ee' },
  { id: Grade.A, letters: 'A', color: '#b07ae8' },
  { id: Grade.S, letters: 'S', color: '#f7668a' },
  { id: Grade.SS, letters: 'SS', color: '#f2b72c' },
  { id: Grade.SSS, letters: 'SSS', color: '#ff8438' },
] as const;

/** Values of `icon_corner_url`. */
export const Corner = {
  Timed: 'timed',
  Choice: 'choice',
  Random: 'random',
  Fragment: 'fragment',
  Rare: 'rare',
} as const;

/** Values of `package_type`. */
export const BagTab = { Nowhere: -1, None: 0, Props: 1, Flowers: 2, Arrangements: 3 } as const;

/** Packs, one or more of each use type. */
export const STARTER_PACK = 12010101;
export const LUCKY_BAG = 12010102;
export const FLOWER_CHOICE_PACK = 12010103;
/** Holds more than the reward panel shows without scrolling. */
export const GRAND_HAMPER = 12010104;
/** Lasts three days from when it is gained. */
export const MORNING_BASKET = 12010105;

/** Used by a jump, not opened. */
export const MARKET_FLYER = 13100001;
/** Fusion materials. */
export const CRYSTAL_SHARD = 13110001;
export const LUCKY_CLOVER = 13110002;

/** Row ids of `fusion_config`. */
export const Fusion = {
  Crystal: 1,
  LuckyBag: 2,
  Essence: 3,
  Sunlight: 4,
  Honey: 5,
  Moonlight: 6,
  RainbowDust: 7,
  Dew: 8,
} as const;
