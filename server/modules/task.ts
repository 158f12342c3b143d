import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { TaskType } from '@/game/mainui/task/TaskType';
import type { TaskRow } from '@/game/mainui/task/taskApi';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { dayStart, SECONDS_PER_DAY } from '../rules/calendar';
import { isFeatureOpen, requireFeature } from '../rules/features';
import { claimedMilestones, resetMilestones } from '../rules/milestones';
import { pushRedDot } from '../rules/redDots';
import { isFreeDrawTask, isReached, recordDeed, taskProgress } from '../rules/taskProgress';

type Port = TableRow<'taskport'>;
type Dot = 'dailyTask' | 'achieveTask' | 'sevenDayTask' | 'dailyprogress' | 'sevenDayProgress';

declare module '../core/state' {
  interface PlayerState {
    tasks: {
      /** When each `taskport` row was claimed. */
      claimedAt: Record<number, number>;
      /** What the client has been told can be claimed: a red dot and an id. */
      lit: string[];
    };
  }
}

const { DailyTask_1010: DAILY, SuccessTask_1011: ACHIEVEMENTS, sevenDayTask_1018: SEVEN_DAY } = Function_ID;

/** A `taskport` row with a tab is an achievement, one with a day a seven-day task, and any other that is listed here a daily task. */
const isDaily = ({ tab, group_id }: Port) => !tab && !group_id;

function rowOf(ctx: Context, port: Port): TaskRow {
  const { id, task_id: taskId, sortit: pos } = port;
  const progress = taskProgress(ctx, taskId, isDaily(port) ? 'today' : 'ever');
  return { pos, id, taskId, ...progress, rewardTime: ctx.player.tasks.claimedAt[id] ?? 0 };
}

function rowsOf(ctx: Context, belongs: (port: Port) => boolean): TaskRow[] {
  return ctx.tables
    .rows('taskport')
    .filter((port) => belongs(port) && !isFreeDrawTask(ctx, port))
    .map((port) => rowOf(ctx, port));
}

const dailyTasks = (ctx: Context) => rowsOf(ctx, isDaily);

/** The rows of one sort key are the tiers of one achievement, which shows the first that is not claimed. */
function achievements(ctx: Context): TaskRow[] {
  const slots = new Map<number, TaskRow>();
  for (const tier of rowsOf(ctx, ({ tab }) => tab > 0)) {
    const earlier = slots.get(tier.pos);
    if (!earlier || earlier.rewardTime) slots.set(tier.pos, tier);
  }
  return [...slots.values()];
}

function sevenDayTasks(ctx: Context): TaskRow[] {
  const day = 1 + Math.round((dayStart(ctx.now) - dayStart(ctx.player.account.registerTime)) / SECONDS_PER_DAY);
  return rowsOf(ctx, ({ group_id }) => group_id > 0 && group_id <= day);
}

function claim(ctx: Context, feature: Function_ID, row: TaskRow | undefined): void {
  requireFeature(ctx, feature);
  if (!row) refuse('NotFound');
  if (row.rewardTime) refuse('AlreadyClaimed');
  if (!isReached(row)) refuse('NotFinished');
  ctx.player.tasks.claimedAt[row.id] = ctx.now;
  ctx.items.give(ctx.tables.row('task', row.taskId).reward);
}

const boxesOf = (ctx: Context, functionId: number) =>
  ctx.tables.rows('progress_reward').filter(({ function_id }) => function_id === functionId);

const claimedTargets = (ctx: Context, functionId: number) =>
  claimedMilestones(ctx, functionId).map(({ target }) => target);

function dailyPage(ctx: Context) {
  return { dailyTask: dailyTasks(ctx), hasReward: claimedTargets(ctx, DAILY) };
}

/** The ids of what can be claimed, by red dot. */
function claimable(ctx: Context): [Dot, number[]][] {
  const tasks = (rows: readonly TaskRow[]) => rows.flatMap((row) => (isReached(row) && !row.rewardTime ? row.id : []));
  const boxes = (functionId: number) => {
    const open = boxesOf(ctx, functionId).filter((box) => !claimedTargets(ctx, functionId).includes(box.target_value));
    return open.flatMap(({ id, target_prop, target_value }) => (ctx.items.has(target_prop, target_value) ? id : []));
  };
  return [
    ['dailyTask', tasks(dailyTasks(ctx))],
    ['achieveTask', tasks(achievements(ctx))],
    // The menu's badge would show this one while the seven days are still locked.
    ['sevenDayTask', isFeatureOpen(ctx, SEVEN_DAY) ? tasks(sevenDayTasks(ctx)) : []],
    ['dailyprogress', boxes(DAILY)],
    ['sevenDayProgress', boxes(SEVEN_DAY)],
  ];
}

/** Pushes a dot for whatever can be claimed since the client last heard. It puts them out by itself. */
function pushNewDots(ctx: Context): void {
  if (!ctx.isOnline) return;
  const { tasks } = ctx.player;
  const keyed = claimable(ctx).map(([dot, ids]) => ({ dot, keys: ids.map((id) => `${dot}#${id}`) }));
  for (const { dot, keys } of keyed) if (keys.some((key) => !tasks.lit.includes(key))) pushRedDot(ctx, dot);
  tasks.lit = keyed.flatMap(({ keys }) => keys);
}

/** Daily tasks, achievements and seven-day tasks. Their boxes are claimed in the `milestones` module. */
export default defineModule({
  state: { tasks: () => ({ claimedAt: {}, lit: [] }) },

  routes: [
    route('task.dailyTaskInfo', noArgs, dailyPage),
    route('task.dailyTaskReward', z.tuple([z.int()]), (ctx, pos) => {
      const row = dailyTasks(ctx).find((each) => each.pos === pos);
      claim(ctx, DAILY, row);
      recordDeed(ctx, TaskType.ClaimDailyTask);
      return { ...dailyPage(ctx), achieveTask: achievements(ctx) };
    }),

    route('task.achieveTaskInfo', noArgs, (ctx) => ({ achieveTask: achievements(ctx) })),
    route('task.achieveTaskReward', z.tuple([z.int()]), (ctx, pos) => {
      const slot = () => achievements(ctx).find((row) => row.pos === pos) ?? refuse('NotFound');
      claim(ctx, ACHIEVEMENTS, slot());
      return { achieveTask: slot() };
    }),

    route('task.sevenDayTaskInfo', noArgs, (ctx) => ({
      sevenDayTask: sevenDayTasks(ctx),
      getProRewardArr: claimedTargets(ctx, SEVEN_DAY),
    })),
    route('task.sevenDayTaskReward', z.tuple([z.int()]), (ctx, taskId) => {
      const row = sevenDayTasks(ctx).find((each) => each.taskId === taskId);
      claim(ctx, SEVEN_DAY, row);
    }),
  ],

  fields: {
    'redDot.getRedDot': (ctx) => Object.fromEntries(claimable(ctx).map(([dot, ids]) => [dot, Number(ids.length > 0)])),
  },

  on: {
    progressMade: pushNewDots,
    dayBegan(ctx) {
      const { tasks } = ctx.player;
      for (const { id } of ctx.tables.rows('taskport').filter(isDaily)) delete tasks.claimedAt[id];
      for (const { target_prop } of boxesOf(ctx, DAILY)) ctx.items.set(target_prop, 0);
      resetMilestones(ctx, DAILY);
      pushNewDots(ctx);
    },
  },
});
