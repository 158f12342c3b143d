import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { Function_ID } from '@/core/unlock/Function_ID';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { ActivityData } from './ActivityData';
import { ActivityRequest } from './ActivityRequest';
import type { ActivityShowType } from './activityApi';

// TODO(activity): the screens of the other activities, which take the row's `feature_config` as their parameter
const SCREENS: ReadonlyMap<number, ViewType.SevenDayTaskView | ViewType.GrowPathView> = new Map([
  [Function_ID.sevenDayTask_1018, ViewType.SevenDayTaskView],
  [Function_ID.GrowPath_1044, ViewType.GrowPathView],
]);

/**
 * The calendar of activities, fetched at each map entry.
 * TODO(activity): the lookups by feature, and the tables, records, requests and hooks of the single activities.
 */
export class ActivityManager extends ModuleManagerBase {
  private readonly _req = new ActivityRequest();
  /** By id, in the server's order. */
  private readonly _activityMap = new Map<number, ActivityData>();

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('activity');
  }

  override __SecondLoop__(): void {
    for (const activity of this._activityMap.values()) activity.SecondLoop();
  }

  async req_all_activity(): Promise<void> {
    this._activityMap.clear();
    const reply = await this._req.req_all_activity();
    if (!reply) return;
    for (const activity of reply.times.map((record) => new ActivityData(record))) {
      if (!this._activityMap.has(activity.id)) this._activityMap.set(activity.id, activity);
    }
    EventMgr.emit(EventID.ACTIVITY_TOTAL_INIT);
    RedPointUtil.Check(RedpointID.RD_Activity);
  }

  getAllActiveDatas(): ActivityData[] {
    return [...this._activityMap.values()].filter(({ IsActive }) => IsActive);
  }

  getActiveDatasbyShowType(showType: ActivityShowType): ActivityData[] {
    return this.getAllActiveDatas().filter((activity) => activity.isIncludeShowType(showType));
  }

  Open(activity: ActivityData): void {
    this.OpenUnlock(activity.unlockId);
  }

  /** A feature without a screen of its own opens nothing. */
  OpenUnlock(unlockId: number): void {
    const screen = SCREENS.get(unlockId);
    if (screen) UIManager.Instance.Open(screen);
  }
}
