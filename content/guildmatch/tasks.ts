/*
 * Builds the competition's tasks and the items that stand for its score and task pictures. Board
 * tasks are generated for each star count from chores and flowers, while a short handwritten list
 * gives members tasks of their own. Both kinds share one task table for goal and reward, and a
 * second table per kind refers back to it by task id. The star count drives everything about a
 * board task: the deeds asked for, the score and coins paid, and the time allowed.
 */
import type { TableRowInput } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { GUILD_MATCH_LV, OPENS_WITH_TIER, TaskIconType } from '@/game/guildmatch/guildmatchApi';
import { icon } from '../art/icon';
import { FLOWERS, type Flower } from '../flowers/catalogue';
import { BagTab, BLOOM_ESSENCE, COIN, GEM, Grade, PLANT_SPEED_UP } from '../items/catalogue';
import { defineItems } from '../items/defineItems';
import { type Goal, Goals, type Reward, taskRow } from '../mainui/goals';

/** The first entry of a board task's reward, whose count is the task's score. */
const MATCH_SCORE = 13500501;
/**
 * Board tasks count up from base + 1 and own tasks from base + 501, so the board must stay at 500
 * tasks or fewer for the ids not to collide.
 */
const FIRST_TASK = Function_ID.Guild_match_1026 * 1000;
const STARS = [1, 2, 3, 4, 5, 6];
/** Those that a player is likely to have cultivated by the time they join a guild. */
const TASK_FLOWERS = FLOWERS.slice(0, 8);

/** Each asks for `perStar` deeds for each of its stars. A task's picture is that of an item, so each has one. */
const CHORES = [
  { goal: Goals.plant, perStar: 6, name: '种植', emblem: 'seedling' },
  { goal: Goals.water, perStar: 6, name: '浇水', emblem: 'sweat-droplets' },
  { goal: Goals.arrange, perStar: 3, name: '花艺', emblem: 'bouquet' },
  { goal: Goals.sell, perStar: 3, name: '售卖', emblem: 'shopping-bags' },
  { goal: Goals.orders, perStar: 2, name: '订单', emblem: 'clipboard' },
  { goal: Goals.customers, perStar: 1, name: '接待', emblem: 'bellhop-bell' },
].map((chore, index) => ({ ...chore, pictureId: MATCH_SCORE + 10 + index }));

/**
 * Cells are spread last when an item row is built, so this tab replaces the default one for props.
 */
const unlisted = { grade: Grade.B, cells: { package_type: BagTab.None } };

/**
 * The picture items take ids from score id + 10 upwards, in chore order. Inserting a chore in the
 * middle therefore moves the ids of those after it.
 */
export const matchItems = defineItems([
  {
    id: MATCH_SCORE,
    name: '竞赛积分',
    description: '你在商会竞赛中累计赢得的积分。',
    icon: icon('trophy'),
    ...unlisted,
  },
  ...CHORES.map(({ pictureId, name, emblem }) => ({
    id: pictureId,
    name: `${name}任务`,
    description: '商会竞赛任务板上的一类任务。',
    icon: icon(emblem),
    ...unlisted,
  })),
]);

/**
 * Keeps the general harvest goal but narrows it to one flower, replacing the text and putting the
 * flower's id before the count.
 */
function harvestOf({ id, name }: Flower, count: number): Goal {
  return { ...Goals.harvest(count), text: `收获${count}朵${name}`, number: [id, count] };
}

/**
 * The parity test splits the flowers between odd and even stars: one star takes positions 0, 2, 4
 * and 6, two stars take 1, 3, 5 and 7. Amounts grow with the stars, so a four-star planting task
 * asks for 24 and a four-star harvest for 40.
 */
const boardTasks = STARS.flatMap((grade) => [
  ...CHORES.map(({ goal, perStar, pictureId }) => ({
    grade,
    goal: goal(perStar * grade),
    iconType: TaskIconType.Picture,
    iconValue: pictureId,
  })),
  ...TASK_FLOWERS.filter((_, index) => (index + grade) % 2 === 1).map((flower) => ({
    grade,
    goal: harvestOf(flower, 10 * grade),
    iconType: TaskIconType.Item,
    iconValue: flower.id,
  })),
]).map((task, index) => ({ ...task, id: index + 1, taskId: FIRST_TASK + index + 1 }));

const { NONE, SILVER, GOLD, DIAMOND } = GUILD_MATCH_LV;

/** The goal, the tier that opens it, and the diamonds that it pays. */
const OWN_TASKS = (
  [
    [Goals.logIn(1), NONE, 5],
    [Goals.water(40), NONE, 10],
    [Goals.harvest(150), NONE, 10],
    [Goals.orders(15), NONE, 15],
    [Goals.logIn(5), NONE, 20],
    [Goals.sell(40), SILVER, 25],
    [Goals.customers(25), GOLD, 30],
    [Goals.harvest(800), DIAMOND, 50],
  ] as const
).map(([goal, tier, gems], index) => ({ id: index + 1, taskId: FIRST_TASK + 501 + index, goal, tier, gems }));

/**
 * The score must stay first in the list. Three stars pay 70 points and 450 coins.
 */
function boardReward(stars: number): Reward[] {
  return [
    [MATCH_SCORE, 20 * stars + 10],
    [COIN, 150 * stars],
  ];
}

/**
 * Diamonds must be a multiple of 5 for whole counts: 5 gives one of each extra, 50 gives ten.
 */
function ownReward(gems: number): Reward[] {
  return [
    [GEM, gems],
    [BLOOM_ESSENCE, gems / 5],
    [PLANT_SPEED_UP, gems / 5],
  ];
}

const HALF_AN_HOUR = 1800;

/**
 * The goal is dropped from the board rows because the task table already carries it. Time is half
 * an hour per star plus one more half: 3600 for one star, 12600 for six. Own tasks without a tier
 * get an unlock limit of 0.
 */
export const matchTasks = {
  task: [
    ...boardTasks.map(({ taskId, goal, grade }) => taskRow(taskId, goal, boardReward(grade))),
    ...OWN_TASKS.map(({ taskId, goal, gems }) => taskRow(taskId, goal, ownReward(gems))),
  ],
  guildTask: boardTasks.map(
    ({ goal: _, ...row }): TableRowInput<'guildTask'> => ({ ...row, taskTimes: HALF_AN_HOUR * (row.grade + 1) }),
  ),
  guildSelfTask: OWN_TASKS.map(({ id, taskId, tier }) => ({
    id,
    taskId,
    unlockLimit: tier === NONE ? 0 : OPENS_WITH_TIER,
    unlockValue: tier,
  })),
};
