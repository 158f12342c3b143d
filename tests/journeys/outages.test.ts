/*
 * Takes one sociable player through a table of screens and checks that a screen left open during
 * an outage ends up looking as it would when opened afresh. For each case it opens the screen,
 * cuts the connection, lets the server carry out the deed, restores the connection and compares
 * the looks. The whole table runs in a single game, so a case starts from whatever the deeds
 * before it have left on the server. Its place in the table is therefore part of its setup.
 */
import { Employee } from '@content/employees/catalogue';
import { FLOWERS, STARTER } from '@content/flowers/catalogue';
import { Donation } from '@content/guildeco/catalogue';
import { Grade } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { Product, Shop } from '@content/purchase/catalogue';
import { SOLO_POINTS } from '@content/teams/catalogue';
import { Currency } from '@server/kit';
import { publicChannels, say } from '@server/rules/chat';
import { setFavourLevel } from '@server/rules/employees';
import { guildOf } from '@server/rules/guilds';
import { addProsperity } from '@server/rules/levels';
import { sendMail } from '@server/rules/mail';
import { benchIdleFor } from '@tests/harness/arrange/employees';
import { withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { friendOf } from '@tests/harness/arrange/friends';
import { withApplicants } from '@tests/harness/arrange/guild';
import { guildMates } from '@tests/harness/arrange/guildeco';
import { withGuildScore } from '@tests/harness/arrange/guildmatch';
import { havingDone } from '@tests/harness/arrange/mainui';
import { onTourLevel } from '@tests/harness/arrange/pve';
import { withTables } from '@tests/harness/arrange/shop';
import { sociablePlayer } from '@tests/harness/arrange/sociable';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { ViewName } from '@tests/harness/Probe';
import { owning } from '@tests/harness/players';
import { openChannel, openChatList } from '@tests/harness/steps/chat';
import { tapUnit } from '@tests/harness/steps/mapunits';
import { enterArea } from '@tests/harness/steps/pve';
import { expect, it } from 'vitest';
import { TeamAnswer } from '@/game/activity/teams/teamsApi';
import { ChatMsgType } from '@/game/chat/chatApi';
import { TaskType } from '@/game/mainui/task/TaskType';
import { MailType } from '@/game/social/mailApi';

/**
 * Without `open` the view is opened directly with `params`; with it, `params` is not used. `tab`
 * is tapped once the view is up, and looks matching `chance` are left out of every comparison.
 */
interface Screen {
  readonly view: ViewName;
  readonly params?: unknown;
  /** The way to a view that its entrance prepares. */
  open?(game: Game): Promise<void>;
  /** Chosen first. */
  readonly tab?: string;
  /** What is drawn by lot each time. */
  readonly chance?: RegExp;
}

/**
 * The deed runs through `game.onServer` while the client is cut off, so it has to change something
 * that this screen draws.
 */
interface Case extends Screen {
  /** What happens unheard while the screen is open. */
  readonly deed: Arrangement;
}

const [rose] = STARTER.flowers;
/** Its card is in the bag. */
const NEW_FLOWER = FLOWERS.filter(({ grade }) => grade >= Grade.S).at(-1)?.id ?? 0;
const OUTAGE_SECONDS = 2;
const QUIET_SECONDS = 10;

/**
 * Deeds that need a neighbour pick different indices (0, 20, 21, 31, 40), which keeps one case
 * from using up the relation another depends on.
 */
const CASES: readonly Case[] = [
  {
    view: 'EmailView',
    deed: (_, ctx) => void sendMail(ctx, { type: MailType.System, title: '断线来信', content: '你好' }),
  },
  { view: 'FriendView', deed: (_, ctx) => friendOf(ctx.neighbourIds[20] ?? 0)(_, ctx) },
  {
    view: 'FriendApplyView',
    // The request is made in the neighbour's name, so the player is the one who receives the
    // application.
    deed: (_, ctx) => ctx.other(ctx.neighbourIds[21] ?? 0).call('friend.apply', ctx.userId),
  },
  { view: 'FriendBlackView', deed: (_, ctx) => void ctx.call('friend.black', ctx.neighbourIds[31] ?? 0) },
  { view: 'TaskView', deed: havingDone(TaskType.Harvest, 1) },
  { view: 'TaskView', tab: '花店成就', deed: havingDone(TaskType.Harvest, 7) },
  { view: 'SevenDayTaskView', deed: havingDone(TaskType.Harvest, 3) },
  { view: 'GrowPathView', deed: (_, ctx) => void ctx.call('growthRode.rewardCollection', [5]) },
  { view: 'FlowerOrderView', deed: (_, ctx) => void ctx.call('order.flowerRefresh', 1) },
  { view: 'CustomerOrderView', chance: /[。？！]$/, deed: (_, ctx) => void ctx.call('order.npcBuyTimes') },
  { view: 'EmployeeView', deed: (_, ctx) => setFavourLevel(ctx, Employee.Mian, 6) },
  { view: 'EmployeeWorkBenchView', deed: benchIdleFor(60) },
  { view: 'FlowerSellView', deed: withTables(1, 2, 3) },
  { view: 'ShopUpgradeView', deed: (_, ctx) => addProsperity(ctx, 77) },
  { view: 'ShopUpgradeView', deed: (_, ctx) => void ctx.call('shop.upgradeShop') },
  {
    view: 'GuildView',
    // Writes straight to the server's guild record, with no request involved.
    deed: (_, ctx) => {
      guildOf(ctx).notice = '断线公告';
    },
  },
  { view: 'GuildMemberView', deed: (_, ctx) => void ctx.call('guild.kickOut', guildMates(ctx)[0]?.userId ?? 0) },
  { view: 'GuildApplyListView', deed: withApplicants(5) },
  { view: 'GuildDonateView', deed: (_, ctx) => void ctx.call('guild.donate', Donation.Coins) },
  { view: 'GuildGiftView', deed: (_, ctx) => void ctx.call('guild.batchDraw') },
  { view: 'GuildMatchView', deed: withGuildScore(321) },
  { view: 'TradeView', deed: (player, ctx) => void ctx.other(player.friends[0] ?? 0).call('tradeItem.offSell', 1) },
  {
    view: 'TradeView',
    tab: '我的店铺',
    deed: (_, ctx) => void ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price),
  },
  { view: 'DailySignInView', deed: (_, ctx) => void ctx.call('attendance.dailyAttendance') },
  {
    view: 'ExchangeShopView',
    params: { ids: [Shop.Market], idx: 0 },
    // Refreshes the same shop that `params` puts on the screen; another shop's goods would leave
    // the view unchanged.
    deed: (_, ctx) => void ctx.call('exchangeShop.refresh', Shop.Market),
  },
  {
    view: 'FirstChargeGiftView',
    deed: ({ firstCharge }, { now }) => void firstCharge.push({ payId: Product.FirstCharge, claimed: [], time: now }),
  },
  {
    view: 'VIPView',
    deed: (player) => void Object.assign(player, { vip: { exp: 30, claimed: [] } }),
  },
  {
    view: 'ActivityShopView',
    tab: '直购礼包',
    deed: (_, ctx) => void ctx.call('recharge.freeGift', Product.DailyFree),
  },
  { view: 'ActivityShopView', tab: '花店福利卡', deed: (_, ctx) => void ctx.call('shop.privilegeCardReward', 1) },
  { view: 'ActivityCrazyGachaView', deed: withFlowers(...FLOWERS.slice(0, 9).map(({ id }) => id)) },
  { view: 'SoloTeamView', deed: owning({ [SOLO_POINTS]: 7 }) },
  { view: 'FlowersBookView', deed: withFlower(rose.id, { level: 9, charmVal: 999 }) },
  { view: 'FlowerCultivateView', deed: (_, ctx) => void ctx.call('flower.newCultivate', NEW_FLOWER, false) },
  {
    view: 'PveChapterView',
    async open(game) {
      await tapUnit(game, `${Unit.TourCart}#1`);
      await enterArea(game, '晨光小径');
    },
    deed: onTourLevel(10001005),
  },
  {
    view: 'ChatContentView',
    async open(game) {
      await openChatList(game);
      await openChannel(game, '世界频道');
    },
    // A neighbour speaks, not the player. The slice takes the first public channel at most, and it
    // should be the one opened above, or the new line would not be seen.
    deed: (_, ctx) => {
      const neighbour = ctx.other(ctx.neighbourIds[0] ?? 0);
      for (const channel of publicChannels(neighbour).slice(0, 1))
        say(neighbour, channel, { ty: ChatMsgType.Normal, c: '有人吗？' });
    },
  },
  { view: 'MultipleTeamView', deed: ({ teamUp }) => void Object.assign(teamUp.teams[0] ?? {}, { score: 55 }) },
  {
    view: 'MultipleTeamJoinView',
    tab: '申请列表',
    deed: (_, ctx) => void ctx.other(ctx.neighbourIds[40] ?? 0).call('TeamUp.invite', ctx.userId, TeamAnswer.Yes),
  },
  { view: 'BagView', deed: owning({ [rose.cardId]: 7 }) },
  { view: 'RankingView', deed: (_, ctx) => addProsperity(ctx, 999) },
  { view: 'WaterInfoView', deed: (_, ctx) => ctx.items.give(Currency.water, 3) },
];

