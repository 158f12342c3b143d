/** The entitlements: numbers granted by the server that cap or size other features. */
export enum BonusID {
  None = 0,
  B1_WaterLimit = 1,
  /** Per day, as are 3, 5, 6 and 9. */
  B2_BuyWaterCount = 2,
  B3_ADGetWaterCount = 3,
  B4_SingleTableArtPutNum = 4,
  B5_GuestEntertainLimit = 5,
  B6_BuyGuestNum = 6,
  B7_FriendsNum = 7,
  B8_TradeGridNumLimit = 8,
  B9_RareGiftLimit = 9,
  B10_EmpWaterTop = 10,
  B11_EmpAfkTimeTop = 11,
  /** In seconds. */
  B12_PveCarAfkTimeTop = 12,
}

export enum BonusType {
  Gain = 0,
  /** An effect of the shop's level. */
  Buff = 1,
}
