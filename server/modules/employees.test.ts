/*
 * Tests hiring, gifts, skills, stories and the work at the bench through the routes. `employer`
 * sets up a player with one employee at a chosen favour level and 50 each of cookies, skill notes
 * and chips, and the expected amounts below build on those stocks.
 */
import { chipOf, Employee, Gift, SKILL_NOTES } from '@content/employees/catalogue';
import { COIN, WATER } from '@content/items/catalogue';
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { readyForSecondShopLevel } from '@tests/harness/arrange/shop';
import { settledPlayer } from '@tests/harness/players';
import { expect, it } from 'vitest';
import { GiftKind } from '@/game/employees/employeesApi';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { setFavourLevel } from '../rules/employees';
import { raiseLevelTo } from '../rules/levels';
import { TestServer } from '../testing/TestServer';

const { Kui, Che } = Employee;
/**
 * The id of a skill is derived from that of its employee.
 */
const FIRST_SKILL = Kui * 10 + 1;
const FIRST_STORY = 91011;

async function employer(level = 1) {
  const server = await TestServer.start();
  const ann = await server.login('ann');
  ann.edit((player, ctx) => {
    player.mainTask.id = MAIN_STEPS.length;
    raiseLevelTo(ctx, 4);
    for (const itemId of [Gift.Cookies, SKILL_NOTES, chipOf(Kui)]) ctx.items.give(itemId, 50);
    // Gaining this item is what hires the employee, so it must come before the favour level is
    // set.
    ctx.items.give(Kui);
    setFavourLevel(ctx, Kui, level);
  });
  return { server, ann };
}

it('refuses what a newcomer cannot do', async () => {
  const { ann } = await employer();
  // The refusals in order: not hired, no gift at all, a gift of the other kind, none in the bag,
  // below the cap, a skill still locked, and a story whose level is not reached.
  expect([
    await ann.attempt('employe.giveGift', GiftKind.Item, Che, Gift.Cookies, 1),
    await ann.attempt('employe.giveGift', GiftKind.Item, Kui, COIN, 1),
    await ann.attempt('employe.giveGift', GiftKind.Arrangement, Kui, Gift.Cookies, 1),
    await ann.attempt('employe.giveGift', GiftKind.Item, Kui, Gift.Cake, 1),
    await ann.attempt('employe.breakEmploye', Kui),
    await ann.attempt('employe.upgradeSkill', Kui, FIRST_SKILL),
    await ann.attempt('employe.levelReward', FIRST_STORY),
  ]).toEqual(['EmployeeNotOwned', 'NotAGift', 'NotAGift', 'NotEnoughItems', 'FavourTooLow', 'Locked', 'FavourTooLow']);
});

it('ends at the top level, and pays a story once', async () => {
  const { ann } = await employer(20);
  await ann.call('employe.levelReward', FIRST_STORY);
  // Four upgrades bring the skill to its top, so the one attempted below has nowhere to go.
  for (let level = 1; level < 5; level++) await ann.call('employe.upgradeSkill', Kui, FIRST_SKILL);
  expect([
    await ann.attempt('employe.giveGift', GiftKind.Item, Kui, Gift.Cookies, 1),
    await ann.attempt('employe.breakEmploye', Kui),
    await ann.attempt('employe.upgradeSkill', Kui, FIRST_SKILL),
    await ann.attempt('employe.levelReward', FIRST_STORY),
  ]).toEqual(['MaxLevel', 'MaxLevel', 'MaxLevel', 'AlreadyClaimed']);
});

it('takes gifts again on the next day', async () => {
  const { server, ann } = await employer();
  const give = () => ann.call('employe.giveGift', GiftKind.Item, Kui, Gift.Cookies, 30);
  // Of the 30 offered 20 are taken: the bag holds 50, so it is the daily limit that stops them.
  expect(await give()).toMatchObject({ giftTimes: 20, level: 4, exp: 20, unlockSkills: [{ skillId: FIRST_SKILL }] });
  expect(await ann.attempt('employe.giveGift', GiftKind.Item, Kui, Gift.Cookies, 1)).toBe('LimitReached');
  server.advance(SECONDS_PER_DAY);
  // 30 cookies are left and the limit is fresh, but level 5 is a cap and stops the gifts after 8.
  // A count of 8 and not 28 shows the reset.
  expect(await give()).toMatchObject({ giftTimes: 8, level: 5, exp: 0 });
});

it('turns a second copy of an employee into chips', async () => {
  const { ann } = await employer();
  ann.edit((player, ctx) => {
    ctx.items.give(Kui);
    // The 50 chips from the start and 10 for the second copy.
    expect([player.employees.length, ctx.items.count(chipOf(Kui))]).toEqual([1, 60]);
  });
});

it('loses nothing at the bench to frequent claims', async () => {
  const { server, ann } = await employer();
  // 24 claims at 20 minutes make 8 hours, in which 16 cookies come, one per 30 minutes on average.
  // Claims are more frequent than that, so the time left over must carry on to the next.
  for (let claim = 0; claim < 24; claim++) {
    server.advance(20 * 60);
    await ann.call('employe.claimRewards');
  }
  expect(ann.edit((_player, { items }) => [items.count(Gift.Cake), items.count(Gift.Cookies)])).toEqual([1, 50 + 16]);
});

it('idles longer at the bench after a shop level-up', async () => {
  const { server, ann } = await employer();
  const coinsPiled = async () => (await ann.call('employe.cashDeskInit')).reward[0];
  for (const arrange of [settledPlayer, readyForSecondShopLevel]) ann.edit(arrange);
  server.advance(12 * 3600);
  expect(await coinsPiled()).toBe(`${COIN}#480`);
  await ann.call('shop.upgradeShop');
  // No time passes between the two readings: the 30 extra coins come from hours already idled,
  // which the longer limit now lets count.
  expect(await coinsPiled()).toBe(`${COIN}#510`);
});

it('keeps water and assignments at the bench', async () => {
  const { ann } = await employer();
  // The text holds the employee's id, then the plants assigned.
  await ann.call('employe.chooseFarmland', `${Kui}#1#2`);
  expect((await ann.call('employe.storeWater', 5)).deltaItems).toEqual([`${WATER}#-5`]);
  expect(await ann.attempt('employe.storeWater', 100)).toBe('BenchFull');
  // The refused 100 have left the 5 stored before untouched.
  expect(await ann.call('employe.cashDeskInit')).toMatchObject({
    waterTotal: 5,
    employChooseList: [{ employeId: Kui, plantIds: [1, 2] }],
  });
});
