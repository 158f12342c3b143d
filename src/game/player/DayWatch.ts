import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { MS_PER_SECOND } from '@/base/time';
import { ZqCore } from '@/launcher/ZqCore';
import { CallOrder } from '@/net/CallOrder';

/** The client's clock runs ahead of the server's, and a request made too early would fetch yesterday again. */
const MARGIN_SECONDS = 2;

/** Posts `DAY_BEGAN` after a midnight, of which the server tells nothing. */
export class DayWatch {
  private today: string | undefined;

  check(): void {
    const last = this.today;
    this.today = new Date((ZqCore.now - MARGIN_SECONDS) * MS_PER_SECOND).toDateString();
    if (last === undefined || last === this.today) return;
    // Who asks now must not share an answer of yesterday.
    CallOrder.common.noteChange();
    EventMgr.emit(EventID.DAY_BEGAN);
  }
}
