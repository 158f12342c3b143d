/*
 * Plays level-ups, water, naming, gift codes and profile views through a `TestServer` and checks
 * what the client would get. Each test takes a new server with the player ann on it. `edit`
 * changes her state from inside, `call` returns a route's answer, and `attempt` returns the
 * outcome as a word such as `LimitReached`. Time is moved by `server.advance`, so a test walks
 * through its periods step by step, and each step builds on what the earlier ones left behind.
 */
import { COIN, EXP, GEM, WATER } from '@content/items/catalogue';
import { BLOSSOM_FRAME, DEFAULT_FRAME, STAR_FRAME, WELCOME_CODE } from '@content/player/catalogue';
import { priceOf, sample } from '@tests/harness/sample';
import { expect, test } from 'vitest';
import { Function_ID } from '@/core/unlock/Function_ID';
import { DecorationType } from '@/game/player/ProfileType';
import { UserInfoRequestType, WaterSource } from '@/game/player/playerApi';
import { cellNumbers } from '../kit';
import { isWaterAdvert } from '../rules/adverts';
import { dayStart } from '../rules/calendar';
import { TestServer } from '../testing/TestServer';

/**
 * In seconds, the unit of `advance` and `server.now`.
 */
const HOUR = 3600;
const DAY = 24 * HOUR;

async function start() {
  const server = await TestServer.start();
  return { server, ann: await server.login('ann') };
}

test('experience for two levels pushes the summed entitlements, and then the level', async () => {
  const { server, ann } = await start();
  const needed = (level: number) => server.standIn.tables.row('player_level', level).exp;
  // Pays for levels 1 and 2 in full with 7 left over, hence level 3 with 7 experience at the end.
  ann.edit((_player, ctx) => ctx.items.give(EXP, needed(1) + needed(2) + 7));
  server.advance(1);

  // `toMatchObject` compares arrays by length and order, so both level-ups together must yield one
  // push of entitlements and one of the level, in that order.
  expect(ann.pushes.filter(({ notifyType }) => notifyType === 2 || notifyType === 3)).toMatchObject([
    { notifyType: 3, bonusesData: expect.arrayContaining([{ bonusesId: 1, bonuses: 4, bonusesLimit: '' }]) },
    { notifyType: 2, level: 3 },
  ]);
  expect((await ann.call('game.init')).userInfo).toMatchObject({ level: 3, exp: 7 });
});

test('water regenerates up to the cap, and spending restarts the period', async () => {
  const { server, ann } = await start();
  const cap = ann.count(WATER);
  ann.edit((_player, ctx) => ctx.items.take(WATER, 4));
  server.advance(59);
  ann.edit((_player, ctx) => ctx.items.take(WATER, 1));
  // Now 118 seconds have passed since the first spending, but only 59 since the second. Had the
  // second not restarted the period, a unit would be back already. With 61 more it is 120 seconds,
  // which brings two units: from cap - 5 to cap - 3.
  server.advance(59);
  expect(ann.count(WATER)).toBe(cap - 5);
  server.advance(61);
  expect(ann.count(WATER)).toBe(cap - 3);
  server.advance(DAY);
  expect(ann.count(WATER)).toBe(cap);
});

test('free water keeps its hours, bought water gets dearer, and both start afresh each day', async () => {
  const { server, ann } = await start();
  const gemsSpentOn = async (source: WaterSource, index = 0) => {
    const before = ann.count(GEM);
    await ann.call('game.receiveWater', source, index);
    return before - ann.count(GEM);
  };
  const lateFee = cellNumbers(sample.row('globalconfig', 'globalconfig_4').neirong2)[0]?.[4];
  // The second round expects the same prices as the first, so it fails if a claim or a raised
  // price outlives the day.
  for (let day = 0; day < 2; day++) {
    server.advance(dayStart(server.now + DAY) + HOUR - server.now);
    expect(await ann.attempt('game.receiveWater', WaterSource.Free, 1)).toBe('NotReady');
    // At hour 15 slot 1 is late and costs the fee, while slot 2 is still free.
    server.advance(14 * HOUR);
    expect([await gemsSpentOn(WaterSource.Free, 1), await gemsSpentOn(WaterSource.Free, 2)]).toEqual([lateFee, 0]);
    expect(await ann.attempt('game.receiveWater', WaterSource.Free, 2)).toBe('AlreadyClaimed');
    expect([await gemsSpentOn(WaterSource.Diamonds), await gemsSpentOn(WaterSource.Diamonds)]).toEqual([
      priceOf(Function_ID.BuyWaterCostBunus_1008),
      priceOf(Function_ID.BuyWaterCostBunus_1008, 2),
    ]);
  }
});

