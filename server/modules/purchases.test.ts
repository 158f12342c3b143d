/*
 * Checks buying, claiming and limits across orders, cards, adverts, exchange shops and gift
 * offers, through the routes of a `TestServer`. Most tests take ann from `start`, already settled
 * so that the shops are open to her, and buy with `buy`, which orders and then confirms as a
 * client does. The clock is moved forward to see what returns and what stays used up. The last
 * test plays nothing: it compares the content tables with each other.
 */
import { VASES } from '@content/flowers/catalogue';
import { COIN, GEM } from '@content/items/catalogue';
import { stepThatOpens } from '@content/mainui/mainChain';
import { AdGift, GIFT_LEVEL, MONTH_CARD, Product, Shop } from '@content/purchase/catalogue';
import { inGuild } from '@tests/harness/arrange/guild';
import { atLevel, settledPlayer } from '@tests/harness/players';
import { expect, test } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActionID } from '@/game/guide/ActionID';
import { CardID } from '@/game/purchase/purchaseApi';
import { cellNumbers, itemAmounts } from '../kit';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { MemoryStore } from '../storage/Store';
import { type TestPlayer, TestServer } from '../testing/TestServer';

/**
 * An id from the `exchange_item` table, not an item id. The exchange route takes entries of the
 * form `id#count`.
 */
const SOIL = 3002001;

/**
 * Give the same store to a second server to see what survives a restart.
 */
async function start(store?: MemoryStore) {
  const server = await TestServer.start({ store });
  const ann = await server.login('ann');
  ann.edit(settledPlayer);
  return { server, ann };
}

const gems = (player: TestPlayer) => player.edit((_, { items }) => items.count(GEM));
/**
 * The three ones are the system, pay type and channel, which the route takes but does not use.
 */
const order = async (player: TestPlayer, payId: number) =>
  (await player.call('recharge.createOrder', 1, 1, 1, payId)).orderId;
/**
 * Goes through both checks of the limit and the offer: one when the order is made, one when it is
 * confirmed.
 */
const buy = async (player: TestPlayer, payId: number) =>
  player.call('recharge.updateOrder', await order(player, payId));
const offered = async (player: TestPlayer) =>
  (await player.call('TriggerGiftPack.info')).giftList.map(({ giftId }) => giftId);

test('an order grants nothing until its own buyer confirms it, and then once, also across a restart', async () => {
  const store = new MemoryStore();
  const { server, ann } = await start(store);
  const before = gems(ann);
  const orderId = await order(ann, Product.FirstDiamonds);
  const bob = await server.login('bob');
  // Orders are looked up among the caller's own, so for bob this one does not exist. The gems are
  // read after his attempt, in the same array, to show that it paid ann nothing either.
  expect([await bob.attempt('recharge.updateOrder', orderId), gems(ann)]).toEqual(['NoSuchOrder', before]);
  const { deltaItems } = await ann.call('recharge.updateOrder', orderId);

  // A new server on the same store must find the order confirmed and repeat its stored answer. The
  // gems are counted afterwards: 120 more than before, not 240.
  const again = await (await TestServer.start({ store })).login('ann');
  expect((await again.call('recharge.updateOrder', orderId)).deltaItems).toEqual(deltaItems);
  expect([deltaItems, gems(again)]).toEqual([[`${GEM}#120`], before + 120]);
});

test('the limit and the offer are checked again at the confirmation', async () => {
  const { server, ann } = await start();
  ann.edit(atLevel(GIFT_LEVEL));
  // Both orders for the same product go through, because ordering counts on a copy of the tally
  // and uses up nothing. Only the first confirmation takes up the limit.
  const [first, second] = [await order(ann, Product.Founder), await order(ann, Product.Founder)];
  const gift = await order(ann, Product.LevelGift);
  await ann.call('recharge.updateOrder', first);
  // One day ends the offer of the level gift but does not bring back the founder product, so the
  // two refusals below have different reasons.
  server.advance(SECONDS_PER_DAY);
  expect(await ann.attempt('recharge.updateOrder', second)).toBe('LimitReached');
  expect(await ann.attempt('recharge.updateOrder', gift)).toBe('NotOnSale');
});

