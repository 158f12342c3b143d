/*
 * Drives the tour and its cart through the routes of a test server, moving the clock by hand and
 * editing player state directly instead of playing up to it. Each test gets a fresh server and a
 * settled player from traveller. Within a test the order of calls matters, as battles, claims and
 * upgrades change the state that the next lines expect.
 */
import { FLOWERS } from '@content/flowers/catalogue';
import { COIN } from '@content/items/catalogue';
import { CART_INTERVALS, CART_LEVELS, CART_PART, INSPIRE_PRICES } from '@content/pve/catalogue';
import { withCharm } from '@tests/harness/arrange/pve';
import { owning, settledPlayer } from '@tests/harness/players';
import { expect, test } from 'vitest';
import { BonusID } from '@/game/player/BonusID';
import { AreaStatus, InspireKind, PkType } from '@/game/pve/pveApi';
import { itemAmounts } from '../kit';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { grownCharm, unlockFlower } from '../rules/flowers';
import { TestServer } from '../testing/TestServer';

const FIRST = 10001001;
const coinsIn = (reward: string) => itemAmounts(reward).find(({ itemId }) => itemId === COIN)?.count;

async function traveller() {
  const server = await TestServer.start();
  const ann = await server.login('ann');
  ann.edit(settledPlayer);
  return { server, ann };
}

test('what is locked, out of turn, unpaid or repeated is refused', async () => {
  const { server, ann } = await traveller();
  const newcomer = await server.login('bob');
  expect(await newcomer.attempt('cruise.info')).toBe('Locked');
  expect(await newcomer.attempt('cruise.battle', FIRST, PkType.Pve)).toBe('Locked');
  expect(await ann.attempt('cruise.battle', FIRST + 1, PkType.Pve)).toBe('NotCurrentLevel');
  expect(await ann.attempt('cruise.battle', FIRST, PkType.PvP)).toBe('BadArguments');
  expect(await ann.attempt('cruise.battleReady', -FIRST, PkType.Pve)).toBe('NotFound');
  expect(await ann.attempt('cruise.inspire', FIRST, InspireKind.Item)).toBe('NotEnoughItems');
  // One paid inspire for each listed price uses up the currency slot, so the next attempt meets
  // the limit before a price is looked up.
  for (const _ of INSPIRE_PRICES) await ann.call('cruise.inspire', FIRST, InspireKind.Currency);
  expect(await ann.attempt('cruise.inspire', FIRST, InspireKind.Currency)).toBe('LimitReached');
  // Even with these inspires Ann's power falls short. The loss keeps her on the level but still
  // clears the inspires, hence the zeros below.
  expect(await ann.call('cruise.battle', FIRST, PkType.Pve)).toMatchObject({ win: false, id: FIRST });
  expect((await ann.call('cruise.battleReady', FIRST, PkType.Pve)).times).toEqual([0, 0]);
  ann.edit(withCharm(1, 20));
  expect((await ann.call('cruise.battle', FIRST, PkType.Pve)).win).toBe(true);
  // The win moved the area on to its next level, so the id just beaten is now out of turn.
  expect(await ann.attempt('cruise.battle', FIRST, PkType.Pve)).toBe('NotCurrentLevel');

  expect(await ann.attempt('cruise.getAfkReward')).toBe('CartEmpty');
  expect(await ann.attempt('cruise.upgradeCruiseCar')).toBe('NotEnoughItems');
  expect(await ann.attempt('cruise.cruiseCarLvReward', 0)).toBe('NotFound');
  expect(await ann.attempt('cruise.cruiseCarLvReward', 2)).toBe('CartLevelTooLow');
  await ann.call('cruise.cruiseCarLvReward', 1);
  expect(await ann.attempt('cruise.cruiseCarLvReward', 1)).toBe('AlreadyClaimed');
  // The level is set directly, and the missing next level is noticed before a cost is taken, so
  // Ann needs no upgrade items.
  ann.edit(({ cart }) => Object.assign(cart, { level: CART_LEVELS }));
  expect(await ann.attempt('cruise.upgradeCruiseCar')).toBe('MaxLevel');
});

test('the sample flowers, fully raised, finish every area', async () => {
  const { ann } = await traveller();
  ann.edit((_player, ctx) => {
    for (const { id } of FLOWERS) {
      const { flower_strengthen, break_prop } = ctx.tables.row('flowers', id);
      const top = { strengthenLv: flower_strengthen, breakLv: break_prop.length, starLv: 10 };
      const record = Object.assign(unlockFlower(ctx, id), top);
      // Power sums the stored charmVal, so it has to be worked out again once the levels are set.
      record.charmVal = grownCharm(ctx, record);
    }
  });
  // Both variables are rebound from each reply: a win names the next level, until the area reports
  // that it is finished and keeps its last id.
  for (let { id, status } of Object.values((await ann.call('cruise.info')).cruisePveList)) {
    while (status === AreaStatus.Open) {
      const result = await ann.call('cruise.battle', id, PkType.Pve);
      expect(result.win, `level ${id}`).toBe(true);
      ({ id, status } = result);
    }
    expect(await ann.attempt('cruise.battle', id, PkType.Pve)).toBe('AreaFinished');
  }
});

test('the cart earns at the level it had, until it is full, and pays what it showed', async () => {
  const { server, ann } = await traveller();
  ann.edit(owning({ [CART_PART]: 4 }));
  await ann.call('cruise.info');
  server.advance(3600);
  await ann.call('cruise.upgradeCruiseCar');
  server.advance(5 * 3600);
  const { reward } = (await ann.call('cruise.carInfo')).cruiseCar;
  // Six hours pass, but the expected sum is one hour at 120 and three at 180, 660 coins, so the
  // last two hours add nothing.
  expect(coinsIn(reward)).toBe(120 + 3 * 180);
  expect((await ann.call('cruise.getAfkReward')).deltaItems).toEqual(reward.split(';'));
  expect(await ann.attempt('cruise.getAfkReward')).toBe('CartEmpty');

  ann.edit(({ bonuses, cart }) => {
    bonuses.gains[BonusID.B12_PveCarAfkTimeTop] = 3 * SECONDS_PER_DAY;
    cart.startTime -= 3 * SECONDS_PER_DAY;
  });
  expect(coinsIn((await ann.call('cruise.carInfo')).cruiseCar.reward)).toBe(24 * 180 - 30);
});

test('claiming at every yield of coins still brings the rarer output', async () => {
  const { server, ann } = await traveller();
  await ann.call('cruise.info');
  const claimed: string[] = [];
  // Claims after each fixed interval until the random one is covered. If a claim threw away the
  // progress towards the rarer output, none would turn up.
  for (let waited = 0; waited < CART_INTERVALS.random; waited += CART_INTERVALS.fixed) {
    server.advance(CART_INTERVALS.fixed);
    claimed.push(...((await ann.call('cruise.getAfkReward')).deltaItems ?? []));
  }
  expect(itemAmounts(claimed.join(';')).filter(({ itemId }) => itemId !== COIN)).toHaveLength(1);
});
