/*
 * Takes the stall market through its views: unlocking, listing, taking down, buying and claiming.
 * The seller in the friend tests is a second user who exists only on the server, where his stalls
 * are changed directly while the first player's client is running. Several tests change or delay
 * something between a question and its answer, then compare coins, bag and stalls to show that
 * nothing was paid, returned or claimed wrongly.
 */
import { STARTER } from '@content/flowers/catalogue';
import { COIN, RICH_SOIL } from '@content/items/catalogue';
import { friendOf, withFriends } from '@tests/harness/arrange/friends';
import { inGuild } from '@tests/harness/arrange/guild';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { itemName, priceOf } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { tapImpatiently } from '@tests/harness/steps/impatience';
import { closeReward } from '@tests/harness/steps/items';
import { confirm, offer, openMarket, openOwnShop } from '@tests/harness/steps/trade';
import { expect, test } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { StallStatus } from '@/game/social/trade/Trade_Model';
import { Trade_RedPoint } from '@/game/social/trade/Trade_RedPoint';

const [rose, daisy] = STARTER.flowers;
const { Locked, Empty, OnSale, Sold } = StallStatus;
const withGoods = owning({ [rose.id]: 30, [daisy.id]: 30, [RICH_SOIL]: 3 });
/** Two stalls are there from the start. */
const STALL_PRICE = priceOf(Function_ID.Trade_1015, 3);
/**
 * Gives undefined as a whole until the player's own stalls have been loaded, and undefined for a
 * single missing stall.
 */
const stalls = (game: Game) => game.modules.tradeManager.myTradeInfo?.gridDataArr.map((stall) => stall?.status);
/**
 * One entry for each red point component found, so the length depends on what is drawn at the
 * time.
 */
const badges = (game: Game) => game.findAll(Trade_RedPoint).map(({ RedPointNode }) => RedPointNode.active);

test('unlock, list, take down, list with one key; a neighbour buys; collect, and read the log', async () => {
  const game = await startGame({ player: [settledPlayer, withFriends(1), withGoods] });
  const roses = game.bagCount(rose.id);
  await openMarket(game);
  await openOwnShop(game);
  // A tap on this price must not lead to a question. The price of the third stall, tapped next,
  // does.
  await game.tapText('100', { within: 'TradeView' });
  expect(game.openViews()).not.toContain('TipView');
  await game.tapText(String(STALL_PRICE), { within: 'TradeView' });
  await game.waitFor(`您是否消耗${itemName(COIN)}x${STALL_PRICE}解锁一个店铺摊位？`);
  await confirm(game);
  expect(stalls(game)).toEqual([Empty, Empty, Empty, Locked]);

  await game.tapNamed('emptyStall', { nth: 1 });
  await offer(game, rose.name);
  // One tap raises the number from 1 to 2, which is why two roses leave the bag below.
  await game.tapNamed('plus', { within: 'TradeSellView', nth: 0 });
  // The second of these buttons sets the unit price, whose ceiling is twice the flower's own
  // price: 2 roses at 2 × price make the 4 × price awaited next.
  await game.tapText('最大', { nth: 1 });
  await game.waitFor({ text: String(4 * rose.price), within: 'TradeSellView' });
  await game.tapText('上架');
  // The sell view closes once the listing is through, so stalls and bag are read only after that.
  await game.until('the listing', () => !game.openViews().includes('TradeSellView'));
  expect([stalls(game), game.bagCount(rose.id)]).toEqual([[Empty, OnSale, Empty, Locked], roses - 2]);
  await game.tapNamed('stockedStall/close');
  await confirm(game);
  expect(game.bagCount(rose.id)).toBe(roses);
  // The counter stands at 4 of 5 after this one listing, although it was taken down again.
  await game.waitFor('售出次数4/5');

  // The spaces around the single character show that the search trims its input and is content
  // with part of a name.
  await game.type('输入搜索文本', ` ${daisy.name[0]} `);
  expect(await game.sees({ text: rose.name, within: 'TradeView' })).toBe(false);
  await offer(game, daisy.name);
  await game.tapText('一键上架');
  await game.until('the listings', () => !game.openViews().includes('TradeSellView'));
  expect(stalls(game)).toEqual([OnSale, OnSale, OnSale, Locked]);
  // With each unlocked stall taken, tapping goods must not open the sell view.
  await game.tapText(daisy.name, { within: 'TradeView' });
  expect([game.openViews().includes('TradeSellView'), badges(game)]).toEqual([false, [false, false]]);

  await game.skip({ seconds: 60 });
  expect(badges(game)).toEqual([true, true]);
  // After a reload the badge has to come from what the server reports, not from what the client
  // remembered.
  await game.reload();
  await game.until('the badge', () => badges(game)[0]);
  await openMarket(game);
  await openOwnShop(game);
  expect(stalls(game)).toEqual([Sold, Sold, Sold, Locked]);
  // Each pass claims one of the three sold stalls. The badges stay lit while another waits and go
  // out with the third.
  for (const isMoreWaiting of [true, true, false]) {
    await game.tapText('领取奖励');
    await closeReward(game);
    expect(badges(game)).toEqual([isMoreWaiting, isMoreWaiting]);
  }
  // Listing with one key puts one piece on each stall at half the price, rounded up: a daisy worth
  // 5 would go for 3, and three stalls would bring 9.
  const price = Math.ceil(daisy.price / 2);
  expect(game.bagCount(COIN)).toBe(SETTLED.gold - STALL_PRICE + 3 * price);
  await game.tapText('交易信息');
  await game.waitFor(`购买了${daisy.name}x1\n您获得了${itemName(COIN)}x${price}`);
});

