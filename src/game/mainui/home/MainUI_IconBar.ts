/*
 * Passes three events, for the main task, the player's level and the activity data, on to both
 * icon columns.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { Component } from '@/engine';
import type { MainUI_ActivityBar } from '@/game/activity/bars/MainUI_ActivityBar';
import type { MainUI_ChargeIconBar } from '@/game/activity/bars/MainUI_ChargeIconBar';

export interface IconBarParts {
  readonly activityBar: MainUI_ActivityBar;
  readonly chargeBar: MainUI_ChargeIconBar;
}

/** Keeps the main screen's two icon columns current. They stay hidden until the first event. */
export class MainUI_IconBar extends Component<IconBarParts> {
  override start(): void {
    listen(this, EventID.MAIN_TASK_CHANGE, this.initAllActivity);
    listen(this, EventID.USER_LV_UPDATE, this.initAllActivity);
    listen(this, EventID.ACTIVITY_TOTAL_INIT, this.initAllActivity);
  }

  /**
   * Runs again in full on each of the events, so both columns' init methods must bear being called
   * repeatedly, with entries already in place.
   */
  initAllActivity(): void {
    this.parts.activityBar.initAllActivity();
    this.parts.chargeBar.InitAllActivity();
  }
}
