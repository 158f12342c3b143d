/*
 * Holds the current set of free-draw tasks and claims their rewards. `init` replaces the whole
 * set, while a claim changes one task in it and then tells listeners to redraw.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { PropUtil } from '@/game/items/PropUtil';
import type { ApiReply } from '@/net/ApiMap';
import type { ActivityRequest } from '../ActivityRequest';
import { CrazyGachaViewData, FreeDrawStatus } from './CrazyGachaViewData';
import type { FreeDrawRecord } from './freeDrawsApi';

declare module '@/base/EventID' {
  interface EventPayloads {
    [EventID.ACTIVITY_CRAZYGACHATASK_DRAWREWARD]: void;
  }
}

/** The activity module's share of the free-draw tasks. */
export class FreeDraws {
  /**
   * Empty until `init`, so readers need no check for a missing set.
   */
  private crazyGachaViewData = new CrazyGachaViewData();

  constructor(private readonly request: ActivityRequest) {}

  get CrazyGachaData(): CrazyGachaViewData {
    return this.crazyGachaViewData;
  }

  init(records: readonly FreeDrawRecord[]): void {
    this.crazyGachaViewData = new CrazyGachaViewData(records);
  }

  async req_CrazyGachaTaskDone(taskPortId: number): Promise<ApiReply<'sundry.crazySend'> | undefined> {
    const reply = await this.request.req_CrazyGachaTaskDone(taskPortId);
    // Without a reply nothing is marked, shown or announced, and the task stays claimable.
    if (!reply) return undefined;
    // Looked up after the wait, because `init` may have replaced the set meanwhile. The status
    // must change before the event, as its listener reads it to redraw.
    const task = this.crazyGachaViewData.taskList.get(taskPortId);
    if (task) task.status = FreeDrawStatus.Claimed;
    PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
    EventMgr.emit(EventID.ACTIVITY_CRAZYGACHATASK_DRAWREWARD);
    return reply;
  }
}
