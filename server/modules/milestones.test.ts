/*
 * Tests the reward box claims on tables made up here, with a small feature module that supplies
 * the progress. Boxes 1 and 2 measure an item the player holds; boxes 3 to 6 ask the feature.
 */
import { expect, it } from 'vitest';
import { Tables } from '../core/Tables';
import { Currency, defineModule } from '../kit';
import { resetMilestones } from '../rules/milestones';
import { TestServer } from '../testing/TestServer';
import milestones from './milestones';

const POINTS = 13500001;
const [BY_ITEM, BY_MODULE] = [1, 2];

/**
 * The one number serves both kinds of box: as the item count set at registration and as the answer
 * to the progress question.
 */
async function playerAt(progress: number) {
  const box = (id: number, function_id: number, target_value: number, cells = {}) => ({
    id,
    function_id,
    target_value,
    target_reward: `${Currency.gold}#${id}`,
    ...cells,
  });
  const rows: Record<string, Record<string, unknown>[]> = {
    items: [{ id: Currency.gold, expiration_type: '' }],
    progress_reward: [
      box(1, BY_ITEM, 10, { target_prop: POINTS, is_repeatable: 1 }),
      box(2, BY_ITEM, 20, { target_prop: POINTS, is_repeatable: 0 }),
    ],
    public_progress_reward: [box(3, BY_MODULE, 1), box(4, BY_MODULE, 2), box(5, BY_MODULE, 3), box(6, BY_MODULE, 99)],
  };
  const feature = defineModule({
    on: {
      registered: ({ items }) => items.set(POINTS, progress),
      milestoneProgressAsked(_ctx, question) {
        if (question.functionId === BY_MODULE) question.progress = progress;
      },
    },
  });
  const tables = new Tables((name) => rows[name] ?? []);
  return (await TestServer.start({ modules: [milestones, feature], tables })).login();
}

it('pays a box once for each cycle that was reached, and again after a reset', async () => {
  const player = await playerAt(45);
  const claim = (id: number, round: number) => player.attempt('game.progress', id, round);
  // A cycle is 20 long, the feature's highest target. Box 1 in round 2 therefore needs 20 + 10 =
  // 30, and in round 3 it needs 50, more than the 45 at hand. Round 0 means the same as round 1,
  // and box 2 does not repeat. The claims run in the order written.
  expect([await claim(1, 1), await claim(1, 0), await claim(1, 2), await claim(1, 3), await claim(2, 2)]).toEqual([
    'ok',
    'AlreadyClaimed',
    'ok',
    'NotFinished',
    'BadArguments',
  ]);
  player.edit((_player, ctx) => resetMilestones(ctx, BY_ITEM));
  expect(await player.call('game.progress', 1, 0)).toMatchObject({ id: 1, deltaItems: [`${Currency.gold}#1`] });
});

it('claims a batch whole or not at all, and lists every claimed box by its target', async () => {
  const player = await playerAt(3);
  // The reply names box 3 by its target, 1, and not by its id.
  expect(await player.call('game.commonProgressReward', 3)).toMatchObject({ pr: 3, rewardIds: [1] });
  // Box 4 is within reach and box 6 is not. The later claim of 4 and 5 succeeds only because this
  // refusal left box 4 unclaimed.
  expect(await player.attempt('game.batchCommonProgressReward', [4, 6])).toBe('NotFinished');
  // The second 4 meets the claim made by the first, and the whole batch fails.
  expect(await player.attempt('game.batchCommonProgressReward', [4, 4])).toBe('AlreadyClaimed');
  expect(await player.call('game.batchCommonProgressReward', [4, 5])).toMatchObject({
    pr: [4, 5],
    rewardIds: [1, 2, 3],
  });
});
