import type { TableRowInput } from '@/config/tables';
import { TaskType } from '@/game/mainui/task/TaskType';
import { BonusID } from '@/game/player/BonusID';
import { ShopBuff } from '@/game/shop/shopApi';
import { COIN, GEM, PLANT_SPEED_UP, TABLE_SPEED_UP, WATER } from '../items/catalogue';
import { Jump } from '../jumps/catalogue';
import { type Goal, Goals, type Reward, taskRow } from '../mainui/goals';
import { Scene } from '../map/layout';
import { ARRIVAL_TICKET } from './catalogue';

/**
 * What leaving each level takes: kinds of flower, player level, prosperity, vases and employees; 0 is no task. The main
 * chain has supplied all that the first two ask for by the time it asks for the next shop level.
 */
const LEVELS = [
  { name: '街角小店', needs: [4, 4, 50, 2, 1] },
  { name: '温馨花屋', needs: [10, 6, 200, 3, 2] },
  { name: '人气花坊', needs: [14, 10, 600, 0, 3] },
  { name: '芬芳花苑', needs: [17, 15, 1200, 4, 4] },
  { name: '名门花舍', needs: [20, 19, 2000, 0, 5] },
  { name: '锦绣花庭', needs: [23, 22, 3200, 0, 6] },
  { name: '百花名园', needs: [25, 25, 5000, 5, 0] },
  { name: '传奇花殿', needs: [26, 30, 7500, 6, 0] },
] as const;

const FIRST_TASK_ID = 40_000;
const ORDER_GOLD_PERCENT = 5;
/** What each level adds to the time that the employees' work bench piles up. */
const IDLE_SECONDS = 1800;

const ownVases = (count: number): Goal => ({
  text: `拥有${count}只花瓶`,
  type: TaskType.VasesOwned,
  number: [count],
  jump: Jump.GrowPath,
  hint: 0,
});

/** In the order of `needs`. The reward grows with the level. */
const TASK_KINDS = [
  { column: 'flower_task', name: '培育鲜花', goal: Goals.ownFlowers, reward: [WATER, 10] },
  { column: 'lv_task', name: '等级提升', goal: Goals.level, reward: [COIN, 300] },
  { column: 'fighting_task', name: '繁荣度', goal: Goals.prosperity, reward: [PLANT_SPEED_UP, 2] },
  { column: 'flower_vase_task', name: '收集花瓶', goal: ownVases, reward: [TABLE_SPEED_UP, 2] },
  { column: 'hero_task', name: '招募雇员', goal: Goals.ownEmployees, reward: [ARRIVAL_TICKET, 2] },
] as const;

function tasksOf(level: number, needs: readonly number[]) {
  return TASK_KINDS.flatMap(({ column, name, goal, reward: [itemId, count] }, kind) => {
    const need = needs[kind];
    if (!need) return [];
    const id = FIRST_TASK_ID + 10 * level + kind;
    return [
      {
        column,
        id,
        row: taskRow(
          id,
          goal(need),
          [
            [itemId, count * level],
            [GEM, 5],
          ],
          name,
        ),
      },
    ];
  });
}

/** Paid on leaving a level. */
function rewardOf(level: number): Reward[] {
  const prize: Reward = level === 1 ? [Scene.Autumn.item, 1] : [ARRIVAL_TICKET, level];
  return level === LEVELS.length ? [] : [prize, [GEM, 30 * level], [COIN, 500 * level * level]];
}

const levels = LEVELS.map(({ name, needs }, index) => ({ id: index + 1, name, tasks: tasksOf(index + 1, needs) }));

export const shopTasks = levels.flatMap(({ tasks }) => tasks.map(({ row }) => row));

export const shopLevels = levels.map(({ id, name, tasks }): TableRowInput<'shop_lv'> => {
  const step = id === 1 ? 0 : 1;
  return {
    id,
    name,
    ...Object.fromEntries(tasks.map((task) => [task.column, task.id])),
    // The level-up page shows the first entry only.
    bonuses: [
      [BonusID.B4_SingleTableArtPutNum, step],
      [BonusID.B11_EmpAfkTimeTop, step * IDLE_SECONDS],
    ],
    buff: [[ShopBuff.OrderGold, `0|${step * ORDER_GOLD_PERCENT}`]],
    reward: rewardOf(id),
    privilege_card_reward: [
      [COIN, 300 * id],
      [WATER, 5 + 5 * id],
      [GEM, 3 + 2 * id],
    ],
  };
});
