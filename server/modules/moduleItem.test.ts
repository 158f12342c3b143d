/*
 * Tests pack opening and fusion on the sample content, with a player who holds a hundred of each
 * of four items, so that most refusals come from the rules and not from an empty bag.
 */
import * as ids from '@content/items/catalogue';
import { expect, it } from 'vitest';
import { TestServer } from '../testing/TestServer';

async function playerWithPacks() {
  const player = await (await TestServer.start()).login();
  player.edit((_player, { items }) => {
    for (const id of [ids.LUCKY_BAG, ids.FLOWER_CHOICE_PACK, ids.RANDOM_PILL, ids.RICH_SOIL]) items.set(id, 100);
  });
  return player;
}

it('draws once for each random pack that is opened', async () => {
  const { deltaItems = [] } = await (await playerWithPacks()).call('moduleItem.useItem', ids.LUCKY_BAG, 30, '');
  const [cost, ...gains] = deltaItems;
  expect([cost, gains.length]).toEqual([`${ids.LUCKY_BAG}#-30`, 30]);
  // A single draw multiplied by 30 would show one kind of gain; several kinds prove separate
  // draws.
  expect(new Set(gains).size).toBeGreaterThan(3);
});

it('refuses a use or a fusion that breaks the rules', async () => {
  const player = await playerWithPacks();
  // The expected list below follows this order. The starter pack was never handed out, hence the
  // shortage. A hundred lucky bags are owned, so that refusal comes from the limit per use.
  expect([
    await player.attempt('moduleItem.useItem', ids.STARTER_PACK, 99, ''),
    await player.attempt('moduleItem.useItem', ids.LUCKY_BAG, 100, ''),
    await player.attempt('moduleItem.useItem', ids.LUCKY_BAG, -1, ''),
    await player.attempt('moduleItem.useItem', ids.FLOWER_CHOICE_PACK, 1, String(ids.GEM)),
    await player.attempt('moduleItem.useItem', ids.RICH_SOIL, 1, ''),
    await player.attempt('moduleItem.useItem', ids.RANDOM_PILL, 1, ''),
    await player.attempt('moduleItem.synthesisItem', ids.Fusion.Sunlight, 1),
    await player.attempt('moduleItem.synthesisItem', ids.Fusion.Crystal, 1),
  ]).toEqual([
    'NotEnoughItems',
    'TooManyAtOnce',
    'BadArguments',
    'NotOnOffer',
    'NotUsable',
    'NotUsable',
    'Locked',
    'NotEnoughItems',
  ]);
});
