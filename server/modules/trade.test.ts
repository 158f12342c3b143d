/*
 * Plays the stall market between three players, and between a player and the neighbours that the
 * server stands in for. market arranges who may buy from whom and who owns roses. A buyer has to
 * call tradeItem.list before tradeItem.buy, because the list notes which listings the buyer has
 * seen; several tests rest on that order. Coins are compared with the settled starting amount, and
 * a day's change is made by advancing the clock.
 */
import { STARTER } from '@content/flowers/catalogue';
import { COIN, GEM } from '@content/items/catalogue';
import { friendOf, withFriends } from '@tests/harness/arrange/friends';
import { inGuildOf, withOwnGuild } from '@tests/harness/arrange/guild';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { expect, test } from 'vitest';
import { SellerList } from '@/game/social/trade/tradeApi';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { TestServer } from '../testing/TestServer';

const [{ id: ROSE, price: PRICE }] = STARTER.flowers;

/** Ann sells; Bob is her friend and Eve is in her guild. */
async function market() {
  const server = await TestServer.start();
  const [ann, bob, eve] = [await server.login('ann'), await server.login('bob'), await server.login('eve')];
  for (const player of [ann, bob, eve]) {
    player.edit(settledPlayer);
    // Everyone starts without roses, so the counts at the end show what was traded and nothing
    // else.
    player.edit((_, ctx) => ctx.items.set(ROSE, 0));
  }
  // These edits come after the loop above, which would otherwise set Ann's 200 roses back to 0.
  for (const arrange of [owning({ [ROSE]: 200 }), friendOf(bob.userId), withOwnGuild()]) ann.edit(arrange);
  eve.edit(inGuildOf(ann.userId));
  return { server, ann, bob, eve };
}

test('of two buyers one gets the goods, and the seller is paid once', async () => {
  const { ann, bob, eve } = await market();
  await ann.call('tradeItem.onSell', 1, ROSE, 4, PRICE);
  const unsold = ann.count(ROSE);
  // Both buyers look before either buys, so Bob's later attempt fails because the goods are sold
  // and not because he never saw them.
  await bob.call('tradeItem.list', SellerList.Friends);
  await eve.call('tradeItem.list', SellerList.Guild);
  // A reply without tradeList means that the purchase went through; one with it means that the
  // stalls had changed and nothing was charged.
  expect((await eve.call('tradeItem.buy', 1, ann.userId)).tradeList).toBeUndefined();
  for (const late of [bob, eve]) {
    expect((await late.call('tradeItem.buy', 1, ann.userId)).tradeList).toMatchObject([{ itemId: 0 }, { itemId: 0 }]);
  }
  // Taking down a sold listing returns no roses: the stall still reports its reward, and Ann's
  // count stays at 196.
  expect([(await ann.call('tradeItem.offSell', 1)).tradeItemData?.hasReward, ann.count(ROSE)]).toEqual([1, unsold]);
  expect((await ann.call('redDot.getRedDot')).tradeItem).toBe(1);
  const { tradeItemData } = await ann.call('tradeItem.getReward', 1);
  // The stall is empty again, but times stays at 1, as collecting the money does not give back the
  // day's listing.
  expect(tradeItemData).toEqual({ position: 1, itemId: 0, num: 0, price: '', times: 1, hasReward: 0 });
  expect(await ann.attempt('tradeItem.getReward', 1)).toBe('NotFinished');
  // Each pair is roses held and coins gained: Ann has 200 less 4, Eve paid for those 4, and Bob's
  // late attempts cost him nothing.
  expect([ann, bob, eve].map((player) => [player.count(ROSE), player.count(COIN) - SETTLED.gold])).toEqual([
    [196, 4 * PRICE],
    [0, 0],
    [4, -4 * PRICE],
  ]);
});

test('a stall that was relisted since the buyer saw it charges nothing, until they have seen it', async () => {
  const { ann, bob } = await market();
  await ann.call('tradeItem.onSell', 1, ROSE, 1, PRICE);
  await bob.call('tradeItem.list', SellerList.Friends);
  await ann.call('tradeItem.offSell', 1);
  await ann.call('tradeItem.onSell', 1, ROSE, 9, 2 * PRICE);
  // Bob's noted listing is gone, so he gets the new one of 9 to look at instead of paying the
  // doubled price unasked.
  expect((await bob.call('tradeItem.buy', 1, ann.userId)).tradeList?.[0]).toMatchObject({ num: 9 });
  expect(bob.count(COIN)).toBe(SETTLED.gold);
  // The refused attempt also noted the new listing, which is why the same call now succeeds
  // without another look at the list.
  await bob.call('tradeItem.buy', 1, ann.userId);
  expect(bob.count(ROSE)).toBe(9);
});

