import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** A badge for a progress id that has no rule, and so stays off. */
export class TaskProgress_RedPoint extends RedPointBase {
  progressKey = 0;

  SetProgressID(id: number): void {
    this.progressKey = id;
    this.check();
  }

  checkRedPointState(): boolean {
    return false;
  }
}
