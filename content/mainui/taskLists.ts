/*
 * Builds the daily tasks, the achievements and the seven-day goals, and the boxes that their
 * points open. The three lists pass through `listed`, which pairs a `task` row with its `taskport`
 * row, and the export splits the pairs into two tables. Daily tasks and seven-day goals pay points
 * as an item, and a box names that item and the count it needs. Row ids come from positions in the
 * lists, so inserting or reordering entries changes the ids of others.
 */
import type { TableRowInput } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { CLOTHES } from '../characters/wardrobe';
import { flower } from '../flowers/catalogue';
import {
  BLOOM_ESSENCE,
  COIN,
  EXP,
  FRAGRANCE_OIL,
  GEM,
  HONEY,
  LUCKY_BAG,
  MOONLIGHT,
  MORNING_DEW,
  PLANT_SPEED_UP,
  RAINBOW_DUST,
  RICH_SOIL,
  SUNLIGHT,
  TABLE_SPEED_UP,
  WATER,
} from '../items/catalogue';
import { cardKit, type Goal, Goals, type Reward, taskRow, vase } from './goals';

/** The items whose counts are the activity points of the two bars. */
export const DAILY_POINTS = 13500002;
export const SEVEN_DAY_POINTS = 13500003;
/**
 * Joins the achievements' `taskport` rows to their `task_toggle` row and names the tab's pictures.
 * The first daily task has the same number as its task id, which is a separate use.
 */
export const ACHIEVEMENT_TAB = 1001;

/** The first is the one that the tutorial claims, so it must be done by just being there. */
const DAILY: readonly (readonly [Goal, points: number, Reward])[] = [
  [{ ...Goals.logIn(1), text: '每日登录' }, 10, [GEM, 5]],
  [Goals.plant(10), 10, [COIN, 100]],
  [Goals.water(10), 10, [WATER, 10]],
  [Goals.harvest(40), 15, [PLANT_SPEED_UP, 2]],
  [Goals.orders(3), 15, [COIN, 200]],
  [Goals.arrange(3), 15, [RICH_SOIL, 1]],
  [Goals.sell(3), 15, [TABLE_SPEED_UP, 1]],
  [Goals.customers(2), 15, [MORNING_DEW, 1]],
  [Goals.gifts(1), 10, [COIN, 150]],
  [Goals.likes(1), 10, [GEM, 5]],
];
/**
 * Paid by each daily task on top of its own reward, so all ten bring 100.
 */
const DAILY_EXP = 10;

/** Each with the targets of its tiers, and what it pays beside diamonds, once more for each tier. */
const ACHIEVEMENTS: readonly (readonly [(count: number) => Goal, targets: readonly number[], itemId: number])[] = [
  [Goals.plant, [20, 100, 500, 2000], PLANT_SPEED_UP],
  [Goals.harvest, [100, 500, 2500, 10_000], RICH_SOIL],
  [Goals.ownFlowers, [5, 10, 16, 26], SUNLIGHT],
  [Goals.upgradeFlowers, [3, 15, 50, 120], BLOOM_ESSENCE],
  [Goals.arrange, [10, 50, 200, 800], MORNING_DEW],
  [Goals.sell, [10, 50, 200, 800], TABLE_SPEED_UP],
  [Goals.orders, [10, 50, 200, 600], HONEY],
  [Goals.customers, [5, 25, 100, 300], FRAGRANCE_OIL],
  [Goals.level, [5, 10, 20, 30], MOONLIGHT],
  [Goals.prosperity, [500, 2000, 6000, 15_000], RAINBOW_DUST],
];

/** Four goals for each day, which grow with it. */
const dayGoals = (day: number): readonly (readonly [Goal, Reward])[] => [
  [Goals.logIn(day), [GEM, 10 * day]],
  [Goals.level(3 + day), [COIN, 300 * day]],
  day % 2 ? [Goals.harvest(60 * day), [WATER, 20]] : [Goals.arrange(6 * day), [SUNLIGHT, day]],
  day % 2 ? [Goals.orders(5 * day), [PLANT_SPEED_UP, 3]] : [Goals.sell(5 * day), [HONEY, day]],
];
/**
 * The day scales the goals and is also their `group_id`. Day 3 asks for level 6, a harvest of 180
 * and 15 orders; day 4 for level 7, 24 arrangements and 20 sales.
 */
