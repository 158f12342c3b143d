/** The item ids of the currencies. */
export enum MoneyType {
  /** Diamonds: `Currency.diamonds` in the stand-in, `GEM` in the content. */
  bonusMoney = 10010001,
  /** Coins: `Currency.gold` in the stand-in, `COIN` in the content. */
  freeMoney = 10020001,
  guildGold = 10020002,
  water = 10030001,
  exp = 10040001,
}
