/*
 * Plays one round of farming with a single finger: a seed and then the watering can are dragged
 * over six fields, and the plant data tells whether all six took part. The second drag is not let
 * go, and goes on to the screen's edge to test the scrolling of the map.
 */
import { flower } from '@content/flowers/catalogue';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { settledPlayer } from '@tests/harness/players';
import { dragOverFields, fieldPoint, tapField } from '@tests/harness/steps/farm';
import { expect, test } from './fixtures';

const rose = flower('rose');
const FIELDS = [1, 2, 3, 4, 5, 6];
const RIGHT_EDGE = { x: 735, y: 700 };

test('a seed and then the can are dragged over six fields, and the map scrolls at its edge', async ({ site, page }) => {
  const game = await startBrowserGame(site, page, { player: [settledPlayer, withFlowers(rose.id)] });
  const stages = () => game.inPage(({ Field }) => Field.plantDatas.map((plant) => [plant.flowerId, plant.CanWater]));

  await tapField(game, 1);
  await dragOverFields(game, rose.name, FIELDS);
  await game.pointer('up', await fieldPoint(game, 6));
  await expect.poll(stages).toEqual(FIELDS.map(() => [rose.id, true]));

  await tapField(game, 1);
  await dragOverFields(game, '浇水', FIELDS);
  await expect.poll(stages).toEqual(FIELDS.map(() => [rose.id, false]));

  // The point of a field moves with the map, so its x shows the scrolling.
  const mapX = async () => (await fieldPoint(game, 1)).x;
  const before = await mapX();
  // The finger is still down from the watering drag.
  await game.pointer('move', RIGHT_EDGE);
  await expect.poll(mapX, { intervals: [20] }).toBeLessThan(before);
  await game.pointer('up', RIGHT_EDGE);
  // Leaves the map a moment to take in the release before its resting place is read.
  await game.advance({ seconds: 0.1 });
  const released = await mapX();
  await game.advance({ seconds: 0.5 });
  expect(await mapX()).toBe(released);
});
