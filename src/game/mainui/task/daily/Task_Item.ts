import { JumpStartID } from '@/core/jump/Jump';
import { TaskRowBase } from '../TaskRowBase';

/** A daily task or an achievement. */
export class Task_Item extends TaskRowBase {
  protected readonly jumpEntry = JumpStartID.DailyTask;
  protected readonly doneColor = '#7F7883';
}
