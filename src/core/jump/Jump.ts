/** Where a jump starts from: the keys of the `jumpenter` table. */
export enum JumpStartID {
  PropTip = 100101,
  CultivateGet = 100201,
  CultivateNot = 100202,
  FlowerInfo_Lock = 100301,
  FlowerInfo_UnLock = 100302,
  FlowerVaseInfo = 100303,
  FlowerSell = 100601,
  NpcOrder = 100701,
  DailyTask = 101101,
  UserInfo_Equip = 101301,
  GuildMatch_jump = 102601,
  MonthCardSkipBuy = 103001,
  MainTask = 103801,
  MainTask_Complete = 103802,
  ShopChangeScene = 104001,
  ShopUpgradeTask = 104002,
  LimitCardFace = 104101,
  SevenDayTask = 0,
}

/** What the caller adds to a jump: mostly an item id, and for arrangements a count. */
export interface JumpParams {
  Params1: number;
  Params2?: number;
}
