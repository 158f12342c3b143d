/*
 * Plays the client against a simulated server to check what happens when a player taps faster than
 * the answers come. Three tables of data feed three parameterised tests: one control tapped three
 * times around a refusal, two different targets tapped in one burst, and one answer followed at
 * once by an answer to all. Each row arranges the player, opens a screen and names its taps, while
 * the shared test body sets the faults, moves the clock and counts the calls. Faults have to be
 * set after the screen is open, or they would hit the calls that opening it makes.
 */
import { Employee, Gift, SKILL_NOTES } from '@content/employees/catalogue';
import { FLOWERS, STARTER } from '@content/flowers/catalogue';
import { COIN, FLOWER_CHOICE_PACK, Grade, RICH_SOIL } from '@content/items/catalogue';
import { DAILY_POINTS } from '@content/mainui/taskLists';
import { GARDENER_TITLE, STAR_FRAME } from '@content/player/catalogue';
import { Product, WELFARE_CARD } from '@content/purchase/catalogue';
import type { Context, PlayerState } from '@server/kit';
import { guildOf } from '@server/rules/guilds';
import { withCustomers } from '@tests/harness/arrange/characters';
import { withEmployee } from '@tests/harness/arrange/employees';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { withFriendRequests, withFriends } from '@tests/harness/arrange/friends';
import { inGuild, withApplicants, withOwnGuild } from '@tests/harness/arrange/guild';
import { havingDone } from '@tests/harness/arrange/mainui';
import { florist, withEveryArrangement, withSale, withTables } from '@tests/harness/arrange/shop';
import { withGiftToPick, withTeamApplicants, withTeams } from '@tests/harness/arrange/teams';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { Query } from '@tests/harness/Probe';
import { owning, settledPlayer } from '@tests/harness/players';
import { ACHIEVEMENTS, itemName, textOf } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { openEmployee, openRoster } from '@tests/harness/steps/employees';
import { openFlowerHouse } from '@tests/harness/steps/farm';
import { openBook, openFlowerPage } from '@tests/harness/steps/flowers';
import { openGuild } from '@tests/harness/steps/guild';
import { openBag, startUsing } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { openDecorations, openOwnCard } from '@tests/harness/steps/player';
import { openRechargeShop } from '@tests/harness/steps/purchase';
import { pickFlowers } from '@tests/harness/steps/shop';
import { openApplicants, openTeams, openTurntable } from '@tests/harness/steps/teams';
import { offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { expect, it } from 'vitest';
import { SECONDS_PER_HOUR } from '@/base/time';
import type { GameModules } from '@/core/modules/createModules';
import { PropTipItem } from '@/game/items/use/PropTipItem';
import { TaskType } from '@/game/mainui/task/TaskType';
import type { ApiName } from '@/net/ApiMap';

/**
 * One row of the first test. The arrangement is optional, since some screens need nothing beyond
 * the settled player, and open has to end with the tapped control on screen, because the test body
 * starts tapping as soon as it resolves.
 */
interface Case {
  readonly what: string;
  readonly api: ApiName;
  readonly player?: Arrangement;
  open(game: Game): Promise<void>;
  /**
   * The time argument is 1, 2 or 3, the number of the tap. Rows use it to vary what the tap asks
   * for, so that a guard which compared arguments instead of waiting for the pending call would
   * let the third tap through.
   */
  tap(game: Game, time: number): Promise<void>;
}

/**
 * Matches a name that has at least one character and does not begin with a slash, such as
 * guild.donate. It is used as a fault pattern to slow down calls in general, beside the patterns
 * for one api.
 */
const EVERY_CALL = /^[^/]/;
const [rose] = STARTER.flowers;

const CASES: readonly Case[] = [
  {
    what: "an employee's skill",
    api: 'employe.upgradeSkill',
    // An arrangement is a function of player and context, and helpers such as withEmployee return
    // one. To combine two of them, the row calls each with the same pair of arguments.
    player: (player, ctx) => {
      withEmployee(Employee.Kui, 9)(player, ctx);
      owning({ [SKILL_NOTES]: 99 })(player, ctx);
    },
    async open(game) {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
      await game.tapText('技能');
    },
    tap: (game) => game.tapText('升级'),
  },
  {
    what: 'one gift or ten',
    api: 'employe.giveGift',
    player: (player, ctx) => {
      withEmployee(Employee.Kui)(player, ctx);
      owning({ [Gift.Cookies]: 50 })(player, ctx);
    },
    async open(game) {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
    },
    // Tap 1 sends a single gift and is refused, tap 2 sends ten, and tap 3 asks for a single one
    // while the ten are still pending. Two requests in total show that both buttons share one
    // guard.
    tap: (game, time) => game.tapText(time === 2 ? '赠送十次' : '赠送'),
  },
  {
    what: 'a pack, whatever is chosen from it',
    api: 'moduleItem.useItem',
    player: owning({ [FLOWER_CHOICE_PACK]: 3 }),
    async open(game) {
      await openBag(game);
      await startUsing(game, itemName(FLOWER_CHOICE_PACK));
    },
    async tap(game, time) {
      // The tap number doubles as an index, so the three taps choose the second, third and fourth
      // item of the pack. If there are fewer items, expect.unreachable fails the test here rather
      // than letting it tap on undefined.
      await game.tap(game.findAll(PropTipItem)[time] ?? expect.unreachable());
      await game.tapText('使用', { within: 'PropUseSelItemTipView' });
    },
  },
  {
    what: 'a flower',
    api: 'flower.upgrade',
    player: (player, ctx) => {
      withFlowers(rose.id)(player, ctx);
      owning({ [rose.seedId]: 99 })(player, ctx);
    },
    async open(game) {
      await openBook(game);
      await openFlowerPage(game, rose.name);
    },
    tap: (game) => game.tapText('升级', { within: 'FlowersBookFlowerInfoView', nth: 0 }),
  },
  {
    what: 'an achievement',
    api: 'task.achieveTaskReward',
    player: havingDone(TaskType.Harvest, 500),
    async open(game) {
      await tapInMenu(game, '任务');
      await game.tapText(ACHIEVEMENTS);
    },
    tap: (game) => game.tapText('领取', { within: 'TaskView', nth: 0 }),
  },
  {
    what: 'an arrangement',
    api: 'ikebana.make',
    player: florist,
    async open(game) {
      await game.open('FlowerTableView');
      await pickFlowers(game, ...STARTER.flowers.map(({ name }) => name));
    },
    tap: (game) => game.tapText('制作'),
  },
  {
    what: 'a batch for sale',
    api: 'ikebana.onSell',
    player: owning({ [STARTER.arrangementId]: 9 }),
    async open(game) {
      await game.open('FlowerSellView');
      await game.tapText(itemName(STARTER.arrangementId));
    },
    tap: (game) => game.tapText('上架'),
  },
  {
    what: 'what a batch has brought',
    api: 'ikebana.getReward',
    player: withSale(1, -1),
    open: (game) => game.open('FlowerSellView'),
    tap: (game) => game.tapText('领取收益'),
  },
  {
    what: "an order's flowers",
    api: 'order.flowerComplete',
    player: florist,
    open: (game) => game.open('FlowerOrderView'),
    tap: (game) => game.tapText('提交', { nth: 0 }),
  },
  {
    what: "a customer's arrangement",
    api: 'order.npcComplete',
    player: owning({ [STARTER.arrangementId]: 9 }),
    open: (game) => game.open('CustomerOrderView'),
    tap: (game) => game.tapText('提交'),
  },
  {
    what: 'a cultivation',
    api: 'flower.newCultivate',
    async open(game) {
      await openFlowerHouse(game);
      await game.tapNamed('card', { nth: 0 });
    },
    tap: (game) => game.tapText('开始培育'),
  },
  {
    what: 'a new name',
    api: 'roleInfo.changeName',
    open: (game) => game.open('RookieUserNameChangeView', { okFunc: () => {} }),
    async tap(game, time) {
      // Each tap types another name, 花花1, 花花2 and 花花3, so the third tap carries a new value and
      // still has to be held back while the second is on its way.
      await game.type({ name: 'nameField' }, `花花${time}`);
      await game.tapText('确定');
    },
  },
  {
    what: 'a free pack',
    api: 'recharge.freeGift',
    open: (game) => openRechargeShop(game, textOf('unlock_name_1046')),
    tap: (game) => game.tapText('免费'),
  },
  {
    what: 'a free advert gift',
    api: 'advertising.recordAdvertisingView',
    open: (game) => openRechargeShop(game, textOf('unlock_name_1049')),
    tap: (game) => game.tapText('免费'),
  },
  {
    what: "a card's reward",
    api: 'shop.privilegeCardReward',
    async open(game) {
      await openRechargeShop(game, itemName(WELFARE_CARD));
      await game.tapText('花店福利');
    },
    tap: (game) => game.tapText('领取'),
  },
  {
    what: 'a day of the first-charge gift',
    api: 'recharge.rewardMultiple',
    player: ({ firstCharge }, { now }) => firstCharge.push({ payId: Product.FirstCharge, claimed: [], time: now }),
    open: (game) => game.open('FirstChargeGiftView'),
    tap: (game) => game.tapText('领取'),
  },
  {
    what: "a VIP level's gift",
    api: 'roleInfo.vipLvReward',
    player: (player) => Object.assign(player, { vipLevel: 1, vip: { exp: 100, claimed: [] } }),
    open: (game) => game.open('VIPView'),
    tap: (game) => game.tapText('领取'),
  },
  {
    what: 'an exchange',
    api: 'exchangeShop.exchange',
    async open(game) {
      await game.tapNamed('BtnExchangeShop');
      await game.tapText(textOf('unlock_name_3002'));
      await game.tapText(itemName(RICH_SOIL));
    },
    tap: (game) => game.tapText('购买'),
  },
  {
    what: 'a refresh of an exchange shop',
    api: 'exchangeShop.refresh',
    open: (game) => game.tapNamed('BtnExchangeShop'),
    tap: (game) => game.tapText('刷新'),
  },
  {
    what: "today's sign-in",
    api: 'attendance.dailyAttendance',
    open: (game) => game.open('DailySignInView'),
    // Days of the month count from 1 and nth counts from 0, hence the subtraction: on the 15th the
    // cell with index 14 is tapped. The date comes from the game world's clock, not from the
    // machine's.
    tap: (game) => game.tapNamed('signInDay', { nth: new Date(game.world.clock.now()).getDate() - 1 }),
  },
  {
    what: 'a free draw',
    api: 'sundry.crazySend',
    player: withFlowers(...STARTER.flowers.map(({ id }) => id)),
    open: (game) => game.open('ActivityCrazyGachaView'),
    tap: (game) => game.tapText('领取'),
  },
  {
    what: 'an invitation to build',
    api: 'TeamUp.invite',
    player: withFriends(1),
    open: (game) => game.open('MultipleTeamJoinView'),
    tap: (game) => game.tapText('邀请'),
  },
  {
    what: 'the answer to a team',
    api: 'TeamUp.applyHandle',
    player: withTeamApplicants(1),
    async open(game) {
      await openTeams(game);
      await openApplicants(game);
    },
    // Taps 1 and 3 refuse and tap 2 agrees. The third tap thus contradicts an answer that is still
    // pending, and it must not be sent after it.
    tap: (game, time) => game.tapText(time === 2 ? '同意' : '拒绝'),
  },
  {
    what: 'a gift for a partner',
    api: 'teamUp.friendDordSelect',
    player: (player, ctx) => {
      withTeams(0)(player, ctx);
      withGiftToPick(player, ctx);
    },
    async open(game) {
      await openTeams(game);
      await openTurntable(game, 1);
    },
    // Tap numbers 1 to 3 become the gifts with index 0 to 2, so a different gift is tapped each
    // time, and choosing another one during the wait must not start a second call.
    tap: (game, time) => game.tapNamed('partnerGift', { nth: time - 1 }),
  },
];

it.each(CASES)('$what is sent again after a refusal, and once while the player waits', async (each) => {
  // A row without an arrangement contributes an empty array, which flat removes, so the list then
  // holds just what settledPlayer brings.
  const game = await startGame({ player: [settledPlayer, each.player ?? []].flat() });
  // The refusal is provoked on purpose, so errors that name this api are tolerated. The dot is
  // escaped because it would otherwise match any character; replace with a string changes the
  // first dot, and each api name here has one.
  game.allowErrors(new RegExp(each.api.replace('.', '\\.')));
  await each.open(game);
  // The first tap meets a refusal. A guard that is set on sending but not released on failure
  // would swallow the second tap as well, and the count at the end would be 1 instead of 2.
  game.server.faults.fail(each.api);
  await each.tap(game, 1);
  // The second request is held up for 2.5 seconds. The third tap comes after 1.2 seconds, thus
  // inside that wait, and the further 2 seconds bring the total to at least 3.2, by when the
  // answer is due and a queued third request would have shown up.
  game.server.faults.delayRequest(each.api, 2500);
  await each.tap(game, 2);
  await game.advance({ seconds: 1.2 });
  await each.tap(game, 3);
  await game.advance({ seconds: 2 });
  // Two requests are the refused first and the slow second. One would mean that the refusal
  // blocked the control, three that the tap during the wait was sent too.
  expect(game.requests(each.api)).toHaveLength(2);
});

/** Two things of a kind, each with the touches that lead to its call. */
interface Pair {
  readonly what: string;
  readonly api: ApiName;
  readonly player?: Arrangement;
  open(game: Game): Promise<void>;
  /**
   * Each side is a path of touches, not a single one, because some targets need a tab or an arrow
   * before their button. The last touch of a path is the one that makes the call.
   */
  readonly taps: readonly [first: readonly Query[], second: readonly Query[]];
}

/**
 * Builds a path with one touch: the button with this text, counted from 0 among those that carry
 * the same text.
 */
const nth = (text: string, index: number): Query[] => [{ text, nth: index }];

const PAIRS: readonly Pair[] = [
  {
    what: 'daily tasks',
    api: 'task.dailyTaskReward',
    player: (player, ctx) => {
      for (const type of [TaskType.Harvest, TaskType.Plant, TaskType.Water]) havingDone(type, 99)(player, ctx);
    },
    open: (game) => game.open('TaskView'),
    taps: [nth('领取', 0), nth('领取', 1)],
  },
  {
    what: 'achievements',
    api: 'task.achieveTaskReward',
    player: (player, ctx) => {
      for (const type of [TaskType.Harvest, TaskType.Plant, TaskType.Water]) havingDone(type, 500)(player, ctx);
    },
    async open(game) {
      await game.open('TaskView');
      await game.tapText(ACHIEVEMENTS);
    },
    taps: [nth('领取', 0), nth('领取', 1)],
  },
  {
    what: 'seven-day goals',
    api: 'task.sevenDayTaskReward',
    player: (player, ctx) => {
      for (const type of [TaskType.Harvest, TaskType.Plant, TaskType.Water]) havingDone(type, 500)(player, ctx);
    },
    open: (game) => game.open('SevenDayTaskView'),
    taps: [nth('领取', 0), nth('领取', 1)],
  },
  {
    what: 'levels of the growth path',
    api: 'growthRode.rewardCollection',
    open: (game) => game.open('GrowPathView'),
    taps: [nth('领取', 0), nth('领取', 1)],
  },
  {
    what: 'boxes of daily points',
    api: 'game.progress',
    player: owning({ [DAILY_POINTS]: 100 }),
    open: (game) => game.open('TaskView'),
    taps: [[{ name: 'milestoneBox', nth: 0 }], [{ name: 'milestoneBox', nth: 1 }]],
  },
  {
    what: 'customers',
    api: 'order.npcComplete',
    player: (player, ctx) => {
      withEveryArrangement(9)(player, ctx);
      withCustomers(1, 2)(player, ctx);
    },
    open: (game) => game.open('CustomerOrderView'),
    taps: [
      [{ name: 'customerTab', nth: 0 }, { text: '提交' }],
      [{ name: 'customerTab', nth: 1 }, { text: '提交' }],
    ],
  },
  {
    what: 'flower orders',
    api: 'order.flowerComplete',
    player: (player, ctx) => {
      florist(player, ctx);
      owning(Object.fromEntries(STARTER.flowers.map(({ id }) => [id, 99])))(player, ctx);
    },
    open: (game) => game.open('FlowerOrderView'),
    taps: [nth('提交', 0), nth('提交', 1)],
  },
  {
    what: 'kinds of donation',
    api: 'guild.donate',
    player: inGuild(),
    open: (game) => game.open('GuildDonateView'),
    taps: [nth('捐献', 0), nth('捐献', 1)],
  },
  {
    what: 'kinds of water',
    api: 'game.receiveWater',
    async open(game) {
      // Twelve hours pass before the screen is opened, as a freshly started game has not yet let
      // the time run that this screen depends on. The two taps then go to different buttons, 购买
      // and 领取, that share one api.
      await game.skip({ seconds: 12 * SECONDS_PER_HOUR });
      await game.open('WaterInfoView');
    },
    taps: [nth('购买', 0), nth('领取', 0)],
  },
  {
    what: 'skills',
    api: 'employe.upgradeSkill',
    player: (player, ctx) => {
      withEmployee(Employee.Kui, 9)(player, ctx);
      owning({ [SKILL_NOTES]: 99 })(player, ctx);
    },
    async open(game) {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
      await game.tapText('技能');
    },
    taps: [[{ text: '升级' }], [{ name: 'skillRow', nth: 1 }, { text: '升级' }]],
  },
  {
    what: 'free draws',
    api: 'sundry.crazySend',
    player: withFlowers(...FLOWERS.filter(({ grade }) => grade === Grade.C).map(({ id }) => id)),
    open: (game) => game.open('ActivityCrazyGachaView'),
    taps: [nth('领取', 0), nth('领取', 1)],
  },
  {
    what: 'people who would build along',
    api: 'TeamUp.applyHandle',
    player: withTeamApplicants(2),
    async open(game) {
      await openTeams(game);
      await openApplicants(game);
    },
    taps: [nth('拒绝', 0), nth('同意', 1)],
  },
  {
    what: 'people to build with',
    api: 'TeamUp.invite',
    player: withFriends(2),
    open: (game) => game.open('MultipleTeamJoinView'),
    taps: [nth('邀请', 0), nth('邀请', 1)],
  },
  {
    what: 'people who would be friends',
    api: 'friend.agreeApply',
    player: withFriendRequests(2),
    open: (game) => game.open('FriendApplyView'),
    taps: [nth('同意', 0), nth('同意', 1)],
  },
  {
    what: 'stalls sold out',
    api: 'tradeItem.getReward',
    player: ({ market }) => {
      // Every stall of the market gets a listing that is already sold, with ids from 1 upwards.
      // Mapping two item ids gives two objects, so the condition holds for each stall; it narrows
      // the destructured values for the assignment.
      for (const [index, stall] of market.stalls.entries()) {
        const [goods, price] = [rose.id, COIN].map((itemId) => ({ itemId, count: 1 }));
        if (goods && price) stall.listing = { id: index + 1, goods, price, isSold: true };
      }
    },
    async open(game) {
      await openMarket(game);
      await openOwnShop(game);
    },
    taps: [nth('领取奖励', 0), nth('领取奖励', 1)],
  },
  {
    what: 'stalls to fill',
    api: 'tradeItem.onSell',
    player: owning({ [rose.id]: 9 }),
    // The offer for the first stall is already open when the taps begin. The second path therefore
    // has to close that view, choose another empty stall and pick the flower again before it
    // reaches its own 上架.
    async open(game) {
      await openMarket(game);
      await openOwnShop(game);
      await offer(game, rose.name);
    },
    taps: [
      [{ text: '上架' }],
      [
        { name: 'close', within: 'TradeSellView' },
        { name: 'emptyStall', nth: 1 },
        { text: rose.name, within: 'TradeView' },
        { text: '上架' },
      ],
    ],
  },
  {
    what: 'tables to fill',
    api: 'ikebana.onSell',
    player: (player, ctx) => {
      withTables(1, 2)(player, ctx);
      owning({ [STARTER.arrangementId]: 9 })(player, ctx);
    },
    open: (game) => game.open('FlowerSellView'),
    taps: [
      [{ text: itemName(STARTER.arrangementId) }, { text: '上架' }],
      [{ name: 'right' }, { text: itemName(STARTER.arrangementId) }, { text: '上架' }],
    ],
  },
  {
    what: 'batches sold',
    api: 'ikebana.getReward',
    player: (player, ctx) => {
      withSale(1, -1)(player, ctx);
      // Copies the sold batch of the first table to a second one at position 2. Looping over a
      // slice of one element does nothing if there is no sale, so no undefined value gets spread
      // into the list.
      for (const sale of player.displayTables.slice(0, 1)) player.displayTables[1] = { ...sale, position: 2 };
    },
    open: (game) => game.open('FlowerSellView'),
    taps: [[{ text: '领取收益' }], [{ name: 'right' }, { text: '领取收益' }]],
  },
  {
    what: 'decorations',
    api: 'roleInfo.changeDecoration',
    player: owning({ [STAR_FRAME]: 1, [GARDENER_TITLE]: 1 }),
    async open(game) {
      await openOwnCard(game);
      await openDecorations(game, '头像框');
      await game.tapText(itemName(STAR_FRAME));
    },
    taps: [nth('装备', 0), [{ text: '称号' }, { text: '装备' }]],
  },
];

/**
 * Three delays times two fates make six networks: 100, 400 and 1500 ms, each with a first answer
 * that is heard and one that is lost. Both tables below are multiplied by this list.
 */
const NETWORKS = [100, 400, 1500].flatMap((ms) => [
  { ms, fate: 'heard' },
  { ms, fate: 'lost' },
]);

it.each(PAIRS.flatMap((pair) => NETWORKS.map((network) => ({ ...pair, ...network }))))(
  'two $what are tapped within $ms ms, one of them twice, and the first answer is $fate: each goes out once and counts',
  async ({ api, player, open, taps: [first, second], ms, fate }) => {
    const game = await startGame({ player: [settledPlayer, player ?? []].flat() });
    // Only a lost answer may leave errors behind: those that name the api and the client's own
    // timeout message. In the heard runs nothing is allowed, so an unexpected error still shows
    // up.
    if (fate === 'lost') game.allowErrors(new RegExp(api.replace('.', '\\.')), /error=http_request_timout/);
    await open(game);
    // Lets the calls and animations of opening the screen settle before the faults are set, so
    // that the delay for one call is not used up by something other than the tap under test.
    await game.idle(1);
    // A minute is three times the 20 seconds that the test idles below, so the delayed call cannot
    // complete within the run by waiting alone. The client has to time out and find its way from
    // there.
    if (fate === 'lost') game.server.faults.delay(api, 60_000);
    game.server.faults.delay(EVERY_CALL, ms, Infinity);
    // The first path is walked twice and then the second once. For the customers this gives tab 0,
    // submit, tab 0, submit, tab 1, submit, all without waiting for an answer in between.
    for (const target of [...first, ...first, ...second]) await tapQuickly(game, target);
    await game.idle(fate === 'lost' ? 20 : 5);
    const calls = game.server.requests.filter((call) => call.api === api);
    // Exactly two calls may have been handled, both with code 0. A repeated first tap would add a
    // third entry, and a second target that was dropped because the first was pending would leave
    // one.
    expect(calls).toEqual([expect.objectContaining({ code: 0 }), expect.objectContaining({ code: 0 })]);
    // The count alone would also be right if the first target were sent twice and the second not
    // at all. Different arguments prove that each of the two targets got its own call.
    expect(calls[0]?.args).not.toEqual(calls[1]?.args);
    await assertAgreement(game);
  },
);

/** An answer to one of three people, and then one to all. */
interface Answers {
  readonly what: string;
  readonly player: Arrangement;
  open(game: Game): Promise<void>;
  readonly taps: readonly [one: Query, all: Query];
  /** How many the client counts as accepted. */
  client(modules: GameModules): number | undefined;
  /**
   * Reads the outcome on the server as two numbers, people taken in and people still waiting.
   * Those refused are in neither, so with three applicants the numbers need not add up to three.
   */
  server(player: PlayerState, ctx: Context): { readonly accepted: number; readonly waiting: number };
  readonly heard: readonly [accepted: number, waiting: number];
  /** The first call never reaches the server. */
  readonly lost: readonly [accepted: number, waiting: number];
}

/**
 * The part that friend rows share. Accepted is the plain length of the friend list, which works
 * because the arranged player starts with requests and no friends; the expected numbers in the
 * rows count from 0.
 */
const FRIENDS = {
  player: withFriendRequests(3),
  open: (game: Game) => game.open('FriendApplyView'),
  client: ({ friendManager }: GameModules) => friendManager.friendCnt,
  server: ({ friends, friendRequests }: PlayerState) => ({ accepted: friends.length, waiting: friendRequests.length }),
};

/**
 * The part that guild rows share. The guild must exist before applicants can be added to it, hence
 * the order in player. Its owner is a member too, so both the client's and the server's count
 * subtract 1 to leave those accepted during the test.
 */
const GUILD = {
  player: ((player, ctx) => {
    withOwnGuild()(player, ctx);
    withApplicants(3)(player, ctx);
  }) satisfies Arrangement,
  async open(game: Game) {
    await openGuild(game);
    await game.tapNamed('btn_member');
    await game.tapText('申请列表');
    await game.waitFor({ name: 'accept' });
  },
  // Without a guild this gives undefined, which fails the comparison with the server's number
  // instead of throwing.
  client: ({ Guild }: GameModules) => Guild.guild && Guild.guild.memberCnt - 1,
  server(_player: PlayerState, ctx: Context) {
    const { members, applicants } = guildOf(ctx);
    return { accepted: members.length - 1, waiting: applicants.length };
  },
};

/**
 * With three applicants, accepting one and refusing the rest ends in one accepted and none
 * waiting. If the friend acceptance is lost, the refusal covers the other two and the first keeps
 * waiting, so [0, 1]. In the guild nobody is refused then, so [0, 3]. Accepting all gives 3 either
 * way, and a count of 4 would mean that the first was added twice.
 */
const ANSWERS: readonly Answers[] = [
  {
    ...FRIENDS,
    what: 'a friend is accepted and all others refused',
    taps: [{ text: '同意', nth: 0 }, { text: '一键拒绝' }],
    heard: [1, 0],
    lost: [0, 1],
  },
  {
    ...GUILD,
    what: 'a guild member is accepted and all others refused',
    taps: [{ name: 'accept', nth: 0 }, { text: '全部拒绝' }],
    heard: [1, 0],
    // Refusing all would now refuse the first as well.
    lost: [0, 3],
  },
  {
    ...GUILD,
    what: 'a guild member is accepted, and then all others',
    taps: [{ name: 'accept', nth: 0 }, { text: '全部同意' }],
    heard: [3, 0],
    lost: [3, 0],
  },
];

it.each(ANSWERS.flatMap((answers) => NETWORKS.map((network) => ({ ...answers, ...network }))))(
  '$what within $ms ms, and the first answer is $fate: nobody is overruled or counted twice',
  async ({ player, open, taps, client, server, ms, fate, heard, lost }) => {
    const game = await startGame({ player: [settledPlayer, player] });
    if (fate === 'lost') game.allowErrors(/agreeApply|dealAppy|error=http_request_timout/);
    await open(game);
    await game.idle(1);
    // The fault for the answers is set before the general delay. In a heard run the first answer
    // gets 2 * ms, for example 800 ms where other calls get 400, so the second call can overtake
    // it.
    if (fate === 'lost') game.server.faults.lose(/agreeApply|dealAppy/);
    else game.server.faults.delay(/agreeApply|dealAppy/, 2 * ms);
    game.server.faults.delay(EVERY_CALL, ms, Infinity);
    for (const target of taps) await tapQuickly(game, target);
    await game.idle(fate === 'lost' ? 20 : 5);
    const { accepted, waiting } = game.onServer(server);
    expect([accepted, waiting]).toEqual(fate === 'lost' ? lost : heard);
    // The client keeps its own count, raised as answers and pushes arrive. It has to equal the
    // server's, which catches a person who is counted once for the tap and again for the news.
    expect(client(game.modules)).toBe(accepted);
  },
);

/** Three taps fit into 80 ms, as with two thumbs. */
async function tapQuickly(game: Game, target: Query): Promise<void> {
  const { point } = await game.waitFor(target);
  await game.pointer('down', point);
  await game.pointer('up', point);
  // One frame at 60 per second, about 17 ms. Three touches on targets that are already there take
  // about 50 ms, well below the shortest network delay of 100 ms, so no answer can come between
  // them.
  await game.advance({ seconds: 1 / 60 });
}
