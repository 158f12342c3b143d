import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { ViewType } from '@/ui/ViewType';

export interface CheckLockParts {
  /** Also the id of the `action` row that opens the feature. */
  readonly viewType: ViewType;
  readonly lockImg: Node;
}

/** The lock on a button whose feature is not open yet. It takes no taps: the action hub refuses them. */
export class MainUI_checkLock extends Component<CheckLockParts> {
  private isLocked = false;

  override onLoad(): void {
    listen(this, EventID.USER_LV_UPDATE, this.lockStatusCheck);
    listen(this, EventID.MAIN_TASK_CHANGE, this.lockStatusCheck);
  }

  checkIsLock(): void {
    const action = CJTable.Instance.Config_action_map.get(this.parts.viewType);
    if (!action) return;
    this.isLocked = !GameLogic.Modules.CanDo.CheckActionFunctionOpen(action, false);
    this.parts.lockImg.active = this.isLocked;
  }

  private lockStatusCheck(): void {
    if (this.isLocked) this.checkIsLock();
  }
}