const DAYS = [1, 2, 3, 4, 5, 6, 7];
/**
 * Seven days of four goals make 280 points, exactly the target of the last box, so that box needs
 * every goal. The daily list is looser: its tasks sum to 125 points and its last box asks for 100.
 */
const POINTS_PER_DAY_GOAL = 10;

// biome-ignore format: one box to a line
const BOXES: readonly (readonly [Function_ID, pointsItem: number, target: number, reward: readonly Reward[]])[] = [
  [Function_ID.DailyTask_1010, DAILY_POINTS, 20, [[COIN, 300], [WATER, 10]]],
  [Function_ID.DailyTask_1010, DAILY_POINTS, 40, [[RICH_SOIL, 2], [MORNING_DEW, 2]]],
  [Function_ID.DailyTask_1010, DAILY_POINTS, 60, [[SUNLIGHT, 2], [HONEY, 1]]],
  [Function_ID.DailyTask_1010, DAILY_POINTS, 80, [[BLOOM_ESSENCE, 3], [MOONLIGHT, 1]]],
  [Function_ID.DailyTask_1010, DAILY_POINTS, 100, [[GEM, 30], [LUCKY_BAG, 1], [RAINBOW_DUST, 1]]],
  [Function_ID.sevenDayTask_1018, SEVEN_DAY_POINTS, 40, [[CLOTHES.curls.id, 1]]],
  [Function_ID.sevenDayTask_1018, SEVEN_DAY_POINTS, 100, cardKit('iris')],
  [Function_ID.sevenDayTask_1018, SEVEN_DAY_POINTS, 160, [[CLOTHES.blazer.id, 1]]],
  [Function_ID.sevenDayTask_1018, SEVEN_DAY_POINTS, 220, [vase('porcelain')]],
  [Function_ID.sevenDayTask_1018, SEVEN_DAY_POINTS, 280, [[flower('cherry').cardId, 1], [GEM, 200]]],
];

/** A `task` row and the `taskport` row of the same id that puts it on a list. */
function listed(
  id: number,
  goal: Goal,
  reward: readonly Reward[],
  place: Pick<TableRowInput<'taskport'>, 'sortit' | 'tab' | 'group_id'>,
) {
  // Both rows share one id. `place` holds just the fields that a list uses: a tab for
  // achievements, a group for the seven days, and the sorting for all.
  return { task: taskRow(id, goal, reward), port: { id, task_id: id, ...place } };
}

/**
 * The ids must stay apart, since these rows share the `task` table with the main chain, which
 * starts at 10001. Daily tasks take 1001 to 1010, achievements 2011 to 2104 and seven-day goals
 * 3011 to 3074.
 */
const entries = [
  ...DAILY.map(([goal, points, reward], index) =>
    listed(1001 + index, goal, [[DAILY_POINTS, points], reward, [EXP, DAILY_EXP]], { sortit: index + 1 }),
  ),
  ...ACHIEVEMENTS.flatMap(([goal, targets, itemId], slot) =>
    targets.map((target, tier) => {
      // Diamonds double with each tier, 10, 20, 40 and 80, while the item grows evenly, 2, 4, 6
      // and 8.
      const reward: Reward[] = [
        [GEM, 10 * 2 ** tier],
        [itemId, 2 * (tier + 1)],
      ];
      // Ten ids are set aside for each achievement, so the third tier of the second one is 2023.
      // More than ten tiers would run into the next achievement.
      return listed(2011 + 10 * slot + tier, goal(target), reward, { tab: ACHIEVEMENT_TAB, sortit: slot + 1 });
    }),
  ),
  ...DAYS.flatMap((day) =>
    dayGoals(day).map(([goal, reward], index) =>
      listed(3001 + 10 * day + index, goal, [[SEVEN_DAY_POINTS, POINTS_PER_DAY_GOAL], reward], {
        group_id: day,
        sortit: index + 1,
      }),
    ),
  ),
];

/**
 * The index in a box's id runs on across both bars, so the first seven-day box has index 5, and a
 * new daily box would shift the ids after it.
 */
export const taskLists = {
  task: entries.map(({ task }) => task),
  taskport: entries.map(({ port }) => port),
  task_toggle: [{ id: ACHIEVEMENT_TAB, type: String(Function_ID.SuccessTask_1011), name: '花店成就' }],
  progress_reward: BOXES.map(([function_id, target_prop, target_value, target_reward], index) => ({
    id: 100 * function_id + index,
    function_id,
    target_prop,
    target_value,
    target_reward,
  })),
};