test('what breaks a rule is refused', async () => {
  const { server, ann } = await start();
  // The newcomer is left unsettled, which is why the cases at the end find everything locked. The
  // member passes the guild's lock and fails only on rank.
  const [newcomer, member] = [await server.login('new'), await server.login('member')];
  member.edit(settledPlayer);
  member.edit(inGuild());
  const orderAdvert = ann.edit(
    (_, { tables }) => tables.rows('advertising').find((row) => row.function_id === Function_ID.FlowerOrder_1004)?.id,
  );
  // Player, route, arguments and expected outcome. A free product cannot be ordered and a paid one
  // cannot be taken as a free gift; naming a receiver is refused too. Listing the same good twice
  // in one call, six and six, ends at the limit, and a negative count is refused as malformed.
  const cases: [TestPlayer, string, unknown[], string][] = [
    [ann, 'recharge.createOrder', [1, 1, 1, Product.DailyFree], 'NotAllowed'],
    [ann, 'recharge.createOrder', [1, 1, 1, Product.Coins, member.userId], 'NotAllowed'],
    [ann, 'recharge.createOrder', [1, 1, 1, Product.TaskGiftSequel], 'NotOnSale'],
    [ann, 'recharge.freeGift', [Product.Coins], 'NotBought'],
    [ann, 'recharge.rewardMultiple', [1], 'NotBought'],
    [ann, 'shop.privilegeCardReward', [CardID.Month], 'NotBought'],
    [ann, 'roleInfo.vipLvReward', [1], 'LevelTooLow'],
    [ann, 'game.commonProgressReward', [1047001], 'NotFinished'],
    [ann, 'exchangeShop.refresh', [Shop.Materials], 'NotAllowed'],
    [ann, 'exchangeShop.exchange', [Shop.Materials, [`${SOIL}#-1`]], 'BadArguments'],
    [ann, 'exchangeShop.exchange', [Shop.Materials, [`${SOIL}#6`, `${SOIL}#6`]], 'LimitReached'],
    [ann, 'exchangeShop.exchange', [Shop.Materials, ['3002007#999']], 'NotEnoughDiamonds'],
    [ann, 'exchangeShop.exchange', [Shop.Market, [`${SOIL}#1`]], 'NotOnSale'],
    // The locks of level, prosperity and card.
    [ann, 'exchangeShop.exchange', [Shop.Materials, ['3002005#1']], 'Locked'],
    [ann, 'exchangeShop.exchange', [Shop.Materials, ['3002013#1']], 'Locked'],
    [ann, 'exchangeShop.exchange', [Shop.CardHolders, ['3004002#1']], 'Locked'],
    [ann, 'exchangeShop.init', [Shop.GuildMembers], 'Locked'],
    [member, 'exchangeShop.exchange', [Shop.GuildHome, ['3008001#1']], 'NoGuildPower'],
    [newcomer, 'exchangeShop.init', [Shop.Market], 'Locked'],
    [newcomer, 'recharge.freeGift', [Product.DailyFree], 'Locked'],
    [newcomer, 'shop.privilegeCardReward', [CardID.Welfare], 'Locked'],
    [newcomer, 'advertising.recordAdvertisingView', [AdGift.Free], 'Locked'],
    [newcomer, 'advertising.recordAdvertisingView', [orderAdvert], 'Locked'],
  ];
  for (const [player, api, args, outcome] of cases) {
    // The label names the failing case, since all of them share this one line.
    expect(await player.attempt(api, ...args), `${api} ${args}`).toBe(outcome);
  }
});

