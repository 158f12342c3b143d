import { Employee } from '@content/employees/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { CHOSEN_PILL, COIN, CRYSTAL_SHARD, FLOWER_CHOICE_PACK, LUCKY_BAG } from '@content/items/catalogue';
import { Scene } from '@content/map/layout';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { Census } from '@tests/harness/Census';
import { type Game, startGame } from '@tests/harness/Game';
import type { ViewName } from '@tests/harness/Probe';
import { changeMap } from '@tests/harness/steps/map';
import { expect, it, vi } from 'vitest';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { type ParamsOf, ViewType } from '@/ui/ViewType';

const ROUNDS = 20;
const LONG_TEST = { timeout: 400_000 };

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

function present<T>(value: T | null | undefined): T {
  if (value === undefined || value === null) throw new Error('The sample player lacks something that a screen needs');
  return value;
}

/** Every screen, with what it needs to show real data. */
async function screensOf({ modules, userId }: Game): Promise<Screens> {
  const { CJTable } = await import('@/config/CJTable');
  const { Employee: employees, Field, Flowers, FlowerSell, ShopUpgrade, UserInfoCache } = modules;
  const tables = CJTable.Instance;
  const employee = present(employees.EmployeeByID(Employee.Kui));
  const flowers = Flowers.GetFlowerInfoMap().values();
  const flower = present(tables.Config_flowers_map.values()[0]);
  const vases = tables.Config_flower_vase_map.values();
  const bags = { itemId: LUCKY_BAG, count: 3 };
  const nothing = () => {};
  const editor = { okFunc: nothing, tar: {} };
  return {
    ActionDragPlantView: nothing,
    ActionFieldSpineView: [1, nothing],
    ActionOpenTipView: present(tables.Config_unlock_map.values()[0]),
    AnimTestView: undefined,
    AnnouncementView: ['<b>公告</b>'],
    BagView: undefined,
    ClothView: undefined,
    CustomerOrderView: undefined,
    DropProbabilityView: LUCKY_BAG,
    EatDrugView: { itemId: CHOSEN_PILL, count: 3 },
    EmployeeBreakTipView: { data: employee },
    EmployeeGetView: Employee.Kui,
    EmployeeInfoView: { list: [employee], idx: 0 },
    EmployeeTaleView: employee,
    EmployeeView: undefined,
    EmployeeWorkBenchView: undefined,
    FightingUpView: { bF: 10, nF: 20 },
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
    FlowersBookFlowerInfoView: { dataList: flowers, index: 0 },
    FlowersBookView: undefined,
    GetEatDrugFlowerView: [{ itemId: flower.id, count: 1 }],
    GetRewardView: { items: [bags], emps: [], gettype: 0 },
    GrowPathView: undefined,
    HasFlowerVaseView: vases,
    LvUpView: { lv: { bLv: 3, nLv: 4 }, bonusDeltas: [{ ID: 1, bValue: 64, nValue: 66 }] },
    MainMenuView: undefined,
    MainTaskCompleteTipView: undefined,
    MainTaskView: undefined,
    MainUIFarmOperationView: present(Field.getPlantData(1)),
    MainUIFarmingView: undefined,
    PrivacyPolicyView: undefined,
    PromptView: undefined,
    PropFusionItemTipView: { itemId: CRYSTAL_SHARD, count: 15 },
    PropTipView: { pc: bags, isUse: true },
    PropTipView_1: { pc: bags, isUse: false },
    PropUseCommonTipView: bags,
    PropUseSelItemTipView: { itemId: FLOWER_CHOICE_PACK, count: 2 },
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
    },
    ShopUpgradeTaskInfoView: { taskData: present(ShopUpgrade.GetUpgradeTask(1)), type: 1 },
    ShopUpgradeView: undefined,
    StoryDialogueView: STORY,
    TaskView: undefined,
    TipView: { isShowConsume: false, txtTip: '确定吗？', hintType: Tip_TodayHintEnum.None, clickHandler: nothing, targetArgs: {} },
    UINotesView: { id: ViewType.FlowerCultivateView },
    UnLockTipView: { type: 1, id: 7, price: `${COIN}#200` },
    UserAgreementView: undefined,
    UserFavouriteFlowerChangeView: undefined,
    UserInfoView: USER,
    UserInfo_EquipThrinkView: undefined,
    UserNameChangeView: editor,
    UserSignChangeView: editor,
    WaterInfoView: undefined,
  };
}

/** Without passers-by, whose coming and going would move every count. */
async function startQuietGame(): Promise<Game> {
  const game = await startGame({ player: wealthyPlayer });
  vi.spyOn(game.modules.FlowerSell, 'HasFlowerBySell', 'get').mockReturnValue(false);
  return game;
}

function wait(game: Game, seconds: number): Promise<void> {
  return game.world.advance(seconds, { coarse: true });
}

/** Compares the counts after the first round with those after the last. */
async function expectNoGrowth(game: Game, playRound: (census: Census) => Promise<void>): Promise<void> {
  const census = new Census(game);
  const countAfter = async (rounds: number) => {
    for (let round = 0; round < rounds; round++) await playRound(census);
    await wait(game, 10);
    return census.take();
  };
  const first = await countAfter(1);
  const last = await countAfter(ROUNDS - 1);
  console.log(first, last);
  expect(last).toEqual(first);
}

it('leaves nothing behind when every screen is opened and closed', LONG_TEST, async () => {
  const game = await startQuietGame();
  const screens = await screensOf(game);
  const { assets } = game.client.engine;
  const bundles = await Promise.all(assets.moduleBundles.map((name) => assets.importBundle(name)));
  const shipped = bundles.flatMap((bundle) => [...(bundle?.assets.keys() ?? [])]).filter(isViewName);
  const views = shipped.filter((view) => !NOT_OPENED_BY_HAND.includes(view));
  expect(views.filter((view) => !(view in screens))).toEqual([]);

  await expectNoGrowth(game, async (census) => {
    for (const view of views) {
      game.client.probe.open(view, screens[view]);
      await game.until(view, () => game.modules.UI.checkIsOpened(ViewType[view]));
      await wait(game, 0.4);
      census.watchNodes();
      game.modules.UI.CloseView(ViewType[view]);
      await wait(game, 0.3);
    }
    expect(game.openViews()).toEqual([]);
  });
});

it('leaves nothing behind when the map changes', LONG_TEST, async () => {
  const game = await startQuietGame();
  const { Home } = game.modules;
  const hostId = game.onServer((_, ctx) => ctx.userIds[50] ?? 0);
  const ways = [() => Home.req_visit(hostId), () => Home.req_visit(game.userId), () => changeMap(game, Scene.Autumn.map)];

  await expectNoGrowth(game, async (census) => {
    for (const leave of ways) {
      census.watchNodes();
      void leave();
      await game.until('the curtain', async () => !(await game.isPlaying()));
      await game.until('the map', () => game.isPlaying());
      await wait(game, 1);
    }
  });
});

function isViewName(name: string): name is ViewName {
  return name in ViewType;
}
