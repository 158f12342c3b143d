import { Employee } from '@content/employees/catalogue';
import { FLOWERS, STARTER } from '@content/flowers/catalogue';
import { MAIN_STEPS } from '@content/mainui/mainChain';
import type { Context } from '@server/core/Context';
import { Currency } from '@server/kit';
import { setFavourLevel } from '@server/rules/employees';
import { isFeatureOpen } from '@server/rules/features';
import { grantField } from '@server/rules/fields';
import { ownedFlower, unlockFlower } from '@server/rules/flowers';
import { raiseLevelTo } from '@server/rules/levels';
import { recordDeed } from '@server/rules/taskProgress';
import { Function_ID } from '@/core/unlock/Function_ID';
import { RookieStep } from '@/game/guide/RookieStep';
import { TaskType } from '@/game/mainui/task/TaskType';
import type { Arrangement } from '../Hands';

type Goal = (typeof MAIN_STEPS)[number]['goal'];

function fulfil(ctx: Context, { type, number }: Goal): void {
  // Read from the end: the last number is the count and the one before it the subject. [7, 3]
  // gives count 3 and subject 7, [3] gives count 3 without a subject, and an empty list counts as
  // one.
  const [count = 1, subject] = [...number].reverse();
  if (type === TaskType.PlayerLevel) raiseLevelTo(ctx, count);
  else if (type === TaskType.FlowersOwned) for (const { id } of FLOWERS.slice(0, count)) unlockFlower(ctx, id);
  else if (type === TaskType.EmployeesOwned) ctx.items.give(Employee.Kui);
  else recordDeed(ctx, type, count, subject);
}

/** Just past the newcomer script: level 1, with the first flower. */
export const beginner: Arrangement = (player, ctx) => {
  player.profile.guideId = RookieStep.Step3Finish;
  for (const { id } of FLOWERS.slice(0, 1)) unlockFlower(ctx, id);
};

/** Has followed the main chain, with nothing but its rewards, and can now claim the step that starts this guide. */
export function aboutToMeet(guideId: number): Arrangement {
  const last = MAIN_STEPS.find(({ guide }) => guide === guideId);
  if (!last) throw new Error(`No main task starts guide ${guideId}`);
  return (player, ctx) => {
    beginner(player, ctx);
    for (const step of MAIN_STEPS.filter(({ id }) => id <= last.id)) {
      fulfil(ctx, step.goal);
      // The last step's goal is met but its reward is held back, because that step is still to be
      // claimed.
      if (step !== last) for (const [itemId, count] of step.reward) ctx.items.give(itemId, count);
    }
    player.mainTask.id = last.id;
  };
}

const WANDERER_LEVEL = 20;
const TOP_FLOWER_LEVEL = 10;
const FIRST_FAVOUR_CAP = 5;

/** Has played for days without claiming the main task: did all that is open, grew every flower, and spent the rest. */
export const havingWandered: Arrangement = (player, ctx) => {
  const isOpen = (feature: Function_ID) => isFeatureOpen(ctx, feature);
  // Comes first, since the fields and level rewards below are chosen by `player.level`.
  raiseLevelTo(ctx, WANDERER_LEVEL);
  for (const { id } of FLOWERS) unlockFlower(ctx, id);
  for (const { id, unlocklv, unlock_value } of ctx.tables.rows('field_unlock_config')) {
    // The level may equal the requirement, but the task must lie beyond it: at task 8, a value of
    // 7 opens the field and 8 does not.
    if (unlocklv <= player.level && unlock_value < player.mainTask.id) grantField(ctx, id);
  }
  if (isOpen(Function_ID.GrowPath_1044)) {
    // Skips the first row: at level 20 this takes the rows at index 1 to 19.
    for (const { id, level_reward } of ctx.tables.rows('player_level').slice(1, player.level)) {
      player.claimedLevels.push(id);
      ctx.items.give(level_reward);
    }
  }
  if (isOpen(Function_ID.FlowerBook_1003)) ownedFlower(ctx, STARTER.flowers[0].id).level = TOP_FLOWER_LEVEL;
  if (isOpen(Function_ID.Employee_1036)) {
    for (const { employeId } of player.employees) setFavourLevel(ctx, employeId, FIRST_FAVOUR_CAP);
  }
  const spent = [Currency.gold, STARTER.arrangementId, ...STARTER.flowers.flatMap(({ id, seedId }) => [id, seedId])];
  // Comes last, because the rewards given above could otherwise refill what was spent.
  for (const itemId of spent) ctx.items.set(itemId, 0);
};
