/*
 * Joins the server's records with the config tables and works out each task's status. The
 * constructor adds the records and then runs a count that turns finished tasks into claimable
 * ones. Later counts repeat that step on the same map, and the sorted list and the claimable check
 * read the stored statuses without counting again.
 */
import type { CJ_task } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import type { FreeDrawRecord } from './freeDrawsApi';

export enum FreeDrawStatus {
  Running = 0,
  Claimed = 1,
  Claimable = 2,
}

export interface FreeDrawTask extends Readonly<Omit<FreeDrawRecord, 'status'>> {
  readonly sortId: number;
  readonly task: CJ_task;
  /**
   * Writable, like `curCnt`, because counting and claiming update the task in place.
   */
  status: FreeDrawStatus;
  curCnt: number;
}

/**
 * The enum's numbers do not follow the order on screen, so the position in this array is the sort
 * key: Claimable 0, Running 1, Claimed 2.
 */
const DISPLAY_ORDER = [FreeDrawStatus.Claimable, FreeDrawStatus.Running, FreeDrawStatus.Claimed];

/** The tasks that pay free draws. The server says which are claimed, and the client counts their progress. */
export class CrazyGachaViewData {
  readonly taskList = new Map<number, FreeDrawTask>();

  constructor(records: readonly FreeDrawRecord[] = []) {
    for (const record of records) this.add(record);
    this.InitTaskListState();
  }

  get UpdateSort(): FreeDrawTask[] {
    const group = ({ status }: FreeDrawTask) => DISPLAY_ORDER.indexOf(status);
    // Within a group the lower `sortId` comes first. The spread makes a copy, so sorting leaves
    // the map's order alone.
    return [...this.taskList.values()].sort((a, b) => group(a) - group(b) || a.sortId - b.sortId);
  }

  get hasClaimable(): boolean {
    return this.UpdateSort.some(({ status }) => status === FreeDrawStatus.Claimable);
  }

  /** Counts again for the tasks that are still running. */
  InitTaskListState(): void {
    for (const task of this.taskList.values()) {
      // A claimable task keeps its status and its last count even if a later count would be lower.
      if (task.status !== FreeDrawStatus.Running) continue;
      task.curCnt = this.hasFlowerNum(task.quality);
      // With `needCnt` 5, a count of 4 stays running and 5 becomes claimable.
      if (task.curCnt >= task.needCnt) task.status = FreeDrawStatus.Claimable;
    }
  }

  hasFlowerNum(quality: number): number {
    return GameLogic.Modules.Flowers.TotalUnlockFlowerDatas.filter(
      ({ flowerId }) => FlowerUtil.getFlowerConfigByFlowerId(flowerId)?.flower_grade_id === quality,
    ).length;
  }

  private add(record: FreeDrawRecord): void {
    const { Config_taskport_map, Config_task_map } = CJTable.Instance;
    const port = Config_taskport_map.get(record.taskPortId);
    const task = port && Config_task_map.get(port.task_id);
    // Skips a record whose port or task is not in the config. Of two records for one port, the
    // first wins.
    if (!task || this.taskList.has(port.id)) return;
    // Being claimable is not read from the record; a 0 starts as running until the count decides.
    const status = record.status === 0 ? FreeDrawStatus.Running : FreeDrawStatus.Claimed;
    this.taskList.set(port.id, {
      ...record,
      sortId: port.sortit,
      task,
      status,
      curCnt: this.hasFlowerNum(record.quality),
    });
  }
}
