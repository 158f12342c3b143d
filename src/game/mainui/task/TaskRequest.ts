import type { ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';

/** The calls of the server's task module. */
export class TaskRequest extends NetRequestBase {
  successTaskInfo(): Promise<ApiReply<'task.achieveTaskInfo'> | undefined> {
    return this.promiseSend(NetApi.task_successTaskInfo, []);
  }

  successTaskReward(pos: number, complete: OnReply<'task.achieveTaskReward'>): void {
    this.sendRequest(NetApi.task_successTaskReward, [pos], complete);
  }

  dailyTaskInfo(complete: OnReply<'task.dailyTaskInfo'>): void {
    this.sendRequest(NetApi.task_dailyTaskInfo, [], complete);
  }

  dailyTaskReward(pos: number, complete: OnReply<'task.dailyTaskReward'>): void {
    this.sendRequest(NetApi.task_dailyTaskReward, [pos], complete);
  }

  sevenDayTaskInfo(): Promise<ApiReply<'task.sevenDayTaskInfo'> | undefined> {
    return this.promiseSend(NetApi.task_sevenDayTaskInfo, []);
  }

  sevenDayTaskReward(taskId: number, complete: OnReply<'task.sevenDayTaskReward'>): void {
    this.sendRequest(NetApi.task_sevenDayTaskReward, [taskId], complete);
  }

  mainTaskReward(id: number, complete: OnReply<'task.mainTaskReward'>): void {
    this.sendRequest(NetApi.task_mainTaskReward, [id], complete);
  }
}
