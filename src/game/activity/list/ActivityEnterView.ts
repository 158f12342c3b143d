/*
 * Keeps the list of current activities in step with the activity module. Entry and two module
 * events lead to `RefreshList`, which fetches the activities afresh each time and holds none of
 * them between calls.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node, VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { ActivityShowType } from '../activityApi';
import type { ActivityEnter_Item } from './ActivityEnter_Item';

export interface ActivityEnterViewParts {
  readonly list: VirtualList<ActivityEnter_Item>;
  readonly empty: Node;
}

/** Lists the activities that are on. */
export class ActivityEnterView extends UIViewBase<ActivityEnterViewParts, ViewType.ActivityEnterView> {
  override OnEnterStart(): void {
    // A state change without a truthy `Params3` does not refresh the list.
    listen(this, EventID.ACTIVITY_STATE_CHANGE, ({ Params3 }) => Params3 && this.RefreshList());
    // The calendar is empty for a moment after each map entry.
    listen(this, EventID.ACTIVITY_TOTAL_INIT, this.RefreshList);
  }

  override OnEnterDone(): void {
    this.RefreshList();
  }

  private RefreshList(): void {
    // Takes in just the activities whose show type is `List`.
    const activityList = GameLogic.Modules.Activity.getActiveDatasbyShowType(ActivityShowType.List);
    this.parts.list.show(activityList, (cell, activity) => cell.InitActivity(activity));
    // Set at each refresh, so the hint goes away again when activities arrive after an empty
    // moment.
    this.parts.empty.active = activityList.length === 0;
  }
}
