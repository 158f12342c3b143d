/*
 * Runs the shop's level, the tasks that lead to the next one, and its scene. The task list is
 * worked out anew from the level's row and the player's progress; stored are just the claimed ids
 * and the number of finished tasks already told. Upgrading pays what is owed and then rises, which
 * starts the new level's tasks from nothing claimed. Reading the shop needs no open feature, while
 * upgrading, claiming and changing the scene do.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { Global_Const } from '@/core/Global_Const';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { ShopInfo, ShopTaskRecord } from '@/game/shop/shopApi';
import { type Context, cellNumbers, defineModule, noArgs, refuse, route } from '../kit';
import { raiseBonuses, raiseBuff } from '../rules/bonuses';
import { requireFeature } from '../rules/features';
import { pushRedDot } from '../rules/redDots';
import { setting } from '../rules/settings';
import { isReached, taskProgress } from '../rules/taskProgress';

declare module '../core/state' {
  interface PlayerState {
    shop: {
      level: number;
      sceneId: number;
      /** Of this level's tasks: those whose reward is claimed, and how many the client has been told are finished. */
      claimedTasks: number[];
      finishedTold: number;
    };
  }
}

const FEATURE = Function_ID.SmallStore_1040;
const oneId = z.tuple([z.int()]);

const levelRow = ({ tables, player }: Context) => tables.row('shop_lv', player.shop.level);

function taskList(ctx: Context): ShopTaskRecord[] {
  const { flower_task, lv_task, fighting_task, flower_vase_task, hero_task } = levelRow(ctx);
  // An empty or zero cell means the level has no such task, and filter drops it.
  const taskIds = [flower_task, lv_task, fighting_task, flower_vase_task, hero_task].map(Number).filter(Boolean);
  return taskIds.map((taskId) => ({ taskId, ...taskProgress(ctx, taskId) }));
}

function shopInfo(ctx: Context): ShopInfo {
  const { shop, decoration } = ctx.player;
  const shopInit = { shopLevel: shop.level, sceneId: shop.sceneId, ...decoration, taskReward: shop.claimedTasks };
  return { shopInit, taskList: taskList(ctx) };
}

function needsAttention(ctx: Context): boolean {
  const { level, claimedTasks } = ctx.player.shop;
  const tasks = taskList(ctx);
  // At the highest level there is no next row, so finished tasks alone no longer call for
  // attention; an unclaimed reward still does.
  const canRise = tasks.every(isReached) && ctx.tables.find('shop_lv', level + 1) !== undefined;
  return canRise || tasks.some((task) => isReached(task) && !claimedTasks.includes(task.taskId));
}

/** Leaving a level ends its tasks, so what they still owe is paid then. */
function payUnclaimedTasks(ctx: Context): void {
  // Does not look at whether a task is finished: the caller must have checked that all are. It
  // also has to run before the level changes, as both the list and the claimed ids belong to the
  // current one.
  const unclaimed = taskList(ctx).filter(({ taskId }) => !ctx.player.shop.claimedTasks.includes(taskId));
  for (const { taskId } of unclaimed) ctx.items.give(ctx.tables.row('task', taskId).reward);
}

/** A row's `bonuses` and `buff` are what reaching it adds. */
function rise(ctx: Context, { id: level, bonuses, buff }: TableRow<'shop_lv'>): void {
  const { shop } = ctx.player;
  // Set first, because taskList below reads the row of the current level.
  shop.level = level;
  shop.claimedTasks = [];
  // The reply tells the client of the new tasks.
  shop.finishedTold = taskList(ctx).filter(isReached).length;
  raiseBonuses(ctx, cellNumbers(bonuses));
  // Replacing the bar turns 3|1#20 into 3#1#20, a single run of numbers. The first is the buff and
  // the third its increase; the second is passed over. Without a buff id nothing is raised.
  const [buffId, , increase = 0] = cellNumbers(String(buff).replace('|', '#')).flat();
  if (buffId) raiseBuff(ctx, buffId, increase);
  ctx.announce('shopLevelUp', { level });
}

/** The shop's own level with its tasks, and its scene. */
export default defineModule({
  state: {
    shop: ({ tables }) => ({
      level: 1,
      sceneId: tables.rows('shop_map')[0]?.id ?? 0,
      claimedTasks: [],
      finishedTold: 0,
    }),
  },

  routes: [
    route('shop.shopInit', noArgs, shopInfo),

    route('shop.upgradeShop', noArgs, (ctx) => {
      requireFeature(ctx, FEATURE);
      const { id, reward } = levelRow(ctx);
      // Looked up before anything is paid, so the top level is refused with no reward given.
      const next = ctx.tables.find('shop_lv', id + 1) ?? refuse('MaxLevel');
      if (!taskList(ctx).every(isReached)) refuse('NotFinished');
      ctx.items.give(reward);
      payUnclaimedTasks(ctx);
      rise(ctx, next);
      return { taskList: taskList(ctx) };
    }),

    route('shop.getTaskReward', oneId, (ctx, id) => {
      requireFeature(ctx, FEATURE);
      const { claimedTasks } = ctx.player.shop;
      const task = taskList(ctx).find(({ taskId }) => taskId === id) ?? refuse('NotFound');
      if (claimedTasks.includes(id)) refuse('AlreadyClaimed');
      if (!isReached(task)) refuse('NotFinished');
      // This is the stored array itself, so the push is what makes a second claim fail.
      claimedTasks.push(id);
      ctx.items.give(ctx.tables.row('task', id).reward);
    }),

    route('shop.changeScene', oneId, (ctx, sceneId) => {
      requireFeature(ctx, FEATURE);
      const { shop, decoration } = ctx.player;
      // A scene is owned through the item named in its row, not through its own id.
      if (!ctx.items.has(Number(ctx.tables.row('shop_map', sceneId).item))) refuse('SceneNotOwned');
      if (sceneId === shop.sceneId) refuse('NotAllowed', 'the scene is in use');
      shop.sceneId = sceneId;
      // The decoration string is not carried over to the new scene.
      decoration.decorate = '';
    }),
  ],

  fields: {
    'game.init': (ctx) => ({ shopInfo: shopInfo(ctx) }),
    'redDot.getRedDot': (ctx) => ({ shop: Number(needsAttention(ctx)) }),
  },

  on: {
    registered: (ctx) => ctx.items.give(setting(ctx, Global_Const.DefaultScene_ItemID)),
    progressMade(ctx) {
      const { shop } = ctx.player;
      const finished = taskList(ctx).filter(isReached).length;
      // Pushes on a rise alone: from 1 told to 3 finished gives one push, and staying at 3 gives
      // none. The count is stored even when it falls, so a later rise is told again.
      if (finished > shop.finishedTold) pushRedDot(ctx, 'shop');
      shop.finishedTold = finished;
    },
    sampleSeeded(ctx, { progress }) {
      const levels = ctx.tables.rows('shop_lv');
      // Starts at the second row, as players begin at level 1. With 10 rows and a progress of 0.5
      // it rises through rows 2 to 5. Level and task rewards are not paid here.
      for (const row of levels.slice(1, Math.round(progress * levels.length))) rise(ctx, row);
    },
  },
});
