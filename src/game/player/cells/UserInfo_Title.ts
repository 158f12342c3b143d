import { tlan } from '@/config/tlan';
import { SimpleButton, type SimpleButtonParts } from '@/widgets/SimpleButton';
import { type DecorationParts, showDecoration } from './showDecoration';

/** A player's title: its ribbon, with its name as the caption. Blank for a player without one. */
export class UserInfo_Title extends SimpleButton<unknown, SimpleButtonParts & DecorationParts> {
  usertitleId = 0;

  SetUserTitleId(titleId = 0): void {
    this.usertitleId = titleId;
    if (titleId <= 0) {
      this.parts.icon.frame = undefined;
      this.SetLabal('');
      return;
    }
    const item = showDecoration(this.parts.icon, titleId);
    if (item) this.SetLabal(tlan(item.name));
  }
}
