/*
 * Fills one card with an activity's picture, name and dates, and sends a tap on to that activity.
 * A permanent activity shows a fixed notice in place of its dates.
 */
import { formatTimestamp } from '@/base/functions';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { ActivityData } from '../ActivityData';

export interface ActivityEnterItemParts {
  readonly icon: UIView_cdn_res;
  readonly txtName: Label;
  readonly txtDay: Label;
  readonly txtTime: Label;
  readonly btnJump: SimpleButton;
}

/** One activity of the list, with its dates. A tap leaves the list for it. */
export class ActivityEnter_Item extends Component<ActivityEnterItemParts> {
  InitActivity(activity: ActivityData): void {
    const { icon, txtName, txtDay, txtTime, btnJump } = this.parts;
    // The picture's address comes from the activity's id. Its loading is not awaited, so the texts
    // appear without waiting for it.
    void icon.SetResURL(`activity/activityMain/${activity.id}`);
    txtName.text = activity.name;
    // Both branches of visibility are written at each fill, so a cell that showed a permanent
    // activity gets its dates back for another.
    txtDay.node.active = !activity.IsAlways;
    // Each timestamp in `during` becomes a date, and `~` joins them into a range.
    txtDay.text = activity.during.map((time) => formatTimestamp(time, 'yyyy/MM/dd')).join('~');
    txtTime.text = activity.IsAlways ? localize('常驻活动') : '';
    btnJump.RegisterClickFunction(() => {
      GameLogic.Modules.Activity.Open(activity);
      UIManager.Instance.CloseView(ViewType.ActivityEnterView);
    }, this);
  }
}
