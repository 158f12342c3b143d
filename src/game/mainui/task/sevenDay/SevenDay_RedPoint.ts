import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { TaskStatus } from '../taskApi';

/** The one kind of `typeList` that can light this badge. */
export const DAY_HAS_CLAIMABLE_TASK = 1;

/** The badge of a day's tab. */
export class SevenDay_RedPoint extends RedPointBase<RedPointParts & { readonly typeList: readonly number[] }> {
  private day = 0;

  SetDay(day: number): void {
    this.day = day;
    this.check();
  }

  checkRedPointState(): boolean {
    if (!this.parts.typeList.includes(DAY_HAS_CLAIMABLE_TASK)) return false;
    return GameLogic.Modules.taskManager.checkDayHasReward(this.day, TaskStatus.Claimable);
  }
}
