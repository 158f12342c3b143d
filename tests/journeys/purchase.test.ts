/*
 * Plays a player's journeys through the recharge shop, the first-charge gift, the cards and the
 * gifts of limited time, tapping what is on screen and then comparing the screen, the client's
 * modules and the server. A test starts a game from a list of arrangements, opens a page, buys or
 * claims there, and checks the gems against the settled balance. The recorded requests tell which
 * taps reached the server, and faults put on the server hold back or fail its answers, so that a
 * reply can meet a player who has moved on. The test itself moves the time. Two tests run on a
 * faked Android host, whose payments and adverts end as the test chooses.
 */
import { STARTER } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { COIN, EXP, GEM } from '@content/items/catalogue';
import {
  AdGift,
  GIFT_LEVEL,
  MONTH_CARD,
  MONTH_CARD_DAYS,
  Product,
  WELFARE_CARD,
  WELFARE_DAYS,
} from '@content/purchase/catalogue';
import { withPlanted } from '@tests/harness/arrange/farm';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { withGiftsOnOffer } from '@tests/harness/arrange/purchase';
import { florist } from '@tests/harness/arrange/shop';
import { FakeHost } from '@tests/harness/FakeHost';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { startOnHost } from '@tests/harness/onHost';
import { atLevel, owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { amountIn, itemName, sample, textOf } from '@tests/harness/sample';
import { tapField } from '@tests/harness/steps/farm';
import { playGuide } from '@tests/harness/steps/guide';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { openRechargeShop, take } from '@tests/harness/steps/purchase';
import { describe, expect, test, vi } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { BonusID } from '@/game/player/BonusID';
import { SDK_CMD } from '@/net/sdk/SDKMessage';
import { SDK_SubCMD_Quick } from '@/net/sdk/SDKSubCommands';
import { Wss_NotifyType } from '@/net/socket/WssEnums';

/**
 * One level below the gift's, so that a single `levelUp` reaches it. `settledPlayer` comes first,
 * which keeps the starting balance that `gemsGained` subtracts.
 */
const nearGiftLevel = [settledPlayer, atLevel(GIFT_LEVEL - 1)];
/**
 * Counts from the settled balance, not from the last check, so the sums expected within one test
 * add up from purchase to purchase.
 */
const gemsGained = (game: Game) => game.bagCount(GEM) - SETTLED.diamonds;
const closePage = (game: Game) => game.tapNamed('close');

/**
 * Takes the first node of that name in the whole tree and looks for a switched-on `redDot` on it
 * or below it. A missing holder also gives false, so a false answer alone does not prove that the
 * button is on screen.
 */
function wearsDot(game: Game, name: string): boolean {
  const holder = [...game.client.engine.director.root.walk()].find((node) => node.name === name);
  return [...(holder?.walk() ?? [])].some((node) => node.name === 'redDot' && node.active);
}

/** With the start's pop-ups put away by hand, so that the month card's offer is still to come. */
async function passGreetings(game: Game): Promise<void> {
  // The order matters: the second view is waited for only after the first was tapped away, and a
  // test that goes on earlier would find a pop-up over its page.
  for (const view of ['FirstChargeGiftView', 'LimitCardFaceView'] as const) {
    await game.waitForView(view);
    await tapBlank(game);
  }
}

async function levelUp(game: Game): Promise<void> {
  // Gives just the experience that the table lists for the level the player has now, so the step
  // works from whatever level the arrangement set.
  game.onServer((player, ctx) => ctx.items.give(EXP, ctx.tables.row('player_level', player.level).exp));
  await game.waitForView('LvUpView');
  // The two seconds give a gift time to open too early. It has to wait until the level-up view is
  // tapped away, so callers look for `TriggerGiftView` only after this function returns.
  await game.advance({ seconds: 2 });
  expect(game.openViews()).not.toContain('TriggerGiftView');
  await tapBlank(game);
}

describe('the recharge shop', () => {
  test('diamonds are doubled once and raise the VIP level, whose gift is claimed; a reload agrees', async () => {
    const game = await startGame({ player: settledPlayer });
    // Read before the first purchase, because the later checks are on the difference: 10 more at
    // VIP 1 and 20 more at VIP 2.
    const waterCap = game.modules.Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit);
    await openRechargeShop(game);
    await take(game, '6元');
    // The first purchase pays 60 twice, which makes 120, and its +60 label goes. The second pays
    // the plain 60, hence 180 below.
    expect([gemsGained(game), await game.sees('+60')]).toEqual([120, false]);
    await take(game, '6元');
    expect(gemsGained(game)).toBe(180);
    expect(game.requests('recharge.createOrder')[0]).toEqual([1, 1, 1, Product.FirstDiamonds]);
    await closePage(game);
    expect([await game.sees('LV1'), wearsDot(game, 'vip')]).toEqual([true, true]);
    expect(game.modules.Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit)).toBe(waterCap + 10);

    await game.tapNamed('vip');
    // Two purchases of 60 points each make 120. The 18元 purchase further down adds 180, which
    // meets the 300 exactly and moves the goal on to 1000.
    await game.waitFor('120/300');
    // The answer is held for a second so that it arrives after the page was turned. The view must
    // then still show VIP 2 and not jump back to the level whose gift was claimed.
    game.server.faults.delay('roleInfo.vipLvReward', 1000);
    await game.tapText('领取');
    await game.tapNamed('right');
    await closeReward(game);
    expect(game.texts('VIPView')).toEqual(expect.arrayContaining(['VIP 2 特权', '充值']));
    expect([game.modules.VIP.VipInfo?.rewardId, wearsDot(game, 'vip')]).toEqual([[1], false]);
    await game.tapText('充值', { within: 'VIPView' });
    await take(game, '18元');
    await game.tapNamed('close', { within: 'ActivityShopView' });
    expect(game.texts('VIPView')).toEqual(expect.arrayContaining(['300/1000', 'VIP 3 特权']));
    expect(game.modules.Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit)).toBe(waterCap + 20);

    await game.reload();
    // Of the 570, 180 were there before. The VIP gift and the doubled 18元 purchase bring the other
    // 390, and the reload shows that they are kept on the server.
    expect([gemsGained(game), await game.sees('LV2')]).toEqual([570, true]);
    await openRechargeShop(game);
    // The doubling is used up per product: the one bought here has lost its label, while another
    // still shows +300.
    expect([await game.sees('+60'), await game.sees('+300')]).toEqual([false, true]);
  });

  test('packs are claimed and bought up to their limits, and adverts pay a milestone', async () => {
    const game = await startGame({ player: settledPlayer });
    await openRechargeShop(game, textOf('unlock_name_1046'));
    await take(game, '免费');
    await take(game, '12元');
    await take(game, '12元');
    // Plain taps instead of `take`, since no reward may follow once the limits are reached. The
    // request counts below, one free gift and two orders, show that these taps were never sent.
    await game.tapText('12元');
    await game.tapText('免费');
    expect(game.texts('ActivityShopView')).toEqual(expect.arrayContaining(['1/1', '2/2']));
    expect([game.requests('recharge.freeGift').length, game.requests('recharge.createOrder').length]).toEqual([1, 2]);
    // The free pack gives 5 and the two paid ones 120 each, 245 together, which is the base for
    // the sum at the end of the advert tab.
    expect(gemsGained(game)).toBe(5 + 2 * 120);

    await game.tapText(textOf('unlock_name_1049'));
    await game.waitFor(textOf('advertising_104902'));
    await take(game, '免费');
    for (let video = 0; video < 3; video++) await take(game, '观看', 0);
    // A fourth video is refused by the client with a tip. The list of reports below therefore
    // holds the free gift and three daily views, and no fourth.
    await game.tapText('观看', { nth: 0 });
    await game.waitFor('观看次数不足');
    expect(game.requests('advertising.recordAdvertisingView').flat()).toEqual([
      AdGift.Free,
      ...Array(3).fill(AdGift.Daily),
    ]);
    await take(game, '领取');
    expect([gemsGained(game), await game.sees('领取')]).toEqual([245 + 30 + 20, false]);

    await game.tapText(itemName(WELFARE_CARD));
    await game.tapText('花店福利');
    await take(game, '领取');
    await game.reload();
    // The welfare is claimed before this check because an open claim would keep the button's dot
    // lit. The reload makes the answer rest on what the server remembers.
    expect(wearsDot(game, 'BtnRecharge')).toBe(false);
    await openRechargeShop(game, textOf('unlock_name_1046'));
    expect(game.texts('ActivityShopView')).toContain('2/2');
  });

  test('the VIP record follows a second purchase though the first one’s answer is still on its way', async () => {
    const game = await startGame({ player: settledPlayer });
    await openRechargeShop(game);
    // Holds the VIP answer asked for after the first purchase until the second one is made. The
    // record must end at 120 points, 60 for each purchase, and not at the 60 that an answer from
    // in between would give.
    game.server.faults.delay('roleInfo.vipInfo', 4000);
    await take(game, '6元');
    await take(game, '6元');
    await game.advance({ seconds: 4 });
    expect(game.modules.VIP.VipInfo).toMatchObject({ level: 1, exp: 120 });
  });

  test('a milestone that is claimed while the list of claims is on its way stays claimed', async () => {
    // Puts the count at the milestone straight away, so the claim is open without playing three
    // videos.
    const watched: Arrangement = ({ adverts }) => Object.assign(adverts, { watched: 3 });
    const game = await startGame({ player: [settledPlayer, watched] });
    await openRechargeShop(game, textOf('unlock_name_1049'));
    await game.waitFor('领取');
    await game.tapText(textOf('unlock_name_1054'));
    // The list is asked for on returning to the tab, and its reply lands after the claim. Taking
    // it over as it stands would bring back the claim button, which the last check rules out.
    game.server.faults.delayReply('advertising.advertisingRewardInit', 2000);
    await game.tapText(textOf('unlock_name_1049'));
    await take(game, '领取');
    await game.advance({ seconds: 2 });
    expect([await game.sees(textOf('advertising_104902')), await game.sees('领取')]).toEqual([true, false]);
  });

  test('the milestones of adverts begin anew at midnight', async () => {
    const watched: Arrangement = ({ adverts }) => Object.assign(adverts, { watched: 3 });
    const game = await startGame({ player: [settledPlayer, watched] });
    const { AD } = game.modules;
    await openRechargeShop(game, textOf('unlock_name_1049'));
    await take(game, '领取');
    await closePage(game);
    await game.skip({ seconds: SECONDS_PER_DAY });
    // Two separate waits, because the count of views and the list of claims can be renewed at
    // different moments after midnight.
    await game.until('the new day', () => AD.ADRedPorgress === 0);
    await game.until('the new claims', () => !AD.GetProgressReward(3));
  });

  test('an advert that is tapped again while its view is reported plays once, without a complaint', async () => {
    const game = await startGame({ player: settledPlayer });
    await openRechargeShop(game, textOf('unlock_name_1049'));
    // Keeps the report open for a second, so that the second tap falls between the end of the
    // video and its being counted. It must neither start another video nor raise the tip about
    // views used up.
    game.server.faults.delay('advertising.recordAdvertisingView', 1000);
    const { SDKManager } = await import('@/net/sdk/SDKManager');
    const plays = vi.spyOn(SDKManager.Instance.ad, 'playstart');
    for (const _ of [1, 2]) await game.tapText('观看', { nth: 0 });
    await game.waitForView('GetRewardView');
    expect([plays.mock.calls.length, await game.sees('观看次数不足')]).toEqual([1, false]);
  });

  test('an advert whose report had to wait for a catch-up is counted', async () => {
    const game = await startGame({ player: settledPlayer });
    const { AD, User } = game.modules;
    // The pattern fits names that do not start with a slash, and the delay has no end. The slow
    // answers leave room for other requests to fall into the catch-up.
    game.server.faults.delay(/^[^/]/, 900, Infinity);
    game.server.dropSockets('msg');
    // The start has already asked once, so a count above one means that the catch-up after the
    // dropped socket has begun.
    await game.until('a question', () => game.requests('game.init').length > 1);
    // A change sent during the catch-up makes its answer out of date, and the client has to ask a
    // third time. The advert below is then watched while that question is open.
    User.send_ChangeUserSign('1');
    await game.until('another, as this one was crossed', () => game.requests('game.init').length > 2);
    AD.WatchAD(AdGift.Daily, () => {});
    await game.idle(6);
    // One view, counted once: the report that had to wait is neither dropped nor sent twice.
    expect(AD.GetADInfo(AdGift.Daily)?.redNum).toBe(1);
  });

  test('a late list of advert gifts stays off the tab that the player has gone on to', async () => {
    const game = await startGame({ player: settledPlayer });
    // The list comes a second after it was asked for, when the player is on the next tab. Drawn
    // without a look at the current tab, it would put 观看 there.
    game.server.faults.delay('advertising.advertisingRewardInit', 1000);
    await openRechargeShop(game, textOf('unlock_name_1049'));
    await game.tapText(textOf('unlock_name_1054'));
    await game.advance({ seconds: 2 });
    expect([await game.sees(textOf('pay_name_105401')), await game.sees('观看')]).toEqual([true, false]);
  });

  test('on Android only a paid order is confirmed, five times at most, and credited once', async () => {
    const host = new FakeHost();
    const { game, userId } = await startOnHost(host);
    const confirmations = () => game.server.requests.filter(({ api }) => api === 'recharge.updateOrder').length;
    // The client's bag and the server's record side by side. Equal numbers show both that the
    // credit was given and that the client knows of it.
    const gems = () => [
      game.modules.Bag.getCountByItem(GEM) - SETTLED.diamonds,
      game.server.edit(userId, (_player, { items }) => items.count(GEM)) - SETTLED.diamonds,
    ];
    await openRechargeShop(game);
    await take(game, '6元');
    expect(host.payments[0]?.orderInfo).toMatchObject({ GoodsID: String(Product.FirstDiamonds), Price: 6 });

    // The host turns this payment down, so no confirmation may go out: the count stays at 1 and
    // the gems at 120.
    host.failNext(SDK_CMD.Quick, SDK_SubCMD_Quick.req_pay);
    await game.tapText('6元');
    await game.advance({ seconds: 1 });
    expect([confirmations(), gems()]).toEqual([1, [120, 120]]);

    // The answer takes longer than the client waits, so it confirms the same order again. That
    // makes 1 + 2 = 3 confirmations, yet only one credit of 60, from 120 to 180.
    game.server.faults.delay('recharge.updateOrder', 60_000);
    await game.tapText('6元');
    await game.idle(9);
    await closeReward(game);
    expect([confirmations(), gems()]).toEqual([3, [180, 180]]);

    // From here on confirmations fail without end. The client tries five times, from 3 to 8, shows
    // no message about a busy server, and credits nothing.
    game.server.faults.fail('recharge.updateOrder', undefined, Infinity);
    await game.tapText('6元');
    expect(await game.sees(/服务器繁忙/)).toBe(false);
    await game.idle(20);
    expect([confirmations(), gems()]).toEqual([8, [180, 180]]);
  });

  test('on Android an advert pays only when it was watched to its end, and a second video ends the first', async () => {
    const host = new FakeHost();
    const { game } = await startOnHost(host);
    // The tip is optional because a video that has just begun says nothing; there is a message
    // only when one could not start or ended early.
    const watch = async (tip?: string) => {
      await game.advance({ seconds: 3 });
      await game.tapText('观看', { nth: 0 });
      if (tip) await game.waitFor(tip);
    };
    await openRechargeShop(game, textOf('unlock_name_1049'));
    host.adIsReady = false;
    await watch('广告未准备好');
    host.adIsReady = true;
    host.adOutcome = 'skipped';
    await watch('广告未播放完成');
    // A video that stays open until it is told to end. The next `watch` starts a second one, which
    // ends the first as not finished, and that is why the tip appears there while the count stays
    // at 0.
    host.adOutcome = 'playing';
    await watch();
    await watch('广告未播放完成');
    expect(game.modules.AD.ADRedPorgress).toBe(0);

    // Ends the second video as watched in full. Only this one counts, so the progress is 1 of 3.
    host.endAd({ watched: true });
    await closeReward(game);
    expect([game.modules.AD.ADRedPorgress, await game.sees('1/3')]).toEqual([1, true]);
  });
});

