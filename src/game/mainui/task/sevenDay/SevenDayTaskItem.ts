import { JumpStartID } from '@/core/jump/Jump';
import { TaskRowBase } from '../TaskRowBase';

/** A task of the seven-day event. */
export class SevenDayTaskItem extends TaskRowBase {
  protected readonly jumpEntry = JumpStartID.SevenDayTask;
  protected readonly doneColor = '#AC6B2B';
}
