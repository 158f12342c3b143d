/**
 * Every screen of the game. The name is the view's identity: its prefab and its default bundle are named after it.
 * Ids below 1000 are developer views, up to 9999 shared ones, and from 10000 on each feature owns a block of 1000.
 */
export enum ViewType {
  /**
   * Reported by `GetViewType` for a view that the manager has not opened. Being 0 it is falsy, so
   * test for a missing type with `undefined` and not by truth.
   */
  None = 0,

  /**
   * Keep the members in rising order of id. `Object.entries` lists the names as they are declared,
   * and `VIEW_TYPES` takes its order from that.
   */
  GMView = 100,
  GM_LoginWaitView = 101,
  /**
   * The capitals count: `VIEW_TYPES` finds a type by its exact name, so a change here must be made
   * to the prefab's name as well.
   */
  GMLoginVIew = 102,
  GMRedPointView = 103,
  GMDecoView = 104,
  GMHomeCmdView = 105,
  GuideMakerView = 106,
  GMJumpView = 107,
  GMSDKView = 108,
  AnimTestView = 109,

  /**
   * It has no entry in `ViewParams`, so passing `params` is a type error. It opens without the
   * sound.
   */
  LoginView = 1001,
  /**
   * It lies on the mask layer, which `CloseAllViewsImmedia` spares, so it stays up while the views
   * below it are cleared.
   */
  SwitchSceneView = 1002,
  PropTipView = 1003,
  PropUseCommonTipView = 1004,
  PropUseSelItemTipView = 1005,
  GetRewardView = 1006,
  PropTipView_1 = 1007,
  TipView = 1008,
  UINotesView = 1009,
  UnLockTipView = 1010,
  GrowPathView = 1011,
  ActionOpenTipView = 1012,
  AnnouncementView = 1013,
  EmailView = 1014,
  EatDrugView = 1015,
  GetEatDrugFlowerView = 1016,
  /**
   * Its entry does not allow `undefined`, so `Open` demands options with `params`.
   */
  BeginStartView = 1017,
  PromptView = 1018,

  /**
   * A guide overlay: `HasViewOpend` does not count it, and it opens without the sound.
   */
  ActionMaskView = 2000,
  StoryDialogueView = 2001,
  /**
   * Also left out by `HasViewOpend`, but unlike `ActionMaskView` it does play the opening sound.
   */
  ActionDragPlantView = 2002,
  ActionFieldSpineView = 2003,

  ChargeView = 3001,
  LvUpView = 3002,
  /**
   * One of the `NOTICES`. `HasViewOpend` still counts it; a caller that wants to ignore it passes
   * it to `HasViewOpendBeside`.
   */
  FightingUpView = 3003,
  WaterInfoView = 3004,

  /**
   * The first feature block, 11000 to 11999. Each id must be unique, because the manager finds
   * loading and open views by it and the reverse lookup keeps one name per id.
   */
  BagView = 11001,
  PropFusionItemTipView = 11002,

  FlowerCultivateView = 12002,

  FlowersBookView = 13001,
  FlowersBookFlowerInfoView = 13002,
  FlowerLanguageView = 13003,
  HasFlowerVaseView = 13004,
  FlowerLevelPreView = 13005,
  FlowerVaseInfoView = 13006,
  FlowerArtInfoView = 13007,

  FlowerOrderView = 14001,

  MainUIFarmingView = 15001,
  MainMenuView = 15002,
  MainUIFarmOperationView = 15003,
  /**
   * The other member of `NOTICES`, counted by `HasViewOpend` in the same way as `FightingUpView`.
   */
  MainTaskCompleteTipView = 15004,

  FlowerTableView = 16001,
  FlowerTableMakeDoneView = 16002,

  UserInfoView = 17001,
  UserNameChangeView = 17002,
  UserFavouriteFlowerChangeView = 17003,
  UserInfo_EquipThrinkView = 17004,
  UserSignChangeView = 17005,
  VisitorView = 17006,
  VisitMainView = 17007,
  ThumbsUpRewardView = 17008,

  FlowerSellView = 18001,
  FlowerSellSpeedUpTipView = 18002,

  RankingView = 19001,
  RankRewardView = 19002,

  CustomerOrderView = 20001,

  ExchangeShopView = 21001,
  ExchangeShopTipView = 21002,

