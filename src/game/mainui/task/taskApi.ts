import type { Wss_NotifyType } from '@/net/socket/WssEnums';

export enum TaskStatus {
  Running = 0,
  Claimable = 1,
  /** On the main task: the whole chain is done. */
  Claimed = 2,
}

/** A row of the daily, achievement or seven-day list. */
export interface TaskRow {
  /** The slot on the server, by which daily and achievement rows are claimed. */
  pos: number;
  /** The `taskport` row. */
  id: number;
  taskId: number;
  curCnt: number;
  needCnt: number;
  /** When it was claimed; absent or 0 before. */
  rewardTime?: number;
}

export interface MainTaskRecord {
  /** The `taskmain` row. */
  id: number;
  taskId: number;
  curCnt: number;
  needCnt: number;
  status: TaskStatus;
}

export interface DailyTaskReply {
  dailyTask?: TaskRow[];
  /** The target values of the boxes already claimed. */
  hasReward?: number[];
}

export interface SevenDayTaskReply {
  sevenDayTask?: TaskRow[];
  /** The target values of the boxes already claimed. */
  getProRewardArr?: number[];
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'task.achieveTaskInfo': { args: []; reply: { achieveTask?: TaskRow[] } };
    /** Answers with what the slot holds after the claim. */
    'task.achieveTaskReward': { args: [pos: number]; reply: { achieveTask: TaskRow } };
    'task.dailyTaskInfo': { args: []; reply: DailyTaskReply };
    'task.dailyTaskReward': { args: [pos: number]; reply: DailyTaskReply & { achieveTask?: TaskRow[] } };
    'task.sevenDayTaskInfo': { args: []; reply: SevenDayTaskReply };
    'task.sevenDayTaskReward': { args: [taskId: number]; reply: { deltaItems?: string[] } };
    /** Answers with the next step. */
    'task.mainTaskReward': { args: [id: number]; reply: { mainTaskInfo?: MainTaskRecord } };
  }
  interface NotifyMap {
    [Wss_NotifyType.T10_MainTask]: { mainTaskInfo?: MainTaskRecord };
  }
}