describe('the first-charge gift', () => {
  // The amounts come from the game's own tables, so the sums follow the content when a reward is
  // changed there.
  const bought = amountIn(sample.row('pay', Product.FirstCharge).reward, GEM);
  const gemsOf = (day: number) => amountIn(sample.row('pay_multiple_collection', day).reward, GEM);

  test('greets the player, pays day 1 at once and day 2 after midnight', async () => {
    // With `greeted` the pop-ups of the start come up by themselves, and the first-charge view is
    // met without opening it.
    const game = await startGame({ player: settledPlayer, greeted: true });
    await game.waitForView('FirstChargeGiftView');
    await take(game, '6元');
    await take(game, '领取');
    // A claimed day answers with a tip, and so does day 2 while it is still day 1. The list of
    // requests, `[[1]]`, shows that neither tap was sent.
    await game.tapText('已领取');
    await game.waitFor(/已经领取过了/);
    await game.tapText('第2天');
    await game.advance({ seconds: 1 });
    await game.tapText('领取');
    await game.waitFor(textOf('first_gift_tip1'));
    expect([gemsGained(game), game.requests('recharge.rewardMultiple')]).toEqual([bought + gemsOf(1), [[1]]]);

    await game.skip({ seconds: SECONDS_PER_DAY });
    await game.reload();
    await take(game, '领取');
    expect([gemsGained(game), game.requests('recharge.rewardMultiple')]).toEqual([
      bought + gemsOf(1) + gemsOf(2),
      [[1], [2]],
    ]);
  });

  test('failed requests at the start stall neither the game nor the pop-ups', async () => {
    // The game is held before its entry because the faults must be in place when the requests of
    // the start go out.
    const game = await startGame({ player: nearGiftLevel, greeted: true, enter: false });
    for (const api of ['roleInfo.vipInfo', 'TriggerGiftPack.info', 'recharge.rewardMultipleInit']) {
      game.server.faults.fail(api);
    }
    await game.enterGame();
    await passGreetings(game);
    // Pushes are heard only once the whole start group has reported.
    await levelUp(game);
    // The gift arrives by a push, so its view proves that the start group did finish in spite of
    // three failures.
    await game.waitForView('TriggerGiftView');
  });
});

