import { z } from 'zod';
import { type MainTaskRecord, TaskStatus } from '@/game/mainui/task/taskApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, defineModule, refuse, route } from '../kit';
import { isReached, taskProgress } from '../rules/taskProgress';

declare module '../core/state' {
  interface PlayerState {
    mainTask: {
      /** The `taskmain` row; the last one stays when the chain is finished. */
      id: number;
      isFinished: boolean;
      /** The progress that the client was last sent. */
      told?: { id: number; curCnt: number };
    };
  }
  interface Announcements {
    /** The step's reward was just paid. */
    mainTaskClaimed: { id: number; taskId: number };
    /** A developer wants the chain at this step, earlier or later. */
    mainTaskChosen: { id: number };
  }
}

function currentStep(ctx: Context): MainTaskRecord | undefined {
  const { id, isFinished } = ctx.player.mainTask;
  const taskId = ctx.tables.find('taskmain', id)?.taskid;
  if (!taskId) return undefined;
  const progress = taskProgress(ctx, taskId);
  const status = isReached(progress) ? TaskStatus.Claimable : TaskStatus.Running;
  const { needCnt } = progress;
  return {
    id,
    taskId,
    curCnt: Math.min(progress.curCnt, needCnt),
    needCnt,
    status: isFinished ? TaskStatus.Claimed : status,
  };
}

function tell(ctx: Context, step = currentStep(ctx)): MainTaskRecord | undefined {
  ctx.player.mainTask.told = step && { id: step.id, curCnt: step.curCnt };
  return step;
}

function pushProgress(ctx: Context): void {
  const { id, told } = ctx.player.mainTask;
  // A step that the client has not heard of yet reaches it in a reply.
  if (!ctx.isOnline || told?.id !== id) return;
  const step = currentStep(ctx);
  if (step && step.curCnt !== told.curCnt) ctx.push(Wss_NotifyType.T10_MainTask, { mainTaskInfo: tell(ctx, step) });
}

function goToStep(ctx: Context, { id }: { id: number }): void {
  ctx.player.mainTask = { id, isFinished: false };
  ctx.push(Wss_NotifyType.T10_MainTask, { mainTaskInfo: tell(ctx) });
}

/** The chain of main tasks: one step at a time, its progress pushed as it is made. */
export default defineModule({
  state: { mainTask: ({ tables }) => ({ id: tables.rows('taskmain')[0]?.id ?? 0, isFinished: false }) },

  routes: [
    route('task.mainTaskReward', z.tuple([z.int()]), (ctx, id) => {
      const { mainTask } = ctx.player;
      const { taskid, nexttask } = ctx.tables.row('taskmain', id);
      if (id < mainTask.id || mainTask.isFinished) refuse('AlreadyClaimed');
      if (id > mainTask.id || !isReached(taskProgress(ctx, taskid))) refuse('NotFinished');
      if (nexttask) mainTask.id = nexttask;
      else mainTask.isFinished = true;
      ctx.items.give(ctx.tables.row('task', taskid).reward);
      ctx.announce('mainTaskClaimed', { id, taskId: taskid });
      return { mainTaskInfo: tell(ctx) };
    }),
  ],

  fields: { 'game.init': (ctx) => ({ mainTaskInfo: tell(ctx) ?? {} }) },

  on: { progressMade: pushProgress, mainTaskChosen: goToStep },
});
