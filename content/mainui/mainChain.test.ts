/*
 * Checks rules that tie the main chain to the player levels and flower costs, which the types
 * can't express. The checks compare lists of offenders with an empty one, or add up the rewards
 * paid before a step.
 */
import { expect, it } from 'vitest';
import { TaskType } from '@/game/mainui/task/TaskType';
import { FLOWERS } from '../flowers/catalogue';
import { cultivationMaterials } from '../flowers/progression';
import { EXP } from '../items/catalogue';
import { PLAYER_LEVELS } from '../player/levels';
import { MAIN_STEPS } from './mainChain';

it('pays no more at a level than its card on the growth path can show', () => {
  expect(PLAYER_LEVELS.filter(({ level_reward }) => Array.isArray(level_reward) && level_reward.length > 4)).toEqual(
    [],
  );
});

it('brings no level together with a guide, which would keep its card away, or a story, which would cover it', () => {
  const speaking = MAIN_STEPS.filter(({ guide, story }) => guide || story);
  const paying = speaking.filter(({ reward }) => reward.some(([itemId]) => itemId === EXP));
  expect(paying.map(({ goal }) => goal.text)).toEqual([]);
});

// Ids count from 1, so `slice(0, id - 1)` leaves out the step's own reward: step 5 may rely on
// steps 1 to 4.
it('has handed out the cards and materials of every flower that a step asks for', () => {
  for (const { id, goal } of MAIN_STEPS.filter((step) => step.goal.type === TaskType.FlowersOwned)) {
    const paid = MAIN_STEPS.slice(0, id - 1).flatMap(({ reward }) => reward);
    const total = (itemId: number, list = paid) =>
      list.reduce((sum, [each, count]) => sum + (each === itemId ? count : 0), 0);
    // A flower counts once, however many of its cards were paid.
    const given = FLOWERS.filter(({ cardId }) => total(cardId) > 0);
    const needed = given.flatMap(({ grade }) => cultivationMaterials(grade));
    // The first flower is the newcomer script's.
    expect(1 + given.length, `cards before step ${id}`).toBeGreaterThanOrEqual(goal.number[0] ?? 0);
    // Flowers can share a material, so what was paid must cover the sum over all given flowers.
    for (const [material] of needed) expect(total(material)).toBeGreaterThanOrEqual(total(material, needed));
  }
});