describe('the cards', () => {
  test('an order brings the offer once; the month card pays daily and opens the tools until it lapses', async () => {
    // Something has to grow in field 1 for the digging tool to be offered there. The same
    // arrangement is used again later to plant it anew.
    const growing = withPlanted(STARTER.flowers[0].id, [1]);
    const game = await startGame({ player: [settledPlayer, florist, growing], greeted: true });
    await passGreetings(game);
    await game.open('FlowerOrderView');
    // The first try at an order brings the offer and sends nothing. After the refusal the same tap
    // goes through, so the offer does not come a second time.
    await game.tapText('提交', { nth: 0 });
    await game.tapText('取消', { within: 'BuyMonthCardView' });
    expect(game.requests('order.flowerComplete')).toEqual([]);
    await game.tapText('提交', { nth: 0 });
    expect(game.requests('order.flowerComplete')).toHaveLength(1);
    await game.advance({ seconds: 2 });
    await closePage(game);

    await tapField(game, 1);
    await game.tapText('一键铲除');
    await game.tapText('前往购买');
    await take(game, '30元');
    await take(game, '领取');
    await take(game, '30元');
    // Two purchases and one daily claim make 630. The second card lengthens the first and does not
    // lie beside it, so the bag holds one.
    expect([gemsGained(game), game.bagCount(MONTH_CARD)]).toEqual([630, 1]);
    await game.tapText('权益商店');
    await game.waitFor('剩余刷新时间：');
    expect(await game.sees(textOf('exchange_lock_3004002'))).toBe(false);
    await game.tapNamed('close', { within: 'ExchangeShopView' });
    await closePage(game);

    // Tells whether the tool asks for the card. With a valid card the tap digs up the flower, so
    // it is planted again on the server and the reload brings the client, its views included, back
    // to the start for the next call.
    const offersCard = async () => {
      await tapField(game, 1);
      await game.tapText('一键铲除');
      await game.advance({ seconds: 0.5 });
      const isOffered = game.openViews().includes('BuyMonthCardView');
      game.onServer(growing);
      await game.reload();
      return isOffered;
    };
    // Turns the pop-ups of the start off, as `offersCard` reloads the game and does not put them
    // away.
    game.isGreeted = false;
    // Two cards cover twice `MONTH_CARD_DAYS`. One day before that end the tool still works, and
    // one further day later the offer is back.
    await game.skip({ seconds: (2 * MONTH_CARD_DAYS - 1) * SECONDS_PER_DAY });
    expect(await offersCard()).toBe(false);
    await game.skip({ seconds: SECONDS_PER_DAY });
    expect(await offersCard()).toBe(true);
  });

  test('a card that is credited after the shop was closed lights the badge', async () => {
    const game = await startGame({ player: settledPlayer });
    const isLit = () => game.modules.RedPoint.RedDotData.privilege;
    await openRechargeShop(game, itemName(WELFARE_CARD));
    await game.tapText('花店福利');
    // The day's welfare is claimed first because it lights the same badge. From 0, the later 1 can
    // only come from the new card.
    await take(game, '领取');
    expect(isLit()).toBe(0);
    await game.tapText('权益卡');
    // Leaves two seconds between paying and the credit, in which the shop is closed. The badge
    // must be lit without the shop's page being there to do it.
    game.server.faults.delay('recharge.updateOrder', 2000);
    await game.tapText('30元');
    await closePage(game);
    await closeReward(game);
    expect(isLit()).toBe(1);
  });

  test('the welfare tab stays open when the client catches up, but not while another page is looked at', async () => {
    const game = await startGame({ player: settledPlayer });
    await openRechargeShop(game, itemName(WELFARE_CARD));
    await game.tapText('花店福利');
    await game.skip({ seconds: 20 });
    await game.idle(8);
    // More than one request shows that the client has really fetched the cards again. Without
    // this, an open welfare tab would prove nothing.
    expect(game.requests('shop.initPrivilegeCard').length).toBeGreaterThan(1);
    expect([await game.sees('今日福利'), await game.sees('128元')]).toEqual([true, false]);

    await game.tapText(textOf('unlock_name_1046'));
    // The page of cards is drawn while its list is still on the way, and the player goes on to the
    // welfare. The late list must not bring the cards, and with them 128元, back.
    game.server.faults.delay('shop.initPrivilegeCard', 1500);
    await game.tapText(itemName(WELFARE_CARD));
    await game.waitFor('128元');
    await game.tapText('花店福利');
    await game.idle(3);
    expect([await game.sees('今日福利'), await game.sees('128元')]).toEqual([true, false]);
  });

  test('the welfare counts its days towards a box, and the lifetime card pays once a day', async () => {
    // Two days are counted already, so today's claim makes the third and opens the first box.
    const game = await startGame({ player: [settledPlayer, owning({ [WELFARE_DAYS]: 2 })] });
    await openRechargeShop(game, itemName(WELFARE_CARD));
    await game.tapText('查看权益', { nth: 1 });
    // The text holds several parts separated by `#`, and the second one is what is written on the
    // tap target.
    await game.tapText(textOf('privilege_card_2').split('#')[1] ?? '');
    await take(game, '128元');
    await take(game, '领取');
    await game.tapText('已领取');
    await game.tapText('花店福利');
    await take(game, '领取');
    await game.waitFor('已领取');
    await game.waitFor('3天');
    await game.tapNamed('milestoneBox', { nth: 0 });
    await closeReward(game);
    // The order of the calls is that of the claims: the lifetime card first, then the welfare.
    expect(game.requests('shop.privilegeCardReward')).toEqual([[3], [1]]);
    expect([gemsGained(game), game.bagCount(COIN) - SETTLED.gold]).toEqual([1280 + 40 + 5 + 20, 1300]);
  });
});

