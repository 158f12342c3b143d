import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import { type DynamicIconBarParts, MainUI_DynamicIconBar } from '@/game/mainui/home/MainUI_DynamicIconBar';
import type { ActivityShowType } from '../activityApi';
import type { MainUI_ActivityIcon } from './MainUI_ActivityIcon';

/** A column of the main screen that holds the running activities of one show type. */
export abstract class ActivityColumn extends MainUI_DynamicIconBar<MainUI_ActivityIcon> {
  protected abstract readonly showType: ActivityShowType;

  constructor(node: Node, parts: DynamicIconBarParts<MainUI_ActivityIcon>) {
    super(node, parts);
    // An empty column is hidden and so never starts, yet it must hear of its first activity.
    listen(this, EventID.ACTIVITY_STATE_CHANGE, ({ Params3 }) => Params3 && this.rebuild());
  }

  protected rebuild(): void {
    const activitys = GameLogic.Modules.Activity.getActiveDatasbyShowType(this.showType);
    this.SetActive(activitys.length > 0);
    this.parts.list.show(activitys, (cell, activity) => cell.SetData(activity));
    this.SetToggleActive(activitys.length > 1);
  }
}
