import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnFailure, type OnReply, type Subject } from '@/net/NetRequestBase';

/** The calls of the server's task module. The lists are asked for anew, as pushes tell what can be claimed now. */
export class TaskRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // The next step may be pushed while this one's view still shows.
    { alone: [NetApi.task_mainTaskReward], changes: [] },
    { inTurn: [NetApi.task_sevenDayTaskReward], perTarget: 1, changes: [NetApi.task_sevenDayTaskInfo] },
    // The reply of a daily claim brings achievements too.
    {
      inTurn: [NetApi.task_dailyTaskReward, NetApi.task_successTaskReward],
      changes: [NetApi.task_dailyTaskInfo, NetApi.task_successTaskInfo],
    },
  ];

  successTaskInfo(): Promise<ApiReply<'task.achieveTaskInfo'> | undefined> {
    return this.sendAnew(NetApi.task_successTaskInfo);
  }

  successTaskReward(pos: number, complete: OnReply<'task.achieveTaskReward'>): void {
    this.sendRequest(NetApi.task_successTaskReward, [pos], complete);
  }

  async dailyTaskInfo(complete: OnReply<'task.dailyTaskInfo'>): Promise<void> {
    const reply = await this.sendAnew(NetApi.task_dailyTaskInfo);
    if (reply) complete(reply);
  }

  dailyTaskReward(pos: number, complete: OnReply<'task.dailyTaskReward'>): void {
    this.sendRequest(NetApi.task_dailyTaskReward, [pos], complete);
  }

  sevenDayTaskInfo(): Promise<ApiReply<'task.sevenDayTaskInfo'> | undefined> {
    return this.sendAnew(NetApi.task_sevenDayTaskInfo);
  }

  sevenDayTaskReward(taskId: number, complete: OnReply<'task.sevenDayTaskReward'>): void {
    this.sendRequest(NetApi.task_sevenDayTaskReward, [taskId], complete);
  }

  mainTaskReward(id: number, complete: OnReply<'task.mainTaskReward'>, fail: OnFailure): void {
    this.sendRequest(NetApi.task_mainTaskReward, [id], complete, fail);
  }
}
