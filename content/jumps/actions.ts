/*
 * Builds the rows of the `action` table from a few small constructors, one for each kind of jump.
 * `opens` leads to a view, while `toField` and `toTable` fly to a field or a table picked by a
 * selector, and all three pass through `action`, which fixes the shape of a row. The ids matter
 * beyond this list, because the `jumpto` rows name them in `Actionid`: an id that changes here has
 * to change there too.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActionID } from '@/game/guide/ActionID';
import { ActionJumpType, FieldSelector, TableSelector } from '@/game/guide/action/ActionJumpType';
import { ViewType } from '@/ui/ViewType';
import { Flight } from './catalogue';

/**
 * Gives each kind of action the same four cells. The target is stored as a string, whether it is a
 * view or a selector. A feature of 0 means that the row names no feature; the default also applies
 * when a caller passes undefined, so `opens(ViewType.MainMenuView)` ends with `Function_ID: 0`.
 */
const action = (id: number, jumpType: ActionJumpType, target: number, feature = 0) => ({
  id,
  jumpType,
  jumpParams: String(target),
  Function_ID: feature,
});
/**
 * The row takes the view's own number as its id unless a third argument replaces it, as for the
 * views that have an `ActionID` of their own. The target stays the view in both cases. To give an
 * id without a feature, pass undefined in the second place, as the unlock tip does.
 */
const opens = (view: ViewType, feature?: Function_ID, id: number = view) =>
  action(id, ActionJumpType.OpenView, view, feature);
/**
 * The selector says which field to fly to, so several ids may share one: two of the rows below
 * both look for an empty field. All of them depend on the planting feature.
 */
const toField = (id: number, field: FieldSelector) =>
  action(id, ActionJumpType.Fly2Field, field, Function_ID.Plant_1009);
/**
 * The counterpart of `toField` for the tables, with the selling table's feature on every row.
 */
const toTable = (id: number, table: TableSelector) =>
  action(id, ActionJumpType.Fly2Table, table, Function_ID.Flower_SellTable_1006);

/** The whole `action` table: every way into a feature, with the feature that must be open. */
export const ACTIONS = [
  opens(ViewType.GrowPathView, Function_ID.GrowPath_1044),
  opens(ViewType.EmailView, Function_ID.Email_1052),
  opens(ViewType.BagView, Function_ID.Bag_1001),
  opens(ViewType.FlowerCultivateView, Function_ID.Cultivate_1002),
  opens(ViewType.FlowersBookView, Function_ID.FlowerBook_1003),
  opens(ViewType.FlowerOrderView, Function_ID.FlowerOrder_1004),
  opens(ViewType.FlowerTableView, Function_ID.FlowerArt_1005),
  opens(ViewType.RankingView, Function_ID.Rank_1016),
  opens(ViewType.CustomerOrderView, Function_ID.CustomerOrder_1007),
  opens(ViewType.ExchangeShopView, Function_ID.ExchangeShop_3001),
  opens(ViewType.FriendView, Function_ID.Friend_1012),
  opens(ViewType.FitmentView, Function_ID.Fitment_1045),
  opens(ViewType.TradeView, Function_ID.Trade_1015),
  opens(ViewType.JoinGuildVIew, Function_ID.Guild_1019),
  opens(ViewType.GuildView, Function_ID.Guild_1019),
  opens(ViewType.ShopUpgradeView, Function_ID.SmallStore_1040),
  opens(ViewType.TaskView, Function_ID.DailyTask_1010),
  opens(ViewType.SevenDayTaskView, Function_ID.sevenDayTask_1018),
  opens(ViewType.MainTaskView, Function_ID.MainTask_1038),
  opens(ViewType.ClothView, Function_ID.Clothes_1014),
  opens(ViewType.ChatView, Function_ID.Chat_1035),
  opens(ViewType.ChatContentView, Function_ID.Chat_1035),
  opens(ViewType.EmployeeView, Function_ID.Employee_1036),
  opens(ViewType.EmployeeWorkBenchView, Function_ID.Employee_1036),
  opens(ViewType.PveTourView, Function_ID.PVE_1039),
  opens(ViewType.ActivityShopView, Function_ID.Recharge_1043),
  opens(ViewType.DailySignInView, Function_ID.DailySignIn_1017),
  opens(ViewType.FirstChargeGiftView, Function_ID.FirstChargeGift_1042),
  opens(ViewType.ThumbsUpRewardView, Function_ID.GoodLike),
  opens(ViewType.FlowerWishView, Function_ID.FlowerWish_1041),
  opens(ViewType.ActivityCrazyGachaView, Function_ID.CrazyGacha_1050),
  opens(ViewType.MainMenuView),
  opens(ViewType.SettingView),
  opens(ViewType.VIPView, Function_ID.VIP_1048),

  opens(ViewType.WaterInfoView, Function_ID.BuyWaterCostBunus_1008, ActionID.Open_WaterInfoView),
  opens(ViewType.MainUIFarmingView, Function_ID.Plant_1009, ActionID.Open_FarmingView),
  opens(ViewType.MainUIFarmOperationView, Function_ID.Plant_1009, ActionID.Open_Field_OperationView),
  opens(ViewType.FlowerSellView, Function_ID.Flower_SellTable_1006, ActionID.Open_FlowerSellView),
  opens(ViewType.UnLockTipView, undefined, ActionID.Open_UnlockTipView),

  toField(ActionID.Open_FlowerPlant, FieldSelector.Empty),
  toField(ActionID.ActionID_101006, FieldSelector.Empty),
  toField(ActionID.ActionID_101007, FieldSelector.NeedsWater),
  toField(Flight.FieldForSale, FieldSelector.ForSale),
  toField(Flight.FieldNeedingWork, FieldSelector.NeedsWork),
  toTable(Flight.FreeTable, TableSelector.Free),
  toTable(Flight.TableForSale, TableSelector.ForSale),
  toTable(Flight.FirstTable, TableSelector.First),
];
