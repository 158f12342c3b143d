/*
 * Splits the guide rows by trigger type once, at construction, and loads the finished guide ids
 * from the local save into a set. The lookups by level and task don't consult that set, so a guide
 * already played is still returned until the caller asks checkPlayed.
 */
import type { CJ_guide } from '@/config/CJ_ConfigFile';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { Guide_TriggerType } from './GuideFile';

const ID_SEPARATOR = '#';

/** Knows which guide an event starts, and which guides this player has been through on this device. */
export class Guide_Checker {
  readonly lvList: readonly CJ_guide[];
  readonly taskList: readonly CJ_guide[];
  readonly viewList: readonly CJ_guide[];
  private readonly guidePlayedSet: Set<number>;

  constructor(rows: readonly CJ_guide[]) {
    const { Lv, TaskIng, TaskComplete, Task, View } = Guide_TriggerType;
    const triggeredBy = (...types: Guide_TriggerType[]) => rows.filter((row) => types.includes(row.trigger_type));
    this.lvList = triggeredBy(Lv).sort((a, b) => a.trigger_param - b.trigger_param);
    this.taskList = triggeredBy(TaskIng, TaskComplete, Task);
    this.viewList = triggeredBy(View);
    const saved = ZqLocalSave.GetValue(ZqLocalSaveKey.PLAYEDGUIDE, '');
    // Empty pieces go first, since Number would turn them into guide id 0; "3#7" gives 3 and 7.
    this.guidePlayedSet = new Set(saved.split(ID_SEPARATOR).filter(Boolean).map(Number));
  }

  get played(): number[] {
    return [...this.guidePlayedSet];
  }

  checkPlayed(guideId: number): boolean {
    return this.guidePlayedSet.has(guideId);
  }

  SaveFinishGuide(guideId: number): void {
    this.guidePlayedSet.add(guideId);
    ZqLocalSave.SetValue(ZqLocalSaveKey.PLAYEDGUIDE, this.played.join(ID_SEPARATOR));
  }

  /**
   * Needs the exact level: with rows for 5 and 8, level 6 yields undefined.
   */
  getCanRunGuide(level: number): CJ_guide | undefined {
    return this.lvList.find((row) => row.trigger_param === level);
  }

  /**
   * The list also holds TaskIng and Task rows, hence the second type test.
   */
  GetCanRunGuideByTaskComplete(taskId: number): CJ_guide | undefined {
    return this.taskList.find(
      (row) => row.trigger_type === Guide_TriggerType.TaskComplete && row.trigger_param === taskId,
    );
  }
}
