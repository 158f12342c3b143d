// Runs inside a client, headless or in a browser. A headless test imports it after the game has started.

import { Employee } from '@content/employees/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { CHOSEN_PILL, COIN, CRYSTAL_SHARD, FLOWER_CHOICE_PACK, LUCKY_BAG } from '@content/items/catalogue';
import { Shop } from '@content/purchase/catalogue';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { assets } from '@/engine';
import { LIMITED_POOL } from '@/game/activity/draws/drawsApi';
import { Action_Dialogue } from '@/game/guide/story/Action_Dialogue';
import { Action_Dialogue_PosInfo } from '@/game/guide/story/storyFile';
import { PasswordMode } from '@/game/guild/settings/passwordMode';
import { HouseOpenType, HouseState } from '@/game/guildeco/guildecoApi';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { PkData } from '@/game/pve/battle/PkData';
import { PveRequest } from '@/game/pve/PveRequest';
import { PkType } from '@/game/pve/pveApi';
import { type ParamsOf, ViewType } from '@/ui/ViewType';
import type { ViewName } from './Probe';

/**
 * The story whose dialogue file `sampleParams` loads for StoryDialogueView.
 */
const ARRIVAL_STORY = 10001;

/**
 * Ties each view name to the parameter type that its ViewType entry declares. The keys are
 * optional, so the compiler checks the entries that are there but does not report a view left out;
 * `everyScreen` finds those at run time.
 */
type Screens = { readonly [View in ViewName]?: ParamsOf<(typeof ViewType)[View]> };

/** These come and go with the start of the game or a change of map, or stay for good. */
const NOT_OPENED_BY_HAND: readonly ViewName[] = [
  'LoginView',
  'BeginStartView',
  'SwitchSceneView',
  'VisitMainView',
  'GuildMapView',
  'ActionMaskView',
];

/**
 * Stops the run as soon as the sample player's state has a gap, instead of letting a screen open
 * with nothing to show. Only null and undefined count as missing: 0, an empty string and an empty
 * array pass through.
 */
function present<T>(value: T | null | undefined): T {
  if (value === undefined || value === null) throw new Error('The sample player lacks something that a screen needs');
  return value;
}

async function sampleTour() {
  const { Pve } = GameLogic.Modules;
  await Pve.req_newTourDatas();
  await Pve.updateChaptersCfg();
  // Read after both awaited requests, since this lookup itself does not wait. The area goes to
  // PveChapterView, and its id gets the battle that PkView plays.
  const area = present(Pve.getTourData(1));
  return { area, battle: present(await new PveRequest().battleReady(area.id)) };
}

/** The guild's second house runs for an hour. */
async function sampleFlowerHouse() {
  const { Guild } = GameLogic.Modules;
  // A function, not a stored value, because the house is looked up again after each load of the
  // map. Index 1 is the second entry of the list kept under key 1.
  const second = () => present(Guild.allPlantHouse.get(1)?.[1]);
  await Promise.all([Guild.GetFlowerHouseMap(), Guild.req_blackMarketInfo()]);
  // A house that is already running is left alone, so a second call on the same client sends no
  // second request to open it.
  if (second().state !== HouseState.Running) await Guild.req_flowerHouseOpen(second().id, HouseOpenType.GuildGold);
  // Loads the map again so that the house returned below is read after the opening, not before it.
  await Guild.GetFlowerHouseMap();
  return { flowerHouse: second(), plantPosMap: [1, 2, 3, 4].map((pos) => ({ pos, flowerId: 0, flowerLv: 0 })) };
}

async function sampleTeam() {
  const { teams } = GameLogic.Modules.Activity;
  await teams.req_MultipleTeam_Init();
  // Needs a player with a team; `wealthyPlayer` gets two from `withTeams(40, 20)`. Without one,
  // `present` throws.
  const team = present(teams.GetTeamProgressInfo(1));
  // Written by hand instead of fetched, each entry as an id, a # and a count: the first is 200
  // coins, the second one lucky bag. Both MultipleTeamFriendGiftView and MultipleTeamLotteryView
  // receive this team.
  team.friendReward = [`${COIN}#200`, `${LUCKY_BAG}#1`, '0#1'];
  return team;
}