test('a bag without goods and a log without sales say so, but not before the log has come', async () => {
  const game = await startGame({ player: settledPlayer });
  await openMarket(game);
  await openOwnShop(game);
  await game.waitFor('这里没有可以上架的物品');
  // The notice belongs to the chosen tab, so it must go when the other tab has something to list.
  await game.tapText('道具', { within: 'TradeView' });
  expect(await game.sees('这里没有可以上架的物品')).toBe(false);
  // The look after 1 second falls before the reply at 1.5, when the log is unknown rather than
  // empty.
  game.server.faults.delay('tradeItem.getTransactions', 1500);
  await game.tapText('交易信息');
  await game.waitForView('TradeLogView');
  await game.advance({ seconds: 1 });
  expect(await game.sees('暂无交易记录')).toBe(false);
  await game.waitFor('暂无交易记录');
});

test('a stall that was sold while the player thought of taking it down shows its money', async () => {
  // The arguments of onSell are stall, item, number and unit price, so this stall will bring 2 ×
  // rose.price.
  const game = await startGame({
    player: [
      settledPlayer,
      withFriends(1),
      withGoods,
      (_, ctx) => ctx.call('tradeItem.onSell', 1, rose.id, 2, rose.price),
    ],
  });
  await openMarket(game);
  await openOwnShop(game);
  // Read after the two roses went on the stall, so an unchanged count at the end means that none
  // came back.
  const roses = game.bagCount(rose.id);
  await game.tapNamed('stockedStall/close');
  // The sale happens while the question is open, so the confirmation asks to take down a stall
  // that is already sold.
  await game.skip({ seconds: 60 });
  await confirm(game);
  await game.tapText('领取奖励');
  await closeReward(game);
  expect([game.bagCount(rose.id), game.bagCount(COIN)]).toEqual([roses, SETTLED.gold + 2 * rose.price]);
});

