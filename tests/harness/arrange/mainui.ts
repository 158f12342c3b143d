import { MAIN_STEPS } from '@content/mainui/mainChain';
import { recordDeed } from '@server/rules/taskProgress';
import type { TaskType } from '@/game/mainui/task/TaskType';
import type { Arrangement } from '../Hands';

/** Puts the player on a step of the main chain, which locks the features that later steps open. */
export function onMainStep(id: number): Arrangement {
  if (!MAIN_STEPS.some((step) => step.id === id)) throw new Error(`The main chain has no step ${id}`);
  return (player) => {
    player.mainTask.id = id;
  };
}

/** Counts deeds as if they were done today. */
export function havingDone(type: TaskType, count = 1, subject?: number): Arrangement {
  return (_player, ctx) => recordDeed(ctx, type, count, subject);
}