/** Every screen, with what it needs to show real data. */
async function sampleParams(): Promise<Screens> {
  // The module is renamed to `employees` because `Employee` is already the catalogue import that
  // supplies the id of Kui below.
  const { Employee: employees, User, Field, Flowers, FlowerSell, ShopUpgrade, UserInfoCache } = GameLogic.Modules;
  // Neither request needs the other, so they run together. The user card arrives through a
  // callback, which the promise wraps; an empty reply resolves to undefined and is caught later by
  // `present(card)`.
  const [file, card] = await Promise.all([
    new Action_Dialogue().getDialogueFile(ARRIVAL_STORY),
    new Promise<ShowUserInfo_Data | undefined>((resolve) =>
      UserInfoCache.GetUserInfoListByCloth([User.UserID], ([record]) => resolve(record), true),
    ),
  ]);
  const { ExchangeShop } = GameLogic.Modules;
  // The reply comes through a callback, so it is turned into a promise and awaited. The entries
  // for ExchangeShopTipView and ExchangeShopView read the shop's goods straight away and would
  // otherwise run ahead of it.
  await new Promise<void>((resolve) => ExchangeShop.SendExchangeShopInit(Shop.Materials, resolve));
  const { Guild } = GameLogic.Modules;
  // Both replies are needed before going on: the guild is read on the next line, and the last
  // entry of MemberList becomes the member shown by GuildManagerView.
  await Promise.all([Guild.req_getMyGuildInfo(), Guild.req_memberList()]);
  const guild = present(Guild.guild);
  const { flowerHouse, plantPosMap } = await sampleFlowerHouse();
  const { guildMatchManager } = GameLogic.Modules;
  // Awaited because GuildMatchTaskInfoView takes the first task of `matchData`. If there is no
  // match data or no task, the lookup gives undefined and `present` throws.
  await guildMatchManager.reqMathInfo();
  const tables = CJTable.Instance;
  // Kui must already work for the player, which `wealthyLoner` arranges with
  // `withEmployee(Employee.Kui, 9)`.
  const employee = present(employees.EmployeeByID(Employee.Kui));
  const flowers = Flowers.GetFlowerInfoMap().values();
  // A row of the table, not a flower of the player's. `values()` on these config maps gives
  // something that can be indexed, unlike the iterator of a built-in Map.
  const flower = present(tables.Config_flowers_map.values()[0]);
  const vases = tables.Config_flower_vase_map.values();
  // One object shared by the reward, tip and shop upgrade screens, so a screen that changed its
  // count would change what the others show.
  const bags = { itemId: LUCKY_BAG, count: 3 };
  const { area, battle } = await sampleTour();
  const teamInfo = await sampleTeam();
  // Fills the callbacks that screens demand, so confirming or closing one has no further effect
  // here.
  const nothing = () => {};
  const editor = { okFunc: nothing, tar: {} };
  const flagChoice = { backFunc: nothing, tar: {}, index: 0 };
  // A view without parameters still needs its key, with undefined as the value, because
  // `everyScreen` checks for the key. Each `present` runs while this object is built, so a single
  // missing value rejects the whole call and not just the screen that wanted it.
  return {
    ActionDragPlantView: nothing,
    ActionFieldSpineView: [1, nothing],
    ActionOpenTipView: present(tables.Config_unlock_map.values()[0]),
    ActivityCrazyGachaView: undefined,
    ActivityEnterView: undefined,
    ActivityShopView: undefined,
    ActivityWinRealFlowerView: undefined,
    AnimTestView: undefined,
    AnnouncementView: ['<b>公告</b>'],
    BagView: undefined,
    BlackMarketeersView: undefined,
    BuyMonthCardView: undefined,
    ChargeView: undefined,
    CheckGuildView: guild,
    ChatContentView: present(GameLogic.Modules.Chat.getWorldChannel()),
    ChatView: undefined,
    ClothView: undefined,
    CreateGuildView: { complete: nothing, tar: {} },
    CustomerOrderView: undefined,
    DailySignInView: undefined,
    DropProbabilityView: LUCKY_BAG,
    EatDrugView: { itemId: CHOSEN_PILL, count: 3 },
    EmailView: undefined,
    EmployeeBreakTipView: { data: employee },
    EmployeeGetView: Employee.Kui,
    EmployeeInfoView: { list: [employee], idx: 0 },
    EmployeeTaleView: employee,
    EmployeeView: undefined,
    EmployeeWorkBenchView: undefined,
    ExchangeShopTipView: present(ExchangeShop.GoodsItem(0)),
    ExchangeShopView: ExchangeShop.ExchangeShopIDList(0),
    FightingUpView: { bF: 10, nF: 20 },
    FirstChargeGiftView: undefined,
    FitmentView: undefined,
    FlowerArtInfoView: { dataList: tables.Config_flower_art_map.values(), index: 0 },
    FlowerCultivateView: undefined,
    FlowerLanguageView: flower,
    FlowerLevelPreView: flower.id,
    FlowerOrderView: undefined,
    FlowerSellSpeedUpTipView: { data: present(FlowerSell.GetFlowerSellData(1)), num: 5 },
    FlowerSellView: undefined,
    FlowerTableMakeDoneView: { id: STARTER.arrangementId, num: 1 },
    FlowerTableView: undefined,
    FlowerVaseInfoView: { dataList: vases, index: 0 },
    FlowerWishView: LIMITED_POOL,
    FlowersBookFlowerInfoView: { dataList: flowers, index: 0 },
    FlowersBookView: undefined,
    FriendAddFriendView: undefined,
    FriendApplyView: undefined,
    FriendBlackView: undefined,
    FriendView: undefined,
    GetEatDrugFlowerView: [{ itemId: flower.id, count: 1 }],
    GetRewardView: { items: [bags], emps: [], gettype: 0 },
    GrowPathView: undefined,
    GuildApplyListView: undefined,
    GuildDonateView: undefined,
    GuildFlagModifyView: flagChoice,
    GuildFlagSelectView: flagChoice,
    GuildGiftView: undefined,
    GuildManagerView: { member: present(Guild.MemberList.at(-1)) },
    GuildMatchOwnTaskView: undefined,
    GuildMatchRankRewardView: undefined,
    GuildMatchRankView: undefined,
    GuildMatchSpecialFlowerView: undefined,
    GuildMatchTaskInfoView: present(guildMatchManager.matchData?.taskList[0]),
    GuildMatchView: undefined,
    GuildMemberView: undefined,
    GuildNameModifyView: editor,
    GuildPlantView: undefined,
    GuildRankView: undefined,
    GuildSettingPassView: { type: PasswordMode.Set, info: guild },
    GuildSettingView: undefined,
    GuildView: undefined,
    HasFlowerVaseView: vases,
    JoinGuildVIew: undefined,
    LimitCardFaceView: undefined,
    LotteryView: { drawId: LIMITED_POOL, drawCount: 10, isauto: true },
    LvUpView: { lv: { bLv: 3, nLv: 4 }, bonusDeltas: [{ ID: 1, bValue: 64, nValue: 66 }] },
    MainMenuView: undefined,
    MainTaskCompleteTipView: undefined,
    MainTaskView: undefined,
    MainUIFarmOperationView: present(Field.getPlantData(1)),
    MainUIFarmingView: undefined,
    MultipleTeamFriendGiftView: { teamInfo },
    MultipleTeamJoinView: undefined,
    MultipleTeamLotteryView: teamInfo,
    MultipleTeamView: undefined,
    PkView: new PkData(battle, PkType.Pve),
    PlantHouseInfoView: flowerHouse,
    PlantHouseOpenView: flowerHouse,
    PlantHouseRewardView: { flowerReward: [], extraReward: [bags] },
    PlantHouseSelectView: { flowerHouse, plantPosMap, reload: () => {} },
    PrivacyPolicyView: undefined,
    PromptView: undefined,
    PropFusionItemTipView: { itemId: CRYSTAL_SHARD, count: 15 },
    PropTipView: { pc: bags, isUse: true },
    PropTipView_1: { pc: bags, isUse: false },
    PropUseCommonTipView: bags,
    PropUseSelItemTipView: { itemId: FLOWER_CHOICE_PACK, count: 2 },
    PveChapterView: area,
    PveFailView: undefined,
    PveHuacheLevelRewardView: undefined,
    PveHuacheView: undefined,
    PveTourView: undefined,
    RankRewardView: 1,
    RankingView: undefined,
    RookieStep1View: undefined,
    RookieUserNameChangeView: editor,
    SettingView: undefined,
    SevenDayTaskView: undefined,
    ShopUpgradeSucceedView: {
      lvCfg: present(ShopUpgrade.GetCurrentShopLvCfg()),
      nextLvCfg: present(ShopUpgrade.GetNextShopCfg()),
      itemList: [bags],
      bonusesNum: ShopUpgrade.LastBonusesNum,
    },
    ShopUpgradeTaskInfoView: { taskData: present(ShopUpgrade.GetUpgradeTask(1)), type: 1 },
    ShopUpgradeView: undefined,
    SoloTeamView: undefined,
    StoryDialogueView: { file: present(file), pos: new Action_Dialogue_PosInfo([]), onFinish: nothing },
    TaskView: undefined,
    ThumbsUpRewardView: undefined,
    TipView: {
      isShowConsume: false,
      txtTip: '确定吗？',
      hintType: Tip_TodayHintEnum.None,
      clickHandler: nothing,
      targetArgs: {},
    },
    TriggerGiftView: undefined,
    TradeLogView: undefined,
    TradeSellView: { pos: 1, itemId: STARTER.flowers[0].id },
    TradeView: undefined,
    UINotesView: { id: ViewType.FlowerCultivateView },
    UnLockTipView: { type: 1, id: 7, price: `${COIN}#200` },
    UserAgreementView: undefined,
    UserFavouriteFlowerChangeView: undefined,
    UserInfoView: present(card),
    UserInfo_EquipThrinkView: undefined,
    UserNameChangeView: editor,
    UserSignChangeView: editor,
    VIPView: undefined,
    VisitorView: undefined,
    WaterInfoView: undefined,
  };
}

