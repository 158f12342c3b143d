/*
 * Holds the way from the main screen to each listed view and walks it on request. Small factories
 * turn a node name, caption or unit id into a Way, and the ENTRANCES table assigns one to each
 * view. enter hands that Way to goTo, and tryEveryEntrance does so for the whole table. The
 * Entrance type comes from the table's keys, so a view added there can be entered without further
 * changes.
 */
import { Unit } from '@content/map/layout';
import { textOf } from '@tests/harness/sample';
import type { ViewName } from '../Probe';
import { openFromActivityList } from '../steps/draws';
import { openGuild } from '../steps/guild';
import { tapInMenu } from '../steps/mainui';
import { openShopLevel } from '../steps/shop';
import type { Shopkeeper } from './Shopkeeper';

/**
 * A Way starts at the main screen and does not check that it is there; getting there first is left
 * to goTo.
 */
type Way = (me: Shopkeeper) => Promise<void>;

/**
 * Given to the column before the icon is tapped, so that the tap does not meet an icon still on
 * the move.
 */
const UNFOLDING_SECONDS = 0.5;

/**
 * The factories only build a closure. Nothing is tapped until enter calls it with a shopkeeper.
 */
const button =
  (name: string): Way =>
  ({ game }) =>
    game.tapNamed(name);
/** In a column at the screen's side, which shows only its first icon until it is unfolded. */
const icon =
  (text: string, column: string): Way =>
  async ({ game }) => {
    // The column is unfolded only if the icon is out of sight. The expand button is looked for
    // under the column's own node, because icons live in two columns, TopLeft and TopRight.
    if (!(await game.sees(text)))
      await game.tap({ name: 'expand', under: (await game.waitFor({ name: column })).nodeId });
    await game.idle(UNFOLDING_SECONDS);
    await game.tapText(text);
  };
const menuItem =
  (caption: string): Way =>
  ({ game }) =>
    tapInMenu(game, caption);
const activity =
  (name: string): Way =>
  ({ game }) =>
    openFromActivityList(game, name);
const unit =
  (unitId: number): Way =>
  (me) =>
    me.tapUnit(unitId);
const guildTile =
  (name: string): Way =>
  async ({ game }) => {
    // The tiles belong to GuildView, so that has to be open before one of them can be found.
    await openGuild(game);
    await game.tapNamed(name, { within: 'GuildView' });
  };

/** The ways from the main screen to each feature that the main chain opens. The guild's home is a map, and not here. */
const ENTRANCES = {
  UserInfoView: button('headbar/portrait'),
  ActivityShopView: button('BtnRecharge'),
  GrowPathView: button('BtnFunc'),
  ShopUpgradeView: ({ game }) => openShopLevel(game),
  ExchangeShopView: button('BtnExchangeShop'),
  FlowersBookView: button('BtnFlowersBook'),
  EmployeeView: button('BtnRole'),
  TradeView: button('BtnTrading'),
  ChatView: button('chatContent'),
  VIPView: icon(textOf('unlock_name_1048'), 'TopRight'),
  FlowerWishView: icon(textOf('unlock_name_1041'), 'TopLeft'),

  TaskView: menuItem('任务'),
  BagView: menuItem('背包'),
  ClothView: menuItem('衣柜'),
  RankingView: menuItem('排行'),
  FriendView: menuItem('好友'),
  EmailView: menuItem('邮件'),
  DailySignInView: menuItem('签到'),
  SettingView: menuItem('设置'),

  SevenDayTaskView: activity(textOf('unlock_name_1018')),
  FirstChargeGiftView: activity(textOf('unlock_name_1042')),
  ActivityCrazyGachaView: activity(textOf('unlock_name_1050')),
  ActivityWinRealFlowerView: activity(textOf('unlock_name_1051')),
  SoloTeamView: activity(textOf('unlock_name_2101')),
  MultipleTeamView: activity(textOf('unlock_name_2102')),

  FlowerCultivateView: unit(Unit.FlowerHouse),
  FlowerTableView: unit(Unit.ArrangingTable),
  FlowerOrderView: unit(Unit.OrderBoard),
  PveTourView: unit(Unit.TourCart),

  GuildDonateView: guildTile('gongxian'),
  GuildGiftView: guildTile('liwu'),
  GuildPlantView: guildTile('zhongzhi'),
  GuildMatchView: guildTile('jingsai'),
  BlackMarketeersView: guildTile('heishi'),
  GuildRankView: guildTile('btn_rank'),
  GuildMemberView: guildTile('btn_member'),
} satisfies Partial<Record<ViewName, Way>>;

/**
 * Because the table uses satisfies and not a type annotation, its exact keys survive: only views
 * with a way are accepted here, not every ViewName.
 */
export type Entrance = keyof typeof ENTRANCES;

/** Fails unless the way from the main screen opens the view. */
export async function enter(me: Shopkeeper, view: Entrance): Promise<void> {
  // The way is passed as a function and not walked beforehand, so goTo can first leave whatever is
  // open.
  await me.goTo(view, () => ENTRANCES[view](me));
}

export async function tryEveryEntrance(me: Shopkeeper): Promise<void> {
  // Object.keys is typed as string[], hence the cast. The views come in the order of the table,
  // and the first failing entrance ends the run.
  for (const view of Object.keys(ENTRANCES) as Entrance[]) await enter(me, view);
}