test('nothing is claimed twice or early', async () => {
  const { ann } = await start();
  // Without these purchases the claims below are refused, as the cases above show.
  for (const payId of [Product.FirstCharge, Product.MonthCard]) await buy(ann, payId);
  for (const [api, id] of [
    ['recharge.rewardMultiple', 1],
    ['roleInfo.vipLvReward', 2],
    ['shop.privilegeCardReward', CardID.Month],
  ] as const) {
    // The elements are awaited from left to right, so the first claim succeeds and the second
    // meets its mark.
    expect([await ann.attempt(api, id), await ann.attempt(api, id)]).toEqual(['ok', 'AlreadyClaimed']);
  }
  // The second part of the first charge's reward is not due on the day of the purchase.
  expect(await ann.attempt('recharge.rewardMultiple', 2)).toBe('NotReady');
});

test('limits come back with their day, week or month, and those for life never', async () => {
  // The clock starts on Monday the second.
  const { server, ann } = await start();
  // One for each kind of limit, as with the products below. The three shop goods cover day, week
  // and month only, so their count ends at 0 and not at 1.
  const adverts = [AdGift.Daily, AdGift.Weekly, AdGift.Monthly, AdGift.Once];
  for (const id of adverts) await ann.call('advertising.recordAdvertisingView', id);
  for (const id of [Product.DailyDeal, Product.WeeklyGarden, Product.MonthlyMaster, Product.Founder])
    await buy(ann, id);
  await ann.call('exchangeShop.exchange', Shop.Materials, [`${SOIL}#1`, '3002011#1', '3002012#1']);
  // Counts what is still used up among adverts, products and shop goods, in that order.
  const stillCounted = async () => {
    const { advertising, paymentLimit } = await ann.call('game.initOther');
    const { buyNum } = (await ann.call('exchangeShop.init', Shop.Materials)).exchangeShopVoList;
    return [advertising.filter((text) => text.endsWith('#1')).length, paymentLimit.length, buyNum.length];
  };
  // The days are steps and add up: the counts are read after 0, 1, 8 and 38 days. From Monday the
  // second that is the same day, Tuesday, the Tuesday of the next week, and a day in the next
  // month. Each step frees one more kind of limit.
  for (const [days, counts] of [
    [0, [4, 4, 3]],
    [1, [3, 3, 2]],
    [7, [2, 2, 1]],
    [30, [1, 1, 0]],
  ] as const) {
    server.advance(days * SECONDS_PER_DAY);
    expect(await stillCounted()).toEqual(counts);
  }
});

test('the milestones of watched videos begin anew at midnight', async () => {
  const { server, ann } = await start();
  // Three views reach the milestone that is claimed next; with none it is `NotFinished`.
  for (let views = 0; views < 3; views++) await ann.call('advertising.recordAdvertisingView', AdGift.Daily);
  await ann.call('game.commonProgressReward', 1047001);
  const standing = async () => [
    (await ann.call('game.initOther')).advertisingProgress,
    (await ann.call('advertising.advertisingRewardInit')).advertisingProcessReward,
  ];
  expect(await standing()).toEqual([3, [3]]);
  server.advance(SECONDS_PER_DAY);
  expect(await standing()).toEqual([0, []]);
});

test('a renewed month card gains the new time on top of what was left', async () => {
  const { server, ann } = await start();
  const bought = server.now;
  await buy(ann, Product.MonthCard);
  server.advance(10 * SECONDS_PER_DAY);
  await buy(ann, Product.MonthCard);
  // One entry with one expiry, not two cards. The second purchase falls on day 10 and the card
  // must end on day 60 from the first, so it is lent anew for 50 days: what was left plus a full
  // term.
  expect(ann.edit((_, { items }) => items.timeBag)).toMatchObject([
    { itemId: MONTH_CARD, count: 1, expireTime: bought + 60 * SECONDS_PER_DAY },
  ]);
});

