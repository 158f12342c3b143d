import { ActivityShowType } from '../activityApi';
import { ActivityColumn } from './ActivityColumn';

/** The column below the activity button. */
export class MainUI_ActivityBar extends ActivityColumn {
  protected readonly showType = ActivityShowType.ActivityBar;

  initAllActivity(): void {
    this.rebuild();
  }
}
