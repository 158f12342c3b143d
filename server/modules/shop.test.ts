/*
 * Plays the flower shop through a test server: arranging, selling, orders and shop levels. A
 * player is first edited into a known state, then calls routes as a client would; attempt yields
 * the refusal code where call expects success. The last test calls no route and compares the shop
 * level table with the main chain instead.
 */
import { STARTER } from '@content/flowers/catalogue';
import { GEM, TABLE_SPEED_UP } from '@content/items/catalogue';
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { Scene } from '@content/map/layout';
import { florist, readyForSecondShopLevel, withSale } from '@tests/harness/arrange/shop';
import { owning, settledPlayer } from '@tests/harness/players';
import { expect, test } from 'vitest';
import { TaskType } from '@/game/mainui/task/TaskType';
import { itemAmounts } from '../kit';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { TestServer } from '../testing/TestServer';

const ART = STARTER.arrangementId;

/**
 * A settled player with a florist's means and nine starter arrangements, on a new server for each
 * call.
 */
async function shopkeeper() {
  const server = await TestServer.start();
  const ann = await server.login('ann');
  for (const arrange of [settledPlayer, florist, owning({ [ART]: 9 })]) ann.edit(arrange);
  return { server, ann };
}

test('what is not owned, not ready or too much is refused', async () => {
  const { ann } = await shopkeeper();
  await ann.call('order.flowerInfo');
  // Both orders are fetched before anything is completed, so their ids stay those of the first
  // list.
  const [first, second] = (await ann.call('order.npcInfo')).npcOrderList;
  expect(await ann.attempt('ikebana.make', ART + 4, 1)).toBe('VaseNotOwned');
  expect(await ann.attempt('ikebana.make', ART, 21)).toBe('NotEnoughItems');
  expect(await ann.attempt('ikebana.unlockTable', 1)).toBe('TableOwned');
  expect(await ann.attempt('ikebana.unlockTable', 6)).toBe('LevelTooLow');
  expect(await ann.attempt('ikebana.onSell', 2, ART, 1)).toBe('TableNotOwned');
  // Table 1 takes three arrangements but not four. Once three are on it, even one more is refused,
  // with another code.
  expect(await ann.attempt('ikebana.onSell', 1, ART, 4)).toBe('TooManyForTable');
  await ann.call('ikebana.onSell', 1, ART, 3);
  expect(await ann.attempt('ikebana.onSell', 1, ART, 1)).toBe('TableInUse');
  expect(await ann.attempt('ikebana.getReward', 1)).toBe('NotReady');
  expect(await ann.attempt('ikebana.sellSpeedUp', 1)).toBe('NotEnoughItems');
  await ann.call('order.flowerComplete', 1);
  expect(await ann.attempt('order.flowerComplete', 1)).toBe('NotReady');
  expect(await ann.attempt('order.flowerAdStatus', 2)).toBe('NotAllowed');
  // The second order is refused while the first can be completed; repeating the first then finds
  // it gone.
  expect(await ann.attempt('order.npcComplete', 2, second?.id ?? 0)).toBe('NotReady');
  await ann.call('order.npcComplete', 1, first?.id ?? 0);
  expect(await ann.attempt('order.npcComplete', 1, first?.id ?? 0)).toBe('OrderGone');
  expect(await ann.attempt('shop.upgradeShop')).toBe('NotFinished');
  expect(await ann.attempt('shop.changeScene', Scene.Autumn.id)).toBe('SceneNotOwned');
});

test('a level-up pays the task rewards that were left unclaimed, and no other', async () => {
  const gemsGained = async (claimed: number) => {
    const { ann } = await shopkeeper();
    ann.edit(readyForSecondShopLevel);
    const { taskList } = await ann.call('shop.shopInit');
    for (const { taskId } of taskList.slice(0, claimed)) await ann.call('shop.getTaskReward', taskId);
    await ann.call('shop.upgradeShop');
    // The level-up has replaced the task list, so a task of the old level is no longer found,
    // whether it was claimed or not.
    expect(await ann.attempt('shop.getTaskReward', taskList[0]?.taskId ?? 0)).toBe('NotFound');
    return ann.edit((_player, { items }) => items.count(GEM));
  };
  // Claiming two tasks or up to five by hand must come to the same gems, since the level-up pays
  // the rest. A reward paid twice or lost would make the sums differ.
  expect(await gemsGained(2)).toBe(await gemsGained(5));
});

test('a speed-up costs no more than a client whose clock is a second ahead has shown', async () => {
  const { ann } = await shopkeeper();
  ann.edit(owning({ [TABLE_SPEED_UP]: 5 }));
  // One second more than two sale times. Rounding up would ask for three speed-ups, but the price
  // has to stay at two.
  ann.edit((player, ctx) => withSale(3, 2 * ctx.tables.row('flower_art', ART).sale_time + 1)(player, ctx));
  expect((await ann.call('ikebana.sellSpeedUp', 1)).deltaItems).toEqual([`${TABLE_SPEED_UP}#-2`]);
  // The speed-up finished the whole sale, and collecting it empties the table.
  await ann.call('ikebana.getReward', 1);
  expect(await ann.attempt('ikebana.getReward', 1)).toBe('NothingOnSale');
});

test('orders ask only for what the player can grow or make, day after day', async () => {
  const { server, ann } = await shopkeeper();
  const asked = new Set<number>();
  for (let day = 0; day < 5; day++) {
    const { orderList, times } = await ann.call('order.flowerInfo');
    // Holds on each of the five days, although four positions were refreshed the day before.
    expect(times).toBe(0);
    for (const { cost } of Object.values(orderList)) for (const { itemId } of itemAmounts(cost)) asked.add(itemId);
    for (const { flowerArtId } of (await ann.call('order.npcInfo')).npcOrderList) asked.add(flowerArtId);
    for (const position of [1, 2, 3, 4]) await ann.call('order.flowerRefresh', position);
    server.advance(SECONDS_PER_DAY);
  }
  // Equality of sets tests both directions: nothing beyond the starter flowers and their
  // arrangement was asked for, and each of these came up at least once.
  expect(asked).toEqual(new Set([...STARTER.flowers.map(({ id }) => id), ART]));
});

test.each([2, 3])(
  'the main chain has led to the flowers, level and vases of shop level %i before it asks for it',
  async (level) => {
    const { ann } = await shopkeeper();
    // The steps that come before the one asking for this shop level.
    const earlier = MAIN_STEPS.slice(
      0,
      MAIN_STEPS.findIndex(({ goal }) => goal.type === TaskType.ShopLevel && goal.number[0] === level),
    );
    // Goals of another type count as 0, so they never raise the maximum.
    const highest = (type: TaskType) =>
      Math.max(...earlier.map(({ goal }) => (goal.type === type && goal.number[0]) || 0));
    ann.edit((_player, { tables }) => {
      // The tasks that lead to a level stand in the row before it: level 2 is reached by the tasks
      // of row 1.
      const row = tables.row('shop_lv', level - 1);
      const need = (taskId: number) => Number(tables.row('task', taskId).number);
      // Vases are counted among the rewards of the earlier steps, as those whose item id is found
      // in the vase table.
      const vases = earlier.flatMap(({ reward }) => reward).filter(([itemId]) => tables.find('flower_vase', itemId));
      expect(need(row.flower_task)).toBeLessThanOrEqual(highest(TaskType.FlowersOwned));
      expect(need(row.lv_task)).toBeLessThanOrEqual(highest(TaskType.PlayerLevel));
      expect(need(row.flower_vase_task)).toBeLessThanOrEqual(vases.length);
    });
  },
);
