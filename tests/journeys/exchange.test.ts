/*
 * Plays the exchange shops through a running client against a test server: tests tap captions as a
 * player would, then compare bag counts, the goods on offer, the open views and the requests that
 * reached the server. Most begin from the same settled player, some with the shop view already
 * open. Server state is changed directly where a test needs a certain balance, and replies are
 * held back where their order matters. Since a game collects its requests from the start, the one
 * sent on entering a shop is part of what later checks see.
 */
import { CLOTHES } from '@content/characters/wardrobe';
import { FLOWERS } from '@content/flowers/catalogue';
import { Guide } from '@content/guide/catalogue';
import { COIN, GEM, HONEY, PLANT_SPEED_UP, RICH_SOIL } from '@content/items/catalogue';
import { Furniture, itemOf } from '@content/mapunits/catalogue';
import { FIRST_EXCHANGE_PRICE, Shop } from '@content/purchase/catalogue';
import { guildOf } from '@server/rules/guilds';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { type Game, startGame } from '@tests/harness/Game';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { itemName, priceOf, textOf } from '@tests/harness/sample';
import { tapTogether } from '@tests/harness/steps/fingers';
import { playGuide } from '@tests/harness/steps/guide';
import { openGuild } from '@tests/harness/steps/guild';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { expect, test } from 'vitest';

const shown = (game: Game) => game.texts('ExchangeShopView');
/**
 * Keeps the order of the goods in the client's data, so the last entry is the last one offered.
 */
const offer = (game: Game) => game.modules.ExchangeShop.ExchangeShopData.goodsItemList.map(({ goodsID }) => goodsID);

/**
 * Waits for a caption of the shop before it returns, so that callers can tap or read the offer at
 * once.
 */
async function enterShops(): Promise<Game> {
  const game = await startGame({ player: settledPlayer });
  await game.tapNamed('BtnExchangeShop');
  await game.waitFor(textOf('exchange_tag_3001001'));
  return game;
}

test('the guide makes the first exchange, and the player goes on until the goods are sold out', async () => {
  const game = await startGame({ player: aboutToMeet(Guide.Exchange) });
  await claimMainTask(game);
  await game.until('the guide', () => game.modules.Guide.isGuideRuning);
  // Taken before the guide runs, because both later checks are differences from it: 2 from the
  // guide's exchange, then 18 more.
  const soil = game.bagCount(RICH_SOIL);
  await playGuide(game);
  await closeReward(game);
  expect(game.bagCount(RICH_SOIL)).toBe(soil + 2);

  // Sets the balance instead of adding to it, so that buying the maximum must end at exactly 0
  // coins. Nine exchanges at 2 soil each give 18, which with the guide's 2 makes the 20 expected
  // below.
  game.onServer((_player, { items }) => items.set(COIN, 9 * FIRST_EXCHANGE_PRICE));
  await game.reload();
  await game.tapNamed('BtnExchangeShop');
  await game.tapText(textOf('unlock_name_3002'));
  await game.waitFor(itemName(HONEY));
  await game.tapText(itemName(RICH_SOIL));
  await game.tapText('最大');
  await game.tapText('购买');
  await closeReward(game);
  expect([game.bagCount(RICH_SOIL), game.bagCount(COIN)]).toEqual([soil + 20, 0]);

  // Sold-out goods stand last in the offer, so the list is dragged before their caption is tapped.
  // That tap must not open the purchase tip.
  await game.drag({ x: 375, y: 300 }, { x: 375, y: 1000 });
  await game.tapText('售空');
  expect(game.openViews()).not.toContain('ExchangeShopTipView');
  expect(offer(game).at(-1)).toBe(3002001);
});

test('refreshes cost more each time, and the offer renews itself when its time is up', async () => {
  const game = await enterShops();
  const first = offer(game);
  for (let refreshes = 0; refreshes < 2; refreshes++) {
    await game.tapText('刷新');
    // Gives each refresh time to be answered before the next tap, so the second one is charged at
    // the second price.
    await game.advance({ seconds: 1 });
  }
  expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - priceOf(Shop.Market, 1) - priceOf(Shop.Market, 2));
  expect(offer(game)).not.toEqual(first);
  expect(game.modules.ExchangeShop.ExchangeShopData.refreshPrice?.count).toBe(priceOf(Shop.Market, 3));

  const shop = game.modules.ExchangeShop.ExchangeShopData;
  await game.skip({ seconds: shop.LastTime });
  await game.advance({ seconds: 1 });
  // The two entries are the opening of the shop and its renewal. The paid refreshes do not appear
  // under this request.
  expect(game.requests('exchangeShop.init')).toEqual([[Shop.Market], [Shop.Market]]);
  expect(shop.LastTime).toBeGreaterThan(3600);
});

