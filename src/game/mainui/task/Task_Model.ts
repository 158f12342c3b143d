import { ArrayUtil } from '@/base/ArrayUtil';
import { ParseSvrData } from '@/core/ParseSvrData';
import { type MainTaskRecord, type TaskRow, TaskStatus } from './taskApi';

/** A row of the daily, achievement or seven-day list. */
export class TaskSvrData extends ParseSvrData implements TaskRow {
  pos = 0;
  id = 0;
  taskId = 0;
  curCnt = 0;
  needCnt = 0;
  rewardTime = 0;

  static from(row: TaskRow): TaskSvrData {
    const data = new TaskSvrData();
    data.parse(row);
    return data;
  }

  get status(): TaskStatus {
    return this.rewardTime ? TaskStatus.Claimed : openStatus(this);
  }
}

/** A task whose status is stored: the main task, and the rows of a `TaskSvrData_1`. */
export class TaskSvrItemData_1 implements MainTaskRecord {
  id = 0;
  taskId = 0;
  curCnt = 0;
  needCnt = 0;
  status = TaskStatus.Running;

  changeStatus(claimedIds: readonly number[]): void {
    this.status = claimedIds.includes(this.id) ? TaskStatus.Claimed : openStatus(this);
  }
}

/** A list of tasks with the ids of those that were claimed. */
export class TaskSvrData_1 {
  readonly taskRewards: number[];
  readonly taskList: TaskSvrItemData_1[];

  constructor(reply: { taskRewards?: number[]; taskList: readonly Partial<MainTaskRecord>[] }) {
    this.taskRewards = reply.taskRewards ?? [];
    this.taskList = reply.taskList.map((row) => Object.assign(new TaskSvrItemData_1(), row));
    for (const row of this.taskList) row.changeStatus(this.taskRewards);
    this.sortArr();
  }

  getItemReward(id: number): void {
    const row = this.taskList.find((each) => each.id === id);
    if (!row) return;
    row.status = TaskStatus.Claimed;
    this.taskRewards.push(id);
    this.sortArr();
  }

  sortArr(): void {
    this.taskList.sort(ArrayUtil.sortByStatus);
  }
}

function openStatus({ curCnt, needCnt }: Pick<TaskRow, 'curCnt' | 'needCnt'>): TaskStatus {
  return curCnt >= needCnt ? TaskStatus.Claimable : TaskStatus.Running;
}
