/*
 * Turns two compact lists into table rows: the wish pools with their drop groups, and the tasks
 * that pay out free tickets. Each entry of POOLS feeds two tables, a draw row with the ticket,
 * petal and guarantee, and a drop row with the chances. The two rows find each other through the
 * id that dropIdOf computes, so both must keep calling it.
 */
import type { TableRowInput } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { LIMITED_POOL, STANDARD_POOL } from '@/game/activity/draws/drawsApi';
import { TaskType } from '@/game/mainui/task/TaskType';
import { type FlowerKey, flower } from '../flowers/catalogue';
import * as ids from '../items/catalogue';
import { COIN, GEM, GRADES, Grade } from '../items/catalogue';
import { MOON_PETAL, MOON_TICKET, WISH_PETAL, WISH_TICKET } from './catalogue';

/**
 * [GEM, 20, 60] is a pile of 20 gems with weight 60. The weights of either pool add up to 1000,
 * which is what makes 60 mean 6%; whoever raises one chance has to lower another by as much.
 */
type Chance = readonly [itemId: number, count: number, perMille: number];

const ONE_BY_WEIGHT = 1;
const card = (key: FlowerKey, perMille: number): Chance => [flower(key).cardId, 1, perMille];

/**
 * Each prize is also among its pool's ordinary chances, lotus at 15 and nightCereus at 10 per
 * mille, besides being the guaranteed reward.
 */
export const STANDARD_PRIZE = flower('lotus');
export const LIMITED_PRIZE = flower('nightCereus');

// biome-ignore format: the chances of one rarity to a line
const POOLS = [
  {
    id: STANDARD_POOL, ticket: WISH_TICKET, petal: WISH_PETAL, prize: STANDARD_PRIZE, guarantee: 30,
    chances: [
      card('peony', 5), card('lotus', 15), card('orchid', 10),
      card('iris', 20), card('lilyOfTheValley', 20), card('cherry', 20),
      [ids.MOONLIGHT, 1, 50], [ids.RAINBOW_DUST, 1, 40], [GEM, 20, 60],
      [ids.SUNLIGHT, 2, 110], [ids.HONEY, 2, 100], [ids.BLOOM_ESSENCE, 3, 110],
      [ids.PLANT_SPEED_UP, 3, 120], [ids.RICH_SOIL, 3, 110], [ids.MORNING_DEW, 3, 100], [COIN, 500, 110],
    ],
  },
  {
    id: LIMITED_POOL, ticket: MOON_TICKET, petal: MOON_PETAL, prize: LIMITED_PRIZE, guarantee: 40,
    chances: [
      card('nightCereus', 10), card('blueRose', 5),
      card('birdOfParadise', 15), card('spiderLily', 15), card('dahlia', 35),
      [ids.MOONLIGHT, 2, 110], [ids.RAINBOW_DUST, 2, 90], [GEM, 30, 80], [ids.BREAK_CRYSTAL, 1, 80],
      [ids.FRAGRANCE_OIL, 2, 110], [ids.BLOOM_ESSENCE, 4, 120], [ids.RANDOM_PILL, 1, 90],
      [ids.TABLE_SPEED_UP, 3, 120], [COIN, 800, 120],
    ],
  },
] as const;

/**
 * Keeps the last three digits of the pool id, so pools that agree in those digits would share one
 * drop group.
 */
const dropIdOf = (poolId: number) => 1000 * Function_ID.FlowerWish_1041 + (poolId % 1000);

export const poolRows = POOLS.map(
  ({ id, ticket, petal, prize, guarantee }, index): TableRowInput<'draw'> => ({
    id,
    sort: index + 1,
    mid_spine_url: prize.key,
    pool_draw_consumable_item: [[ticket, 1]],
    pool_draw_count: [1, 10],
    pool_draw_score: [[petal, 1]],
    pool_guarantee_draw_count: guarantee,
    pool_guaranteed_reward_item: [[prize.cardId, 1]],
    pool_drop_group_id: dropIdOf(id),
  }),
);

export const poolDrops = POOLS.map(
  ({ id, chances }): TableRowInput<'item_drop_config'> => ({
    ID: dropIdOf(id),
    drop_type: ONE_BY_WEIGHT,
    drop_content: chances,
  }),
);

/** So many different flowers of a grade, and the tickets of both kinds that they earn. */
const FREE_DRAWS = [
  [Grade.C, 3, 3, 0],
  [Grade.C, 7, 5, 2],
  [Grade.B, 2, 3, 2],
  [Grade.B, 4, 5, 3],
  [Grade.A, 2, 5, 3],
  [Grade.A, 4, 5, 5],
  [Grade.S, 1, 5, 5],
  [Grade.S, 4, 10, 5],
  [Grade.SS, 1, 10, 5],
  [Grade.SS, 4, 10, 10],
  [Grade.SSS, 1, 10, 10],
  [Grade.SSS, 3, 20, 20],
] as const;

/**
 * Ids follow the position in FREE_DRAWS, so a row added in the middle renumbers the tasks after
 * it; add new ones at the end. The whole list pays 91 wish tickets and 70 moon tickets.
 */
export const freeDrawTasks = FREE_DRAWS.map(
  ([grade, count, wishTickets, moonTickets], index): TableRowInput<'task'> => {
    const name = `培育${count}种${GRADES[grade - 1]?.letters}级鲜花`;
    // An amount of zero is dropped rather than written as an empty reward: the first row gives 3
    // wish tickets and coins, and no entry for moon tickets.
    const tickets = [
      [WISH_TICKET, wishTickets],
      [MOON_TICKET, moonTickets],
    ].filter(([, amount]) => amount);
    return {
      id: 1000 * Function_ID.CrazyGacha_1050 + index + 1,
      type: TaskType.FlowersOfGrade,
      number: [[grade, count]],
      reward: [...tickets, [COIN, 200 * grade]],
      name,
      desc: name,
    };
  },
);