test('gifts come with a main task, and with a login from the second day on, but not every day', async () => {
  const { server, ann } = await start();
  expect(await offered(ann)).toEqual([]);
  // Announces the task that triggers the second bundle group, as if it had just been claimed,
  // which spares the test the whole task chain.
  ann.edit((_, ctx) => {
    const id = ctx.tables.row('bundle_group', 2).trigger_value;
    ctx.announce('mainTaskClaimed', { id, taskId: ctx.tables.row('taskmain', id).taskid });
  });
  // One entry per day. The login gift comes on the first of these days and again on the fourth;
  // the task gift is gone after a day.
  for (const expected of [[Product.TaskGift, Product.LoginGift], [], [], [Product.LoginGift]]) {
    server.advance(SECONDS_PER_DAY);
    // Logging in anew each day matters, because the login is what brings the gift.
    expect(await offered(await server.login('ann'))).toEqual(expected);
  }
});

test("a level's gift that came too early is offered when the recharge shop opens", async () => {
  // Not from `start`: a settled player would have the recharge shop open already.
  const ann = await (await TestServer.start()).login('ann');
  const { id = 0, taskId = 0 } = stepThatOpens(Function_ID.Recharge_1043) ?? {};
  ann.edit(atLevel(GIFT_LEVEL + 1));
  expect(await offered(ann)).toEqual([]);
  // Moves the player past the step that opens the shop and then announces that step as claimed.
  // The level is already one above the gift's, so no level-up can be what brings the offer.
  ann.edit(({ mainTask }, ctx) => {
    mainTask.id = id + 1;
    ctx.announce('mainTaskClaimed', { id, taskId });
  });
  expect(await offered(ann)).toEqual([Product.LevelGift]);
});

test('a vase that the player has from elsewhere is sold out', async () => {
  const { ann } = await start();
  const vase = VASES[1]?.id ?? 0;
  // The vase is given directly, so the shop has sold nothing. It must still report one as bought
  // and refuse another.
  const goodsId = ann.edit((_, { items, tables }) => {
    items.give(`${vase}#1;${COIN}#9000`);
    return tables.rows('exchange_item').find(({ item_id }) => item_id === `${vase}#1`)?.id;
  });
  expect((await ann.call('exchangeShop.init', Shop.Collection)).exchangeShopVoList.buyNum).toContain(`${goodsId}#1`);
  expect(await ann.attempt('exchangeShop.exchange', Shop.Collection, [`${goodsId}#1`])).toBe('LimitReached');
});

test('whatever names an exchange shop as its source is always on sale there', async () => {
  const { ann } = await start();
  const missing = ann.edit((_, { tables }) => {
    // Shops sell a flower's card rather than the flower, so a flower is looked up by its card and
    // anything else by its own id.
    const cardOf = (itemId: number) => tables.find('flowers', itemId)?.need_flower_cardId ?? itemId;
    // An item can name several sources in one cell, while flowers and vases name one each.
    const sources = [
      ...tables.rows('items').flatMap(({ id, jump_id }) => cellNumbers(jump_id).map(([jump = 0]) => ({ id, jump }))),
      ...[...tables.rows('flowers'), ...tables.rows('flower_vase')].map(({ id, jumpid }) => ({ id, jump: jumpid })),
    ];
    // Goods with a spawn weight do not count, since only what is always on sale will do.
    const sells = (shopId: number, itemId: number) =>
      tables
        .rows('exchange_item')
        .some((row) => row.store_id === shopId && !row.spawn_weight && itemAmounts(row.item_id)[0]?.itemId === itemId);
    // Keeps the sources that lead to a shop which does not sell the thing, so a failure lists the
    // ids to correct.
    return sources.filter(({ id, jump }) => {
      const destination = tables.find('jumpto', jump);
      const leadsToShop = destination?.Actionid === ActionID.Open_ExChangeShopView;
      return leadsToShop && !sells(Number(destination.jump_tag_value), cardOf(id));
    });
  });
  expect(missing).toEqual([]);
});
