/*
 * Shows when the limited pool runs and leads the player to it. The pool is looked up when the view
 * has entered and again once the calendar is ready, and the activity found is kept for the button.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTimestamp } from '@/base/functions';
import { GameLogic } from '@/core/GameLogic';
import type { Label } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ActivityData } from '../../ActivityData';
import { ActivityShowType } from '../../activityApi';
import { LIMITED_POOL } from '../drawsApi';

export interface LimitCardFaceViewParts {
  readonly btnJump: SimpleButton;
  readonly txtTime: Label;
}

/** The pop-up that advertises the limited pool. */
export class LimitCardFaceView extends UIViewBase<LimitCardFaceViewParts, ViewType.LimitCardFaceView> {
  private activityData: ActivityData | undefined;

  override OnEnterStart(): void {
    this.parts.btnJump.RegisterClickFunction(this.onJump, this);
    // It greets the player, and may be faster than the calendar.
    listen(this, EventID.ACTIVITY_TOTAL_INIT, this.OnEnterDone);
  }

  override OnEnterDone(): void {
    const pools = GameLogic.Modules.Activity.getActiveDatasbyShowType(ActivityShowType.DrawPool);
    this.activityData = pools.find(({ featureConfig }) => featureConfig === LIMITED_POOL);
    // Start and end become month and day, joined as in 05/01-05/08; without the activity the text
    // is left alone.
    const dates = this.activityData?.during.map((time) => formatTimestamp(time, 'MM/dd'));
    if (dates) this.parts.txtTime.text = dates.join('-');
  }

  private onJump(): void {
    // Closing comes first, or it would also close what Open shows. Without an activity the button
    // only closes the views.
    UIManager.Instance.CloseAllViewsImmedia();
    if (this.activityData) GameLogic.Modules.Activity.Open(this.activityData);
  }
}
