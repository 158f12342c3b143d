/** The item ids of the currencies. */
export enum MoneyType {
  bonusMoney = 10010001,
  freeMoney = 10020001,
  guildGold = 10020002,
  water = 10030001,
  exp = 10040001,
}
