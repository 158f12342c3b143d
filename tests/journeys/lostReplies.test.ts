/*
 * Plays actions that cost or give something through the game's dialogs while the test server
 * delays or loses replies, and checks how often the request goes out, what the player reads and
 * which views stay open. A row of PAYMENTS names the call, the way to its dialog and the button;
 * startPaying turns a row into a running game that stands before that button. The tests then put a
 * fault on game.server, tap the point that startPaying found, let game time pass and count
 * requests and notices. The later tests cover dialogs and calls outside that table, with the same
 * kinds of fault.
 */
import { Employee, Gift } from '@content/employees/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import {
  CHOSEN_PILL,
  CRYSTAL_SHARD,
  FLOWER_CHOICE_PACK,
  Fusion,
  RANDOM_PILL,
  RICH_SOIL,
} from '@content/items/catalogue';
import { BRICK } from '@content/teams/catalogue';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { withSale } from '@tests/harness/arrange/shop';
import { sociablePlayer } from '@tests/harness/arrange/sociable';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import type { Query, ViewName } from '@tests/harness/Probe';
import { owning } from '@tests/harness/players';
import { itemName, textOf } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { openEmployee, openRoster } from '@tests/harness/steps/employees';
import { openWaterView } from '@tests/harness/steps/farm';
import { openBook, openFlowerPage } from '@tests/harness/steps/flowers';
import { playGuide } from '@tests/harness/steps/guide';
import { closeReward } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { pickFlowers } from '@tests/harness/steps/shop';
import { openTeams, openTurntable } from '@tests/harness/steps/teams';
import { offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { expect, it, vi } from 'vitest';
import type { ApiName } from '@/net/ApiMap';

/**
 * One row of the table behind the parameterised tests. `api` is both the call that a fault is set
 * on and the one whose requests are counted, so it has to be the call that `tap` sends, not one
 * that `open` makes on the way.
 */
interface Payment {
  readonly what: string;
  readonly api: ApiName;
  readonly player?: Arrangement;
  /**
   * Has to leave the button of `tap` on screen or about to appear, because startPaying waits for
   * that button next.
   */
  open(game: Game): Promise<void>;
  readonly tap: Query;
  /** What the player gets for it, where that is an item. */
  readonly gain?: string;
}

/**
 * Matches a name that starts with anything but a slash: 'game.init' is hit, a name like '/x' is
 * not and stays unaffected by the fault.
 */
const EVERY_CALL = /^[^/]/;
/**
 * Tells the player that the network is unstable and the result is being checked. startPaying
 * compares tips with it by strict equality, so the slightest change in the game's wording turns
 * the count into 0.
 */
const WORD = '网络不稳定，正在核对…';
const [rose] = STARTER.flowers;

/**
 * Two tests look up their row by api, 'game.receiveWater' and 'teamUp.friendDordSelect', and throw
 * when it is gone. A row without `gain` is not neutral: it claims that GetRewardView shows no text
 * at all.
 */
const PAYMENTS: readonly Payment[] = [
  {
    what: 'an exchange',
    api: 'exchangeShop.exchange',
    async open(game) {
      await game.tapNamed('BtnExchangeShop');
      await game.tapText(textOf('unlock_name_3002'));
      await game.tapText(itemName(RICH_SOIL));
    },
    tap: { text: '购买' },
    gain: itemName(RICH_SOIL),
  },
  {
    what: 'a refresh of the exchange shop',
    api: 'exchangeShop.refresh',
    open: (game) => game.tapNamed('BtnExchangeShop'),
    tap: { text: '刷新' },
  },
  {
    what: 'a pack',
    api: 'moduleItem.useItem',
    open: (game) => game.open('PropUseSelItemTipView', { itemId: FLOWER_CHOICE_PACK, count: 2 }),
    tap: { text: '使用' },
    gain: rose.name,
  },
  {
    what: 'a pill',
    api: 'flower.eatDrug',
    open: (game) => game.open('EatDrugView', { itemId: CHOSEN_PILL, count: 1 }),
    tap: { text: '使用', nth: 0 },
  },
  {
    what: 'a fusion',
    api: 'moduleItem.synthesisItem',
    player: owning({ [CRYSTAL_SHARD]: 99 }),
    async open(game) {
      await game.open('PropFusionItemTipView', { itemId: Fusion.Crystal, count: 0 });
      await game.tapNamed('minus');
    },
    tap: { text: '合成', within: 'PropFusionItemTipView', nth: 1 },
    gain: '突破晶石',
  },
  {
    what: 'goods for the market',
    api: 'tradeItem.onSell',
    // The steps build on each other: the own shop is reached from the market, and offering the
    // rose there brings up the TradeSellView in which `tap` looks for its button.
    async open(game) {
      await openMarket(game);
      await openOwnShop(game);
      await offer(game, rose.name);
    },
    tap: { text: '上架', within: 'TradeSellView' },
  },
  {
    what: 'a sale that is sped up',
    api: 'ikebana.sellSpeedUp',
    // The speed-up button only leads to a question. The tap under test is the answer to it,
    // '继续使用'.
    async open(game) {
      await game.open('FlowerSellView');
      await game.tapText('一键加速');
    },
    tap: { text: '继续使用' },
  },
  {
    what: 'an arrangement',
    api: 'ikebana.make',
    // Picks every starter flower by name. The reward must then name STARTER.arrangementId, so
    // flowers and arrangement have to belong together in the catalogue.
    async open(game) {
      await game.open('FlowerTableView');
      await pickFlowers(game, ...STARTER.flowers.map(({ name }) => name));
    },
    tap: { text: '制作' },
    gain: itemName(STARTER.arrangementId),
  },
  {
    what: 'a gift for an employee',
    api: 'employe.giveGift',
    player: owning({ [Gift.Cookies]: 50 }),
    async open(game) {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
    },
    tap: { text: '赠送' },
  },
  {
    what: 'a donation',
    api: 'guild.donate',
    open: (game) => game.open('GuildDonateView'),
    tap: { text: '捐献', nth: 0 },
  },
  {
    what: 'a cut at the black market',
    api: 'guild.kan',
    open: (game) => game.open('BlackMarketeersView'),
    tap: { text: '我要砍价' },
  },
  {
    what: 'ten draws',
    api: 'draw.draw',
    open: (game) => game.open('FlowerWishView'),
    tap: { text: '抽10次' },
    gain: '恭喜获得',
  },
  {
    what: 'a spin',
    api: 'teamUp.rotateTurntable',
    player: owning({ [BRICK]: 100 }),
    async open(game) {
      await openTeams(game);
      await openTurntable(game, 2);
    },
    tap: { name: 'spin' },
  },
  {
    what: 'a gift for a partner',
    api: 'teamUp.friendDordSelect',
    async open(game) {
      await openTeams(game);
      await openTurntable(game, 1);
    },
    tap: { name: 'partnerGift', nth: 0 },
  },
  {
    what: "a flower's level",
    api: 'flower.upgrade',
    async open(game) {
      await openBook(game);
      await openFlowerPage(game, rose.name);
    },
    tap: { text: '升级', within: 'FlowersBookFlowerInfoView', nth: 0 },
  },
  {
    what: 'water',
    api: 'game.receiveWater',
    open: openWaterView,
    tap: { text: '购买' },
  },
];

/**
 * The main screen has a node called head as well, so the search is limited to FriendView.
 */
async function openFriendsCard(game: Game): Promise<void> {
  await game.open('FriendView');
  await game.tapNamed('head', { within: 'FriendView', nth: 0 });
}

/**
 * Index 20 is the 21st neighbour, with 0 as the fallback for a shorter list. The card must offer
 * '添加好友', so this neighbour may not be a friend already. ShowUserInfo is not awaited, hence the
 * wait for the view.
 */
async function openStrangersCard(game: Game): Promise<void> {
  game.modules.User.ShowUserInfo(game.onServer((_, ctx) => ctx.neighbourIds[20] ?? 0));
  await game.waitForView('UserInfoView');
}

async function openMember(game: Game): Promise<void> {
  await game.open('GuildMemberView');
  await game.tapText('管理', { nth: 0 });
}

const openPills = (game: Game) => game.open('PropUseCommonTipView', { itemId: RANDOM_PILL, count: 1 });

/**
 * Returns the button's point along with the game. Tests tap that point instead of searching for
 * the button again, so a later tap lands on the same spot whatever is drawn there by then.
 */
async function startPaying({ player, open, tap }: Payment) {
  // sociablePlayer is itself a list and a missing `player` becomes an empty one; flat() makes a
  // single list of both, with the row's own arrangement last.
  const game = await startGame({ player: [sociablePlayer, player ?? []].flat() });
  await open(game);
  await game.idle(1);
  // Set up only after the dialog is open, so tips shown on the way are not counted. The spy still
  // calls the real ShowTip, which is why tests can wait for the notice on screen.
  const tips = vi.spyOn(game.modules.FloatLabel, 'ShowTip');
  const words = () => tips.mock.calls.filter(([text]) => text === WORD).length;
  return { game, words, ...(await game.waitFor(tap)) };
}

it.each(PAYMENTS)('$what is paid once when the reply is lost and the player goes on tapping', async (payment) => {
  const { api, gain } = payment;
  const { game, words, point } = await startPaying(payment);
  // An unescaped dot in a RegExp would match any character. replace() changes the first dot only,
  // which is enough for names with one dot: 'flower.eatDrug' becomes flower\.eatDrug.
  game.allowErrors(new RegExp(api.replace('.', '\\.')));
  game.server.faults.delayReply(api, 9000);
  await game.tapAt(point);
  await game.advance({ seconds: 2 });
  await game.tapAt(point);
  await game.waitFor(WORD);
  // The third tap comes just 0.15 s after the notice. Together with those at 0 s and 2 s it must
  // still add up to one request and one notice.
  await game.advance({ seconds: 0.15 });
  await game.tapAt(point);
  await game.idle(4);
  expect([game.requests(api).length, words()]).toEqual([1, 1]);
  // arrayContaining lets the reward view show other texts beside the gain.
  expect(game.texts('GetRewardView')).toEqual(gain ? expect.arrayContaining([gain]) : []);
  await assertAgreement(game);
});

// Each row runs at both speeds, so the 16 payments give 32 cases.
it.each(PAYMENTS.flatMap((payment) => [100, 1500].map((ms) => ({ ...payment, ms }))))(
  '$what is paid without a word at $ms ms a call',
  async (payment) => {
    const { game, words, point } = await startPaying(payment);
    // Set after startPaying, so that only the payment and what follows it are slow. An answer that
    // takes 1.5 s is slow but not lost, and the expected 0 below says that it must not raise the
    // notice.
    game.server.faults.delay(EVERY_CALL, payment.ms, Infinity);
    await game.tapAt(point);
    await game.idle(6);
    expect([game.requests(payment.api).length, words()]).toEqual([1, 0]);
  },
);

it.each([40, 60, 90])(
  'who taps again after %i s without answers soon sees the truth, and pays once',
  async (seconds) => {
    const water = PAYMENTS.find(({ api }) => api === 'game.receiveWater');
    if (!water) throw new Error('No such payment');
    const { game, point } = await startPaying(water);
    game.allowErrors(/./);
    game.server.faults.delayReply(water.api, 9000);
    await game.tapAt(point);
    // Comes after the tap on purpose: the purchase goes out with just its reply held back, while
    // the calls made from here on are lost until clear().
    game.server.faults.lose(EVERY_CALL, Infinity);
    await game.idle(seconds);
    game.server.faults.clear();
    await water.open(game);
    await game.tapAt(point);
    await game.idle(8);
    // The second tap must not become a second purchase while the outcome of the first was unknown.
    // The third tap, after things are settled, has to count again, which shows that the button is
    // not blocked for good.
    expect(game.requests(water.api)).toHaveLength(1);
    await assertAgreement(game);
    await game.tapAt(point);
    await game.idle(1);
    expect(game.requests(water.api)).toHaveLength(2);
  },
);

// The strings after the opener are tapped in order, so a row that ends in '确定' also confirms a
// question. The first two columns fill the two %s of the title.
it.each<[view: ViewName, api: ApiName, open: (game: Game) => Promise<void>, ...buttons: string[]]>([
  ['UserInfoView', 'friend.delete', openFriendsCard, '删除好友', '确定'],
  ['UserInfoView', 'friend.black', openFriendsCard, '拉黑', '确定'],
  ['UserInfoView', 'friend.apply', openStrangersCard, '添加好友'],
  ['GuildManagerView', 'guild.kickOut', openMember, '踢出', '确定'],
  ['PropUseCommonTipView', 'flower.eatDrug', openPills, '使用'],
])('%s does not offer %s again when that may have been done', async (view, api, open, ...buttons) => {
  const game = await startGame({ player: sociablePlayer });
  game.allowErrors(new RegExp(api.replace('.', '\\.')));
  game.server.faults.delayReply(api, 9000);
  await open(game);
  for (const button of buttons) await game.tapText(button);
  await game.waitFor(WORD);
  expect(game.openViews()).not.toContain(view);
});

it('a dialog stays when other calls are lost, and nothing is congratulated on that was only taken back', async () => {
  const game = await startGame({ player: [...sociablePlayer, withSale(9, 60)] });
  game.allowErrors(/offSell/);
  await game.open('PropUseSelItemTipView', { itemId: FLOWER_CHOICE_PACK, count: 2 });
  const held = game.bagCount(STARTER.arrangementId);
  game.server.faults.delayReply('ikebana.offSell', 9000);
  // Sent through the module without any tap, so the open dialog has nothing to do with the lost
  // call and must survive it.
  game.modules.FlowerSell.SendSellOffSellMsg(1);
  await game.waitFor(WORD);
  await game.idle(2);
  // The arrangements are back in the bag, yet the exact list of views below leaves no room for a
  // GetRewardView.
  expect(game.bagCount(STARTER.arrangementId)).toBeGreaterThan(held);
  expect(game.openViews()).toEqual(['PropUseSelItemTipView']);
});

it('a tap that can show nothing before an answer is answered by the word, too', async () => {
  const game = await startGame({ player: sociablePlayer });
  game.allowErrors(/roleInfo/);
  game.server.faults.lose('roleInfo.init');
  await game.tapNamed('head');
  await game.waitFor(WORD);
});

it.each(['guild.kanInfo', 'TriggerGiftPack.info', 'cruise.info'])(
  'who has not tapped reads nothing when %s gets no answer',
  async (api) => {
    const game = await startGame({ player: sociablePlayer });
    game.allowErrors(/./);
    void game.modules.Pve.req_newTourDatas();
    await game.open('BlackMarketeersView');
    // Placed after the view has opened and before the faults, so that it sees only tips from the
    // failing calls.
    const tips = vi.spyOn(game.modules.FloatLabel, 'ShowTip');
    game.server.faults.fail('growthRode.getReceivedReward', { status: 500 });
    game.server.faults.fail(api, { status: 500 }, Infinity);
    // Without this baseline the test could pass idly: the count must grow during the 12 seconds,
    // which proves that the failing call was really made while no tip appeared.
    const asked = game.requests(api).length;
    void game.modules.User.req_GrowPathInit();
    await game.idle(12);
    expect(game.requests(api).length).toBeGreaterThan(asked);
    expect(tips).not.toHaveBeenCalled();
  },
);

it('a guide ends with what was bought unheard, closes the dialog that it kept, and shows it then', async () => {
  const game = await startGame({ player: aboutToMeet(Guide.Exchange) });
  game.allowErrors(/exchange/);
  await claimMainTask(game);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  const soil = game.bagCount(RICH_SOIL);
  game.server.faults.delayReply('exchangeShop.exchange', 9000);
  await playGuide(game, undefined, 4);
  await game.waitFor(WORD);
  // The dialog and the mask are still there while the guide runs. Only after its end does the
  // reward take their place over the shop.
  expect(game.openViews()).toEqual(['ExchangeShopView', 'ExchangeShopTipView', 'ActionMaskView']);
  await game.until('the end of the guide', () => !game.modules.Guide.isGuideRuning);
  await game.advance({ seconds: 0.1 });
  expect(game.openViews()).toEqual(['ExchangeShopView', 'GetRewardView']);
  await closeReward(game);
  await game.idle(1);
  // Exactly two more than before, so 3 would become 5; a missing gain and a doubled one both fail.
  expect(game.bagCount(RICH_SOIL)).toBe(soil + 2);
  expect(game.openViews()).toEqual(['ExchangeShopView']);
});

it('the choice of a gift for a partner comes back when the server never heard of it', async () => {
  const gift = PAYMENTS.find(({ api }) => api === 'teamUp.friendDordSelect');
  if (!gift) throw new Error('No such payment');
  const { game, point } = await startPaying(gift);
  game.allowErrors(/friendDordSelect/);
  // Unlike delayReply, this keeps the request from the server, so nothing was given and the player
  // has to be able to choose again.
  game.server.faults.lose(gift.api);
  await game.tapAt(point);
  await game.waitFor(WORD);
  // Checked before the wait for the view's return; otherwise that wait would also pass for a
  // dialog that had never left.
  expect(game.openViews()).not.toContain('MultipleTeamFriendGiftView');
  await game.waitForView('MultipleTeamFriendGiftView');
  await game.advance({ seconds: 1.5 });
  await game.tapAt(point);
  await game.idle(3);
  // The lost attempt is counted too: one request that got nowhere and one that worked.
  expect(game.requests(gift.api)).toHaveLength(2);
  expect(game.openViews()).not.toContain('MultipleTeamFriendGiftView');
});