  FriendView = 22001,
  FriendAddFriendView = 22002,
  FriendApplyView = 22003,
  FriendBlackView = 22004,

  FitmentView = 23001,

  TradeView = 24001,
  TradeSellView = 24002,
  TradeLogView = 24003,

  JoinGuildVIew = 25001,
  CreateGuildView = 25002,
  GuildView = 25003,
  GuildFlagSelectView = 25004,
  GuildFlagModifyView = 25005,
  GuildNameModifyView = 25006,
  GuildDonateView = 25007,
  GuildMemberView = 25008,
  GuildApplyListView = 25009,
  GuildManagerView = 25010,
  GuildRankView = 25011,
  GuildGiftView = 25012,
  GuildPlantView = 25013,
  PlantHouseInfoView = 25014,
  PlantHouseOpenView = 25015,
  PlantHouseRewardView = 25016,
  PlantHouseSelectView = 25017,
  BlackMarketeersView = 25018,
  CheckGuildView = 25019,
  GuildSettingView = 25020,
  GuildSettingPassView = 25021,
  GuildMapView = 25022,

  ShopUpgradeView = 26001,
  ShopUpgradeTaskInfoView = 26002,
  ShopUpgradeSucceedView = 26003,

  TaskView = 27001,
  SevenDayTaskView = 27002,
  MainTaskView = 27003,

  ClothView = 28001,

  ChatView = 29001,
  ChatContentView = 29002,

  GuildMatchView = 30001,
  GuildMatchTaskInfoView = 30002,
  GuildMatchSpecialFlowerView = 30003,
  GuildMatchRankView = 30004,
  GuildMatchRankRewardView = 30005,
  GuildMatchOwnTaskView = 30006,

  EmployeeView = 31001,
  EmployeeInfoView = 31002,
  EmployeeBreakTipView = 31003,
  EmployeeTaleView = 31004,
  EmployeeGetView = 31005,

  EmployeeWorkBenchView = 32001,

  PveTourView = 33001,
  PveChapterView = 33002,
  PveHuacheView = 33003,
  PveFailView = 33004,
  PveHuacheLevelRewardView = 33005,

  PkView = 34001,

  ActivityShopView = 35001,
  DailySignInView = 35002,
  FirstChargeGiftView = 35003,
  TriggerGiftView = 35004,
  SoloTeamView = 35005,
  MultipleTeamView = 35006,
  MultipleTeamJoinView = 35007,
  MultipleTeamLotteryView = 35008,
  MultipleTeamFriendGiftView = 35009,
  ActivityCrazyGachaView = 35010,
  ActivityWinRealFlowerView = 35011,
  ActivityEnterView = 35012,

  FlowerWishView = 36001,
  LimitCardFaceView = 36002,
  /**
   * The jump to 36101 stays inside the block that starts at 36000; ids within a block need not be
   * consecutive.
   */
  LotteryView = 36101,

  SettingView = 37001,
  PrivacyPolicyView = 37002,
  UserAgreementView = 37003,

  VIPView = 38001,

  DropProbabilityView = 39001,

  BuyMonthCardView = 40001,

  /**
   * Opens without the sound, whereas the next view in the block plays it.
   */
  RookieStep1View = 41001,
  RookieUserNameChangeView = 41002,
}

/**
 * What each view is opened with. A view declares its entry beside its class; one without an entry takes nothing, and
 * one whose entry includes `undefined` may be opened without.
 *
 * ```ts
 * declare module '@/ui/ViewType' {
 *   interface ViewParams {
 *     [ViewType.BagView]: { tab: BagTab } | undefined;
 *   }
 * }
 * ```
 */
export interface ViewParams {}

/**
 * `Open` derives its arguments from this. `LoginView` has no entry and gives `undefined`, so its
 * options may be left out; an entry without `undefined` makes both the options and their `params`
 * required. For a union of types the result is the union of their parameters.
 */
export type ParamsOf<T extends ViewType> = T extends keyof ViewParams ? ViewParams[T] : undefined;

/** The view types by name, in rising order of id. */
export const VIEW_TYPES: ReadonlyMap<string, ViewType> = new Map(
  Object.entries(ViewType).flatMap(([key, id]) => (typeof id === 'number' ? [[key, id] as const] : [])),
);