test('the two routes to advert water share one daily allowance', async () => {
  const { server, ann } = await start();
  const adId = server.standIn.tables.rows('advertising').find(isWaterAdvert)?.id ?? 0;
  const watch = () => ann.attempt('advertising.recordAdvertisingView', adId);
  const claim = () => ann.attempt('game.receiveWater', WaterSource.Advert, 0);
  const before = ann.count(WATER);
  // The outcomes are not looked at here; the 60 water at the end show that these three asks were
  // paid, whichever route they took.
  for (const ask of [watch, claim, watch]) await ask();
  expect([await claim(), await watch()]).toEqual(['LimitReached', 'LimitReached']);
  expect(ann.count(WATER)).toBe(before + 60);
});

test('only a newcomer is named for free, and no two players share a name', async () => {
  const { server, ann } = await start();
  const gems = ann.count(GEM);
  // The last argument is true in both of ann's calls, so it does not decide the price: the change
  // of `guideId` in between does.
  await ann.call('roleInfo.changeName', '小安', true);
  expect(ann.count(GEM)).toBe(gems);
  ann.edit(({ profile }) => Object.assign(profile, { guideId: 3 }));
  expect((await ann.call('roleInfo.changeName', '阿安', true)).deltaItems).toEqual([`${GEM}#-20`]);

  const bob = await server.login('bob');
  expect(await bob.attempt('roleInfo.changeName', '阿安', false)).toBe('NameTaken');
  expect(await bob.attempt('roleInfo.changeName', '<b>', false)).toBe('BadName');
});

test('a gift code pays once, and its timed frame comes off when it runs out', async () => {
  const { server, ann } = await start();
  const frame = async () => (await ann.call('roleInfo.init', ann.userId)).otherProfileInfo?.headFrame;
  expect(await ann.attempt('roleInfo.changeDecoration', DecorationType.HeadFrame, BLOSSOM_FRAME)).toBe(
    'NotEnoughItems',
  );
  // Spaces and lower case are accepted, and the code as written then counts as used, so both
  // spellings are one code.
  expect((await ann.call('sundry.exchangeCode', ` ${WELCOME_CODE.toLowerCase()} `)).deltaItems).toContain(
    `${COIN}#888`,
  );
  expect(await ann.attempt('sundry.exchangeCode', WELCOME_CODE)).toBe('GiftCodeUsed');
  expect(await ann.attempt('roleInfo.changeDecoration', DecorationType.Head, STAR_FRAME)).toBe('NotFound');

  await ann.call('roleInfo.changeDecoration', DecorationType.HeadFrame, STAR_FRAME);
  expect(await frame()).toBe(STAR_FRAME);
  server.advance(4 * DAY);
  expect(await frame()).toBe(DEFAULT_FRAME);
});

test('other players are shown without their money, and unknown ids are left out', async () => {
  const { server, ann } = await start();
  const bob = await server.login('bob');
  const { roleInfo } = await ann.call('roleInfo.batchGet', [bob.userId, 1], UserInfoRequestType.Normal);
  expect(roleInfo.map(({ userInfo }) => userInfo?.userId)).toEqual([bob.userId]);
  expect(roleInfo[0]?.userInfo).not.toHaveProperty('bonusMoney');
});
