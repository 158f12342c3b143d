import { ActivityShowType } from '../activityApi';
import { ActivityColumn } from './ActivityColumn';

/** The column below the recharge button. */
export class MainUI_ChargeIconBar extends ActivityColumn {
  protected readonly showType = ActivityShowType.ChargeBar;

  InitAllActivity(): void {
    this.rebuild();
  }
}
