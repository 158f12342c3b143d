/*
 * Fills one icon cell of a main screen column from an activity's data and passes a tap on to the
 * activity module.
 */
import { showRemotePicture } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { Activity_RedPoint } from '../Activity_RedPoint';
import type { ActivityData } from '../ActivityData';

export interface ActivityIconParts {
  readonly icon: Sprite;
  readonly btn: SimpleButton;
  /** Only in the activity column. */
  readonly badge?: Activity_RedPoint;
}

/** An activity's button in one of the main screen's columns. */
export class MainUI_ActivityIcon extends Component<ActivityIconParts> {
  SetData(activity: ActivityData): void {
    const { icon, btn, badge } = this.parts;
    btn.SetLabal(activity.name);
    btn.RegisterClickFunction(() => open(activity), this);
    badge?.SetID(activity.unlockId);
    // Not awaited, so the caption and the tap work before the picture arrives.
    void showRemotePicture(icon, NetConfig.activityBar_icon(activity.ResUrl));
  }
}

function open(activity: ActivityData): void {
  GameLogic.Modules.Activity.Open(activity);
  // For this one activity a tap also reports to the red points, after the request to open; the
  // others end with Open.
  if (activity.unlockId === Function_ID.MultipleTeam_2102) RedPointUtil.ClickTeam();
}
