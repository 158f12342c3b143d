/** What a row of the `task` table asks for. Its `number` is "count", or "subject#count" for one flower or arrangement. */
export enum TaskType {
  Plant = 1,
  Water = 2,
  Harvest = 3,
  Cultivate = 4,
  /** The only type that the client reads: its jump hands the arrangement and the missing count on. */
  ArrangeOne = 5,
  Arrange = 6,
  ListForSale = 7,
  Sell = 8,
  FlowerOrder = 9,
  CustomerOrder = 10,
  BuyField = 11,
  BuyTable = 12,
  UpgradeFlower = 13,
  EmployeeGift = 14,
  Decorate = 15,
  Dress = 16,
  /** Counts days. */
  LogIn = 17,
  ClaimDailyTask = 18,
  LikeRanking = 19,
  SignIn = 40,
  OfferAtStall = 41,
  WinBattle = 42,
  Draw = 43,
  JoinGuild = 44,
  // Standings: how far the player has come
  PlayerLevel = 101,
  Prosperity = 102,
  ShopLevel = 103,
  FlowersOwned = 104,
  VasesOwned = 105,
  EmployeesOwned = 106,
  /** "grade#count". The free-draw tasks, and no others, are of this type. */
  FlowersOfGrade = 107,
}