test('listings, unlocks and buys outside the rules are refused', async () => {
  const { server, ann, bob, eve } = await market();
  // This listing serves several cases below: stall 2 is taken, it is unsold, and Bob has seen it
  // but has no coins left.
  await ann.call('tradeItem.onSell', 2, ROSE, 1, PRICE);
  await bob.call('tradeItem.list', SellerList.Friends);
  bob.edit((_, ctx) => ctx.items.set(COIN, 0));
  // Eve holds enough roses, but they are lent for an hour, which is what makes her listing not
  // tradable.
  eve.edit((_, ctx) => ctx.items.lend(ROSE, 5, 3600));
  const cases = [
    [ann, 'onSell', [1, ROSE, -1, PRICE], 'BadArguments'],
    [ann, 'onSell', [1, ROSE, 100, PRICE], 'BadListing'],
    [ann, 'onSell', [1, ROSE, 1, 2 * PRICE + 1], 'BadListing'],
    [ann, 'onSell', [1, ROSE, 1, 1], 'BadListing'],
    [ann, 'onSell', [1, GEM, 1, 1], 'NotTradable'],
    [ann, 'onSell', [2, ROSE, 1, PRICE], 'StallTaken'],
    [ann, 'onSell', [3, ROSE, 1, PRICE], 'StallLocked'],
    [ann, 'unlock', [2], 'NotAllowed'],
    [ann, 'unlock', [4], 'NotAllowed'],
    [ann, 'getReward', [2], 'NotFinished'],
    [ann, 'buy', [2, ann.userId], 'NotTradingPartner'],
    [bob, 'buy', [1, eve.userId], 'NotTradingPartner'],
    [bob, 'buy', [2, ann.userId], 'NotEnoughGold'],
    [bob, 'oneKeyOnSell', [ROSE, 1, PRICE], 'NotEnoughItems'],
    [eve, 'onSell', [1, ROSE, 1, PRICE], 'NotTradable'],
    [await server.login('newcomer'), 'store', [], 'Locked'],
  ] as const;
  // Each case is expected to be refused, so the arrangement above holds for the whole list.
  for (const [player, name, args, outcome] of cases) {
    expect(await player.attempt(`tradeItem.${name}`, ...args), `${name} ${args}`).toBe(outcome);
  }
  for (const position of [3, 4]) await ann.call('tradeItem.unlock', position);
  // Stall 5 is next in order, so the order check passes and the refusal comes from the missing
  // price row.
  expect(await ann.attempt('tradeItem.unlock', 5)).toBe('NotFound');
});

test("one key fills the free stalls with whole lots, and a stall's listings come back each day", async () => {
  const { server, ann } = await market();
  await ann.call('tradeItem.unlock', 3);
  const { tradeItemList } = await ann.call('tradeItem.oneKeyOnSell', ROSE, 90, PRICE);
  // Two lots of 90 leave 20 of the 200 roses, too few for a third, so the last stall stays empty.
  expect(tradeItemList.map(({ num }) => num)).toEqual([90, 90, 0]);
  ann.edit(({ market }) => Object.assign(market.stalls[2] ?? {}, { times: 99 }));
  // Stall 3 has no listing but has used up its day. The other two are taken, so one key finds no
  // free stall either.
  expect(await ann.attempt('tradeItem.onSell', 3, ROSE, 1, PRICE)).toBe('LimitReached');
  expect(await ann.attempt('tradeItem.oneKeyOnSell', ROSE, 1, PRICE)).toBe('NoFreeStall');
  server.advance(SECONDS_PER_DAY);
  expect(await ann.attempt('tradeItem.onSell', 3, ROSE, 1, PRICE)).toBe('ok');
});

test('a neighbour buys at a fair price only by habit, and restocks what the player has bought', async () => {
  const { server, ann } = await market();
  ann.edit(withFriends(1));
  await ann.call('tradeItem.onSell', 1, ROSE, 1, Math.floor(1.25 * PRICE));
  server.advance(60);
  const sold = async () => (await ann.call('tradeItem.store')).my[0]?.hasReward;
  // A minute passes without a sale at a quarter above the price; the neighbour buys once its habit
  // is triggered by hand.
  expect(await sold()).toBe(0);
  server.standIn.neighbours.act('buyGoods', ann.userId);
  expect(await sold()).toBe(1);

  const firstStall = async () => (await ann.call('tradeItem.list', SellerList.Friends)).friendList?.[0]?.tradeList[0];
  // This look is needed for its side effect: it notes the neighbour's listings, without which the
  // purchase would be turned away.
  await firstStall();
  await ann.call(
    'tradeItem.buy',
    1,
    ann.edit(({ friends }) => friends.at(-1) ?? 0),
  );
  // A seller with nothing on sale is left out of the list, so reading 0 here also shows that the
  // neighbour has another stall on sale.
  expect((await firstStall())?.itemId).toBe(0);
  server.standIn.neighbours.act('stockStalls', ann.userId);
  expect((await firstStall())?.itemId).toBeGreaterThan(0);
});

test('every neighbour has goods, which stay through the day and are changed on the next', async () => {
  const { server, ann } = await market();
  const everyone = ann.edit((_, ctx) => ctx.neighbourIds);
  ann.edit(({ friends }) => friends.push(...everyone));
  const wares = async () => {
    const { friendList = [] } = await ann.call('tradeItem.list', SellerList.Friends);
    return friendList.map(({ tradeList }) => tradeList.map(({ itemId, num }) => [itemId, num]));
  };
  const today = await wares();
  // Sellers without goods are left out, and Bob, also a friend, sells nothing, so equal lengths
  // mean that each neighbour has something on sale.
  expect(today).toHaveLength(everyone.length);
  expect(await wares()).toEqual(today);
  server.advance(SECONDS_PER_DAY);
  expect(await wares()).not.toEqual(today);
});

test('no neighbour pays more for goods than a neighbour asks', async () => {
  const { server, ann } = await market();
  ann.edit(({ friends }, ctx) => friends.push(...ctx.neighbourIds));
  const { friendList = [] } = await ann.call('tradeItem.list', SellerList.Friends);
  for (const { itemId, price } of friendList.slice(0, 4).flatMap(({ tradeList }) => tradeList.slice(0, 1))) {
    ann.edit(owning({ [itemId]: 1 }));
    // The price text has the amount after the #, so Ann asks one coin more for the item than the
    // neighbour does.
    await ann.call('tradeItem.onSell', 1, itemId, 1, Number(price.split('#')[1]) + 1);
    server.advance(60);
    server.standIn.neighbours.act('buyGoods', ann.userId);
    // Getting the item back proves that nobody bought it, and it frees stall 1 for the next round.
    expect((await ann.call('tradeItem.offSell', 1)).deltaItems).toEqual([`${itemId}#1`]);
  }
});
