import { RedPointBase } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';

// TODO(activity): the rules of team building, the draw pools and the free-draw tasks
const RULES: ReadonlyMap<number, () => boolean> = new Map([
  [Function_ID.sevenDayTask_1018, () => RedPointUtil.GetRedDotStateByRedType(RedDotType.sevenDayTask)],
]);

/** The badge of one activity's entrance; until it is told which, of any. */
export class Activity_RedPoint extends RedPointBase {
  private functionID = -1;

  /** Takes the activity's feature id. The id that the badge listens to stays. */
  override SetID(unlockId: number): void {
    this.functionID = unlockId;
    this.check();
  }

  checkRedPointState(): boolean {
    if (this.functionID > 0) return RULES.get(this.functionID)?.() ?? false;
    return [...RULES.values()].some((holds) => holds());
  }
}