describe('gifts of a limited time', () => {
  test('a level-up brings one with a countdown, and buying it hides the button', async () => {
    const game = await startGame({ player: nearGiftLevel });
    await levelUp(game);
    // The countdown must begin with one or two hours, so a fresh gift has less than three hours
    // left.
    await game.waitFor({ text: /^0[12]:\d\d:\d\d$/, within: 'TriggerGiftView' });
    // The reload closes the view, and the gift has to be reached through its button. It is
    // therefore the server that remembers the offer.
    await game.reload();
    await game.tapNamed('BtnLimitTime');
    await take(game, '6元');
    expect([gemsGained(game), game.openViews(), await game.sees({ name: 'BtnLimitTime' })]).toEqual([120, [], false]);
  });

  test('the arrows turn through many, a purchase brings its sequel, and the view follows the expiry', async () => {
    const game = await startGame({ player: [settledPlayer, withGiftsOnOffer(7)] });
    await game.tapNamed('BtnLimitTime');
    await game.waitFor({ text: /^13天 /, within: 'TriggerGiftView' });
    // One step to the left and one to the right end at the gift the view opened with, which is the
    // 1元 one.
    await game.tapNamed('left');
    await game.waitFor('6元');
    await game.tapNamed('right');
    await take(game, '1元');
    await game.waitFor('12元');
    // The sequel is put at the end of the group, so the newest gift is found at index -1.
    expect(game.modules.TriggerGift.TriggerGiftGroup.at(-1)?.giftId).toBe(Product.TaskGiftSequel);

    // Nine days twice make 18, which outlasts the 13 days and some hours seen above. After the
    // first skip another gift takes the place, and after the second the view closes by itself and
    // the button goes.
    await game.skip({ seconds: 9 * SECONDS_PER_DAY });
    await game.waitFor('30元');
    await game.skip({ seconds: 9 * SECONDS_PER_DAY });
    expect([game.openViews(), await game.sees({ name: 'BtnLimitTime' })]).toEqual([[], false]);
  });

  // A reply after 1500 ms falls within the seven seconds that the test idles, one after 60,000 ms
  // does not. The view may move on to the 12元 sequel only in the first case.
  test.each([
    { answer: 'late', replyMs: 1500, shown: '12元' },
    { answer: 'lost', replyMs: 60_000, shown: '1元' },
  ])('one whose purchase gets a $answer answer gives way to its sequel only when paid', async ({ replyMs, shown }) => {
    const game = await startGame({ player: [settledPlayer, withGiftsOnOffer(2)] });
    game.allowErrors(/createOrder|updateOrder/);
    await game.tapNamed('BtnLimitTime');
    await game.waitFor('1元');
    game.server.faults.delayReply('recharge.updateOrder', replyMs);
    await game.tapText('1元');
    await game.advance({ seconds: 1 });
    // A second tap while the payment is still open. Both orders must name the 1元 gift, since the
    // sequel may not be bought by a tap meant for the gift before it.
    await game.tapText('1元');
    await game.idle(7);
    // The reward view does not come up in both cases, and where it does it lies over the gift that
    // is read next.
    if (game.openViews().includes('GetRewardView')) await tapBlank(game);
    await game.waitFor({ text: shown, within: 'TriggerGiftView' });
    expect(game.modules.TriggerGift.TriggerGiftGroup.at(-1)?.giftId).toBe(Product.TaskGiftSequel);
    const ordered = game.requests('recharge.createOrder').map((args) => args.at(-1));
    expect(ordered).toEqual([Product.TaskGift, Product.TaskGift]);
  });

  test.each([
    { waited: 0, views: ['TriggerGiftView'] },
    { waited: 600, views: [] },
  ])('one greets the player last, unless it has run out after $waited seconds', async ({ waited, views }) => {
    // The gift lasts 300 seconds, so a wait of 600 outlives it. The time is skipped while the
    // first pop-up is open, which means that the gift is judged when its turn comes and not when
    // the game starts.
    const game = await startGame({ player: [settledPlayer, withGiftsOnOffer(1, 300)], greeted: true });
    await game.waitForView('FirstChargeGiftView');
    await game.skip({ seconds: waited });
    await passGreetings(game);
    await game.advance({ seconds: 2 });
    expect(game.openViews()).toEqual(views);
  });

  test('neither a new gift nor the month card interrupts a guide', async () => {
    const game = await startGame({ player: aboutToMeet(Guide.Exchange) });
    await claimMainTask(game);
    await game.until('the guide', () => game.modules.Guide.isGuideRuning);
    // The gift is put on the server's player directly, and the push is what tells the client of
    // it.
    game.onServer((player, ctx) => {
      withGiftsOnOffer(1)(player, ctx);
      ctx.push(Wss_NotifyType.T15_TriggerGift, {});
    });
    // The button proves that the client knows of the gift. Without this wait the next check would
    // also pass if the push had not come yet.
    await game.waitFor({ name: 'BtnLimitTime' });
    expect(game.openViews()).not.toContain('TriggerGiftView');

    const { TriggerGift, Global } = game.modules;
    // The condition is held at 0 and the flag is cleared, so nothing but the guide differs between
    // the two calls: the answer is true while it runs and false once it has been played.
    vi.spyOn(Global, 'Month_Card_Tip_Condition', 'get').mockReturnValue(0);
    TriggerGift.showMonthCard = false;
    expect(TriggerGift.ShowMonthCardPropView()).toBe(true);
    await playGuide(game);
    expect(TriggerGift.ShowMonthCardPropView()).toBe(false);
  });
});
