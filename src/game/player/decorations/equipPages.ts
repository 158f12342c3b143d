/*
 * Gives the shared editor page its four kinds. Each class names its decoration type, and the base
 * page does the listing, selecting and sending. Heads, frames and backgrounds each change one step
 * of that.
 */
import { GameLogic } from '@/core/GameLogic';
import { DecorationType, ProfileType } from '../ProfileType';
import type {
  UserInfo_EquipHeadFrameItem,
  UserInfo_EquipHeadItem,
  UserInfo_EquipInfoBgItem,
  UserInfo_EquipTitleItem,
} from './equipPreviews';
import { UserInfo_EquipPage } from './UserInfo_EquipPage';
import type { EquipInfo } from './UserInfoUtil';

/** The page of heads. */
export class UserInfo_EquipHead extends UserInfo_EquipPage<UserInfo_EquipHeadItem> {
  readonly type = DecorationType.Head;

  protected override equipFunc(): void {
    // An entry that is no longer alive is not sent; the page is reread instead. The comparison
    // with false lets a missing entry through to the base method, which ignores it.
    if (this.selected?.data?.IsAlive === false) this.refreshView();
    else super.equipFunc();
  }
}

/** The page of frames, each previewed around the head in use. */
export class UserInfo_EquipHeadFrame extends UserInfo_EquipPage<UserInfo_EquipHeadFrameItem> {
  readonly type = DecorationType.HeadFrame;

  /**
   * Draws the same frame again after the head in use has changed, without touching the list or the
   * selection.
   */
  refreshHead(): void {
    if (this.selected) this.showPreview(this.selected);
  }

  protected override showPreview(candidate: EquipInfo): void {
    // Read at each preview, so the frame is shown around the head that the profile holds at that
    // moment.
    const headId = GameLogic.Modules.User.profileInfo.GetProfile(ProfileType.Head_Id).info;
    this.parts.mainEquipItem.SetInfo(candidate, headId);
  }
}

/** The page of titles. */
export class UserInfo_EquipTitle extends UserInfo_EquipPage<UserInfo_EquipTitleItem> {
  readonly type = DecorationType.Title;
}

/** The page of card backgrounds, which have no badges. */
export class UserInfo_EquipInfoBg extends UserInfo_EquipPage<UserInfo_EquipInfoBgItem> {
  readonly type = DecorationType.Background;
  /**
   * Selecting a background then skips ClickNewItem.
   */
  protected override readonly clearsBadges = false;
}
