/*
 * Checks the refusals and the one-time claims of the flower routes against a started test server.
 * A test logs in a player through `gardener`, shapes their state directly with `edit`, and then
 * calls routes by name. What `attempt` returns is compared with the name of the refusal or with
 * `ok`.
 */
import { flower, STARTER } from '@content/flowers/catalogue';
import { BLOOM_ESSENCE, BREAK_CRYSTAL, CHOSEN_PILL, COIN, RANDOM_PILL } from '@content/items/catalogue';
import { expect, it } from 'vitest';
import type { FlowerUnlockData } from '@/game/flowers/flowersApi';
import { unlockFlower } from '../rules/flowers';
import { TestServer } from '../testing/TestServer';

const rose = flower('rose').id;

/**
 * Without `progress` the player gets the items but no flower; an empty object gives them an
 * untouched rose, and any fields in it overwrite those of the new record.
 */
async function gardener(progress?: Partial<FlowerUnlockData>) {
  const player = await (await TestServer.start()).login();
  player.edit((_, ctx) => {
    for (const itemId of [BLOOM_ESSENCE, BREAK_CRYSTAL, CHOSEN_PILL, RANDOM_PILL, COIN]) ctx.items.give(itemId, 5000);
    if (progress) Object.assign(unlockFlower(ctx, rose), progress);
  });
  return player;
}

// Bloom level 5 is a gate for a rose that has had no break-through: raising it asks for the break,
// the break asks for a higher flower level, and at bloom level 4 a break is not yet allowed.
it.each([
  ['flower.upgrade', undefined, 'FlowerNotCultivated'],
  ['flower.upgrade', {}, 'NotEnoughItems'],
  ['flower.upgrade', { level: 10 }, 'MaxLevel'],
  ['flower.strengthenUpgrade', { strengthenLv: 5 }, 'BreakThroughFirst'],
  ['flower.strengthenUpgrade', { strengthenLv: 10, breakLv: 2 }, 'MaxLevel'],
  ['flower.strengthenBreak', { level: 5, strengthenLv: 4 }, 'NotAllowed'],
  ['flower.strengthenBreak', { strengthenLv: 5 }, 'FlowerLevelTooLow'],
  ['flower.starUpgreade', { starLv: 10 }, 'MaxLevel'],
] as const)('%s at %o is refused: %s', async (api, progress, refusal) => {
  expect(await (await gardener(progress)).attempt(api, rose)).toBe(refusal);
});

it('a pill must be used the way its kind says, and needs a flower to go to', async () => {
  const player = await gardener({});
  expect(await player.attempt('flower.eatDrug', RANDOM_PILL, 1, rose)).toBe('NotAllowed');
  expect(await player.attempt('flower.eatDrug', CHOSEN_PILL, 1, 0)).toBe('NotAllowed');
  expect(await player.attempt('flower.eatDrug', COIN, 1, rose)).toBe('NotAllowed');
  expect(await player.attempt('flower.eatDrug', CHOSEN_PILL, 100, rose)).toBe('BadArguments');
  expect(await (await gardener()).attempt('flower.eatDrug', RANDOM_PILL, 1, 0)).toBe('NoFlowers');
});

it('a vase pays when all its flowers are cultivated, and a share when asked: each once', async () => {
  const player = await gardener({});
  expect(await player.attempt('ikebana.getFlowerVaseReward', STARTER.vaseId)).toBe('NotFinished');
  player.edit((_, ctx) => {
    for (const { id } of ctx.tables.rows('flowers')) unlockFlower(ctx, id);
  });
  for (const api of ['ikebana.getFlowerVaseReward', 'sundry.getShareReward'] as const) {
    expect(await player.attempt(api, STARTER.vaseId)).toBe('ok');
    expect(await player.attempt(api, STARTER.vaseId)).toBe('AlreadyClaimed');
  }
});

it('an arrangement that was made is listed once', async () => {
  const player = await gardener();
  // The second announcement differs in `count` alone, so a list that took in both would hold the
  // id twice.
  for (const count of [1, 2])
    player.edit((_, ctx) => ctx.announce('arranged', { arrangementId: STARTER.arrangementId, count }));
  expect((await player.call('ikebana.ikebanaUnlockList')).ikebanaUnlockList).toEqual([STARTER.arrangementId]);
});