function isViewName(name: string): name is ViewName {
  // Asset keys that name no entry of ViewType are dropped by this test, which also narrows the
  // rest to ViewName.
  return name in ViewType;
}

export async function shippedViews(): Promise<ViewName[]> {
  // The names come from what the module bundles hold, not from ViewType, so a view that is
  // declared but not shipped does not appear. A bundle that yields nothing adds an empty list.
  const bundles = await Promise.all(assets.moduleBundles.map((name) => assets.importBundle(name)));
  return bundles.flatMap((bundle) => [...(bundle?.assets.keys() ?? [])]).filter(isViewName);
}

/** Each shipped view that can be opened over the home of a `wealthyPlayer`, with its parameters. */
export async function everyScreen(): Promise<[view: ViewName, params: unknown][]> {
  // This sends real requests and may open a guild house, so calling it changes the state of the
  // player as well as reading it.
  const screens = await sampleParams();
  // The excluded views go before the check below, so they need no sample parameters.
  const views = (await shippedViews()).filter((view) => !NOT_OPENED_BY_HAND.includes(view));
  // Tests for the key, not the value: BagView is listed as undefined and passes, while a newly
  // shipped view with no entry is reported by name in the error.
  const unknown = views.filter((view) => !(view in screens));
  if (unknown.length > 0) throw new Error(`Add sample parameters for ${unknown.join(', ')}`);
  // Follows the order of the bundles. Entries for views that are not shipped are simply not used.
  return views.map((view) => [view, screens[view]]);
}
