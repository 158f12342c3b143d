import { ActionID } from '@/game/guide/ActionID';
import { ViewType } from '@/ui/ViewType';

/** Flights that only tables name. */
export const Flight = {
  FieldForSale: 101002,
  FieldNeedingWork: 101004,
  FreeTable: 101102,
  TableForSale: 101103,
  FirstTable: 101104,
} as const;

/** Rows of `jumpto` for the usual ways to get a thing. Most have the id of the action that they run. */
export const Jump = {
  Cultivate: ViewType.FlowerCultivateView,
  Arrange: ViewType.FlowerTableView,
  ExchangeShop: ViewType.ExchangeShopView,
  /** The exchange shop of flower cards and vases. */
  CollectionShop: 3003,
  Recharge: ViewType.ActivityShopView,
  PrivilegeCards: 1029,
  Plant: ActionID.Open_FlowerPlant,
  Water: ActionID.Open_WaterInfoView,
  PlantWithDemo: ActionID.ActionID_101006,
  WaterWithDemo: ActionID.ActionID_101007,
  TendField: Flight.FieldNeedingWork,
  BuyField: Flight.FieldForSale,
  Sell: Flight.FreeTable,
  BuyTable: Flight.TableForSale,
  FirstTable: Flight.FirstTable,
  FlowerBook: ViewType.FlowersBookView,
  FlowerOrders: ViewType.FlowerOrderView,
  Customers: ViewType.CustomerOrderView,
  ShopUpgrade: ViewType.ShopUpgradeView,
  Wardrobe: ViewType.ClothView,
  Employees: ViewType.EmployeeView,
  Ranking: ViewType.RankingView,
  LikeGift: ViewType.ThumbsUpRewardView,
  Tour: ViewType.PveTourView,
  SignIn: ViewType.DailySignInView,
  Trade: ViewType.TradeView,
  Draws: ViewType.FlowerWishView,
  FreeDraws: ViewType.ActivityCrazyGachaView,
  JoinGuild: ViewType.JoinGuildVIew,
  Tasks: ViewType.TaskView,
  GrowPath: ViewType.GrowPathView,
  Menu: ViewType.MainMenuView,
} as const;
