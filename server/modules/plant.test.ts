/*
 * Tests field work and the first cultivation through the client's own calls, on the sample
 * content. Steps within a test build on each other: a field is planted, then watered, and each
 * refusal depends on the stage reached before it.
 */
import { cropOf, sample } from '@tests/harness/sample';
import { expect, test } from 'vitest';
import { Currency } from '../kit';
import { unlockFlower } from '../rules/flowers';
import { TestServer } from '../testing/TestServer';

const ROSE = 11021001;
const DAISY = 11021002;

async function newcomer() {
  const server = await TestServer.start();
  return { server, ann: await server.login('ann') };
}

test('work that fits no field, or cannot be paid for, is refused', async () => {
  const { ann } = await newcomer();
  expect(await ann.attempt('plant.plant', [`${ROSE}|1`])).toBe('FlowerNotCultivated');
  ann.edit((_, ctx) => {
    unlockFlower(ctx, ROSE);
    ctx.items.set(Currency.water, 1);
  });
  // Field 1 is named twice and planted once, and field 40, which is not owned, is passed over. The
  // reply keeps the order of the request.
  const { plantList } = await ann.call('plant.plant', [`${ROSE}|2#1#1#40`]);
  expect(plantList.map(({ plantId }) => plantId)).toEqual([2, 1]);

  // One unit of water is held and two fields are dry. The next call succeeds because the repeated
  // field is paid for once and field 3 is empty.
  expect(await ann.attempt('plant.water', [1, 2])).toBe('NotEnoughWater');
  await ann.call('plant.water', [1, 1, 3]);
  expect(await ann.attempt('plant.water', [1])).toBe('NothingToWater');
  expect(await ann.attempt('plant.harvestFlower', [1, 2])).toBe('NothingRipe');
  expect(await ann.attempt('plant.seepUp', [1], 1)).toBe('NotEnoughItems');
  expect(await ann.attempt('plant.produce', [3])).toBe('NothingPlanted');
  expect(await ann.attempt('building.unlock', 1)).toBe('FieldOwned');
  expect(await ann.attempt('building.unlock', 40)).toBe('LevelTooLow');
});

// No thief leaves the crop whole and one thief costs one flower, but seven cannot push it below
// the flower's minimum reward.
test.each([
  [[], cropOf(ROSE)],
  [[7], cropOf(ROSE) - 1],
  [[7, 8, 9, 10, 11, 12, 13], sample.row('flower_lv', `${ROSE}#1`).flower_reward_min],
])('a crop with the thieves %j yields %i flowers', async (stealInfo, flowers) => {
  const { ann } = await newcomer();
  ann.edit((player, ctx) => {
    unlockFlower(ctx, ROSE);
    // A harvest time of now makes the field ripe at once, without planting or waiting.
    player.plants = [{ plantId: 1, flowerId: ROSE, level: 1, harvestTime: ctx.now, status: 0, stealInfo }];
  });
  const { reward } = await ann.call('plant.harvestFlower', [1]);
  expect(reward[0]?.deltaItems).toContain(`${ROSE}#${flowers}`);
});

test("a newcomer's first flower is ready within seconds, and is cultivated once", async () => {
  const { server, ann } = await newcomer();
  expect(await ann.attempt('flower.newCultivate', DAISY, true)).toBe('NotEnoughItems');
  await ann.call('flower.newCultivate', ROSE, true);
  expect(await ann.attempt('flower.newCultivate', ROSE, true)).toBe('SlotBusy');
  expect(await ann.attempt('flower.harvestCultivate')).toBe('NotReady');
  server.advance(3);
  expect((await ann.call('flower.harvestCultivate')).flowerUnlock.flowerId).toBe(ROSE);
  expect(await ann.attempt('flower.harvestCultivate')).toBe('SlotEmpty');
  expect(await ann.attempt('flower.newCultivate', ROSE, true)).toBe('AlreadyCultivated');
  // Starting the cultivation moved the guide on, and a second login must still find it there.
  expect((await server.login('ann')).login.guideId).toBe(3);
});
