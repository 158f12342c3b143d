/*
 * Pays each free-draw task once while the feature is open and running, and lists these tasks in
 * the `game.initOther` answer with what they need and whether they were claimed.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type Context, cellNumbers, defineModule, refuse, route } from '../kit';
import { requireFeature } from '../rules/features';
import { requireRunning } from '../rules/schedule';
import { isFreeDrawTask, isReached, taskProgress } from '../rules/taskProgress';

declare module '../core/state' {
  interface PlayerState {
    /** Rows of `taskport`. */
    freeDrawsClaimed: number[];
  }
}

const FEATURE = Function_ID.CrazyGacha_1050;

const portsOf = (ctx: Context) => ctx.tables.rows('taskport').filter((port) => isFreeDrawTask(ctx, port));

/** The tasks that pay tickets for the flowers that a player has cultivated, each once. */
export default defineModule({
  state: { freeDrawsClaimed: () => [] },

  routes: [
    route('sundry.crazySend', z.tuple([z.int()]), (ctx, portId) => {
      const { freeDrawsClaimed } = ctx.player;
      requireFeature(ctx, FEATURE);
      requireRunning(ctx, FEATURE);
      // Searching within `portsOf` refuses rows of `taskport` that are no free-draw tasks, even
      // when their id exists.
      const { task_id } = portsOf(ctx).find(({ id }) => id === portId) ?? refuse('NotFound');
      if (freeDrawsClaimed.includes(portId)) refuse('AlreadyClaimed');
      if (!isReached(taskProgress(ctx, task_id))) refuse('NotFinished');
      freeDrawsClaimed.push(portId);
      ctx.items.give(ctx.tables.row('task', task_id).reward);
    }),
  ],

  fields: {
    'game.initOther': (ctx) => ({
      crazySendInit: portsOf(ctx).map(({ id, task_id }) => {
        // The numbers 4 and 10 in the cell mean `quality` 4 and `needCnt` 10; a missing second
        // number leaves `needCnt` at 1.
        const [quality = 0, needCnt = 1] = cellNumbers(ctx.tables.row('task', task_id).number).flat();
        // Status 1 means claimed; a task that is reached but unclaimed still shows 0.
        return { taskPortId: id, quality, needCnt, status: Number(ctx.player.freeDrawsClaimed.includes(id)) };
      }),
    }),
  },
});