test('a refresh that waits for an exchange is dropped when its price has risen', async () => {
  const game = await enterShops();
  // The pattern covers refreshes as well as exchanges, and two requests are held for 1.5 seconds
  // each. The five seconds below outlast both, even one after the other.
  game.server.faults.delay(/exchangeShop/, 1500, 2);
  await game.tapText('刷新');
  game.modules.ExchangeShop.SendBuyExchangeShopItem(Shop.Materials, ['3002001#1'], () => {});
  await game.tapText('刷新');
  await game.advance({ seconds: 5 });
  // One price is gone although the button was tapped twice: the second tap was made at the first
  // price, which had risen by the time its turn came.
  expect(game.bagCount(GEM)).toBe(SETTLED.diamonds - priceOf(Shop.Market, 1));
});

test('of two goods touched with two fingers, the one on show is bought', async () => {
  const game = await enterShops();
  await game.tapText(textOf('unlock_name_3002'));
  await game.tapText(itemName(RICH_SOIL));
  await tapBlank(game);
  await tapTogether(game, itemName(RICH_SOIL), itemName(HONEY));
  // The second finger's goods end up in the tip, and the request below must carry that same item
  // with a count of 1.
  await game.waitFor({ text: itemName(HONEY), within: 'ExchangeShopTipView' });
  await game.tapText('购买');
  expect(game.requests('exchangeShop.exchange')).toEqual([[Shop.Materials, ['3002004#1']]]);
});

test('a late reply never puts its goods under another tab', async () => {
  const game = await enterShops();
  // Holds back the reply for the first tab, so that it arrives when the second is already chosen.
  game.server.faults.delay('exchangeShop.init', 2000);
  await game.tapText(textOf('unlock_name_3002'));
  await game.tapText(textOf('exchange_store_3003'));
  await game.advance({ seconds: 3 });
  expect(shown(game)).toContain(itemName(CLOTHES.bunnyEars.id));
  expect(shown(game)).not.toContain('剩余刷新时间：');
});

test("an item's tip leads to the shop that sells it", async () => {
  const game = await startGame({ player: settledPlayer });
  for (const [itemId, shopId] of [
    [PLANT_SPEED_UP, Shop.Materials],
    [FLOWERS.at(-1)?.id, Shop.Collection],
  ]) {
    await game.open('PropTipView', { pc: { itemId, count: 0 }, isUse: false });
    await game.tapText('前往');
    await game.waitForView('ExchangeShopView');
    // Compares the latest request, since the second round adds to the same list.
    expect(game.requests('exchangeShop.init').at(-1)).toEqual([shopId]);
  }
});

test('the president pays for furniture that goes to the guild, and a member sees only the other shop', async () => {
  const game = await startGame({ player: [settledPlayer, withOwnGuild()] });
  const chair = itemOf(Furniture.Chair);
  const stock = () => game.modules.Guild.guildData?.guildItemList.filter(({ itemId }) => itemId === chair);
  const inBag = game.bagCount(chair);
  await openGuild(game);
  await game.tapText('百货');
  await game.tapText(textOf('exchange_store_3008'));
  await game.tapText(itemName(itemOf(Furniture.Chair)));
  await game.tapNamed('plus');
  // The guild's data is fetched while the answer to the purchase is still out, so the client can
  // learn of the same chairs twice. The stock must still be 4, not 8.
  game.server.faults.delayReply('exchangeShop.exchange', 1000);
  await game.tapText('购买');
  void game.modules.Guild.req_getMyGuildInfo();
  await game.until('the purchase', () => !game.openViews().includes('ExchangeShopTipView'));
  expect([stock(), game.bagCount(chair), game.bagCount(COIN)]).toEqual([
    [{ itemId: chair, count: 4 }],
    inBag,
    SETTLED.gold - 400,
  ]);
  expect(game.onServer((_player, ctx) => guildOf(ctx).home.items[chair])).toBe(4);

  const member = await game.joinedBy({ player: [settledPlayer, inGuildOf(game.userId)] });
  await openGuild(member);
  await member.tapText('百货');
  // Waits for the other shop to be drawn first; the absence checked next would also hold for an
  // empty view.
  await member.waitFor(textOf('exchange_tag_3001006'));
  expect(shown(member)).not.toContain(textOf('exchange_store_3008'));
});