test("buying at a friend's stall: a relisted one is only redrawn, and the last one takes the row away", async () => {
  const ann = await startGame({ player: settledPlayer });
  const bobId = ann.server.register('bob');
  for (const arrange of [settledPlayer, withGoods, friendOf(ann.userId)]) ann.server.edit(bobId, arrange);
  // The price of one piece. The view shows the total, so the stall is found by 3 × price now and
  // by 7 × price after the change.
  const price = 2 * rose.price;
  ann.server.edit(bobId, (_, ctx) => ctx.call('tradeItem.onSell', 2, rose.id, 3, price));
  const roses = ann.bagCount(rose.id);
  await openMarket(ann);
  await ann.tapText(String(3 * price), { within: 'TradeView' });
  await ann.waitFor(`您是否消耗${itemName(COIN)}x${3 * price}购买${rose.name}x3`);
  // Stall 2 is listed anew while the buyer's question about three pieces is still open.
  ann.server.edit(bobId, (_, ctx) => {
    ctx.call('tradeItem.offSell', 2);
    ctx.call('tradeItem.onSell', 2, rose.id, 7, price);
  });
  await confirm(ann);
  // Confirming the outdated offer costs nothing. It only gets the stall redrawn with its new
  // total, which the next tap needs.
  expect(ann.bagCount(COIN)).toBe(SETTLED.gold);
  await ann.tapText(String(7 * price), { within: 'TradeView' });
  await confirm(ann);
  // This was the friend's only listing, so his row goes and the notice for an empty market takes
  // its place.
  await ann.waitFor('暂无好友上架商品~');
  expect([ann.bagCount(COIN), ann.bagCount(rose.id)]).toEqual([SETTLED.gold - 7 * price, roses + 7]);
});

test('stalls of another server: its lists leave out the empty ones, or name goods of which none are left', async () => {
  const ann = await startGame({ player: [settledPlayer, withGoods] });
  const bobId = ann.server.register('bob');
  for (const arrange of [settledPlayer, withGoods, friendOf(ann.userId)]) ann.server.edit(bobId, arrange);
  ann.server.edit(bobId, (_, ctx) => ctx.call('tradeItem.onSell', 2, daisy.id, 3, daisy.price));
  const { tradeManager } = ann.modules;
  await openMarket(ann);
  // Removing the empty entries means that a listing's index need not match its stall number any
  // more, so the purchase must not count on its position.
  for (const seller of tradeManager.tradeInfoArr) seller.gridDataArr = seller.gridDataArr.filter((stall) => stall);
  await ann.tapText(String(3 * daisy.price), { within: 'TradeView' });
  await confirm(ann);
  await ann.waitFor('暂无好友上架商品~');

  await openOwnShop(ann);
  // A stall that names goods but holds 0 of them has to count as free. The rose offered next lands
  // on this very stall, index 0.
  tradeManager.myTradeInfo?.gridDataArr[0]?.parse({ itemId: daisy.id, num: 0 });
  await offer(ann, rose.name);
  await ann.tapText('上架');
  await ann.until('the listing', () => !ann.openViews().includes('TradeSellView'));
  expect(stalls(ann)).toEqual([OnSale, Empty, Locked, Locked]);
});

test('an offer that a newer list has changed is asked about again, also while that list is on its way', async () => {
  const ann = await startGame({ player: settledPlayer });
  const bobId = ann.server.register('bob');
  for (const arrange of [settledPlayer, withGoods, friendOf(ann.userId)]) ann.server.edit(bobId, arrange);
  ann.server.edit(bobId, (_, ctx) => ctx.call('tradeItem.onSell', 1, rose.id, 1, rose.price));
  await openMarket(ann);
  await ann.tapText(String(rose.price), { within: 'TradeView' });
  await ann.waitFor(`您是否消耗${itemName(COIN)}x${rose.price}购买${rose.name}x1`);
  ann.server.edit(bobId, (_, ctx) => {
    ctx.call('tradeItem.offSell', 1);
    ctx.call('tradeItem.onSell', 1, rose.id, 5, rose.price);
  });
  // Holds the answer back for 2 seconds, long enough to confirm while the newer list is still on
  // its way.
  ann.server.faults.delayReply('tradeItem.list', 2000);
  // Losing this socket makes the client ask for the list a second time, which the next wait looks
  // for.
  ann.server.dropSockets('msg');
  await ann.until('the new list', () => ann.requests('tradeItem.list').length === 2, 30);
  await confirm(ann);
  // The offer grew from 1 to 5 pieces, so a new question appears and the coins stay untouched
  // until that one is confirmed too.
  await ann.waitFor(`您是否消耗${itemName(COIN)}x${5 * rose.price}购买${rose.name}x5`);
  expect(ann.bagCount(COIN)).toBe(SETTLED.gold);
  await confirm(ann);
  expect(ann.bagCount(COIN)).toBe(SETTLED.gold - 5 * rose.price);
});