// Besides waiting for views, a case idles for 2 × (0.1 + 0.6 + 1) + 2 + 10 = 15.4 seconds of game
// time, hence the long timeout.
it('an open screen shows after an outage what it shows when it is opened anew', { timeout: 400_000 }, async () => {
  const game = await startGame({ player: sociablePlayer });
  for (const { deed, ...screen } of CASES) {
    const what = `${screen.view} ${screen.tab ?? ''}`;
    const before = await openedAnew(game, screen);
    await cutOffWhile(game, () => game.onServer(deed));
    // Has to be read before the next line, which closes the view that lived through the outage.
    const kept = await looksOf(game, screen);
    const anew = await openedAnew(game, screen);
    // Guards the check below: a deed that changes nothing visible would let a stale screen pass.
    // Both checks are soft, so one bad screen does not hide the results of the rest.
    expect.soft(anew, `${what}: the deed can be seen`).not.toEqual(before);
    expect.soft(kept, what).toEqual(anew);
  }
});

async function openedAnew(game: Game, screen: Screen): Promise<string[]> {
  const { view, params, tab, open } = screen;
  const { UI } = game.modules;
  // Whatever is open goes first, so that the view is built again and not merely found.
  for (const opened of UI.openedViews) UI.CloseView(opened.GetViewType(), true);
  await game.idle(0.1);
  await (open ? open(game) : game.open(view, params));
  await game.waitForView(view);
  await game.idle(0.6);
  if (tab) await game.tapText(tab, { within: view });
  await game.idle(1);
  return looksOf(game, screen);
}

/**
 * Without `chance` the test gives undefined and every look is kept. For `CustomerOrderView` the
 * lines ending in 。, ？ or ！ are dropped, because they differ from one opening to the next.
 */
async function looksOf(game: Game, { view, chance }: Screen): Promise<string[]> {
  return (await game.looks(view)).filter((look) => !chance?.test(look));
}

/** The client hears neither a reply nor a push, and then has some time to put itself right. */
async function cutOffWhile(game: Game, act: () => void): Promise<void> {
  const { faults } = game.server;
  // Refusing comes before dropping; the other way round the client could connect again in between.
  faults.refuseSockets();
  game.server.dropSockets();
  // Matches names that do not start with a slash, such as `friend.apply`, without limit until the
  // faults are cleared.
  faults.lose(/^[^/]/, Infinity);
  // Leaves the client with a request of its own unanswered. It is not awaited, since no reply
  // comes during the outage.
  void game.modules.User.req_GrowPathInit();
  await game.idle(OUTAGE_SECONDS);
  // Must come before the faults are cleared, or the client could hear of the change in the
  // ordinary way.
  act();
  faults.clear();
  await game.idle(QUIET_SECONDS);
}