test('only the reply of the tab last chosen is drawn, and a refused shop still closes', async () => {
  const game = await startGame({ player: [settledPlayer, inGuild()] });
  // Holds back the list that the market asks for on opening, so that it can arrive after another
  // tab has been chosen. This player was given no friends, so drawing the late friends' list would
  // leave no stocked stall in sight.
  game.server.faults.delay('tradeItem.list', 2000);
  await openMarket(game);
  await game.tapText('公会交易');
  await game.advance({ seconds: 3 });
  expect(await game.sees({ name: 'stockedStall' })).toBe(true);
  expect(game.modules.tradeManager.tradeInfoArr).not.toEqual([]);

  game.allowErrors(/tradeItem\.store/);
  // The player's own shop cannot load now, yet the view must still react to its close button.
  game.server.faults.fail('tradeItem.store');
  await openOwnShop(game);
  await game.tapNamed('close', { within: 'TradeView' });
  expect(game.openViews()).not.toContain('TradeView');
});

/**
 * Gives a game whose first stall is already sold. The sale is written straight into the server's
 * state instead of waiting for a buyer, and the reload lets the client read it.
 */
async function withSoldStall(): Promise<Game> {
  const game = await startGame({ player: [settledPlayer, withGoods] });
  game.onServer((player, ctx) => {
    ctx.call('tradeItem.onSell', 1, daisy.id, 1, daisy.price);
    Object.assign(player.market.stalls[0]?.listing ?? {}, { isSold: true });
  });
  await game.reload();
  return game;
}

// Each row names the button tapped first, the one tapped while its request is under way, and that
// request. The first row crosses two ways of listing, the second repeats the same claim.
test.each([
  ['上架', '一键上架', 'tradeItem.onSell'],
  ['领取奖励', '领取奖励', 'tradeItem.getReward'],
])('%s counts once, though %s is tapped while it is on its way', async (first, second, api) => {
  const game = await withSoldStall();
  game.allowErrors(new RegExp(api));
  await openMarket(game);
  await openOwnShop(game);
  // Only the listing starts from the sell view; the claim button is on the shop itself.
  if (first === '上架') await offer(game, rose.name);
  const tap = (button: string) => () => game.tapText(button);
  expect(await tapImpatiently(game, api, tap(first), tap(second))).toBe(2);
  // The second tap in the listing case must not get through as a request of its own.
  expect(game.requests('tradeItem.oneKeyOnSell')).toEqual([]);
  await assertAgreement(game, 'stalls');
});

test('a claim that a listing with one key crosses is not undone', async () => {
  const game = await withSoldStall();
  await openMarket(game);
  await openOwnShop(game);
  await offer(game, rose.name);
  game.server.faults.delayReply('tradeItem.oneKeyOnSell', 2000);
  await game.tapText('一键上架');
  // The sell view otherwise stays until the listing is answered, which is 2 seconds away, so it is
  // closed by hand to reach the claim.
  await game.tapNamed('close', { within: 'TradeSellView' });
  await game.tapText('领取奖励');
  await game.advance({ seconds: 2 });
  await assertAgreement(game, 'stalls');
  // The late reply must not bring back the sold stall that was claimed in the meantime.
  expect(game.texts('TradeView')).not.toContain('领取奖励');
});
