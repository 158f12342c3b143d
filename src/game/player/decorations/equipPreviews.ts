/*
 * Shows the selected decoration large, with its name and the time it has left. The editor page
 * calls SetInfo on each selection and refresh; that sets the words and leaves the picture to the
 * subclass through showPicture. The preview of a frame also needs a head to put inside, which
 * comes in as a second argument.
 */
import { wlan } from '@/base/functions';
import { SECONDS_PER_DAY } from '@/base/time';
import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import type { UserInfo_BackgroundImg } from '../cells/UserInfo_BackgroundImg';
import type { UserInfo_HeadFrame } from '../cells/UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from '../cells/UserInfo_HeadIcon';
import type { UserInfo_Title } from '../cells/UserInfo_Title';
import type { EquipInfo } from './UserInfoUtil';

export interface PreviewWords {
  readonly nameLabel: Label;
  readonly timeLabel: Label;
}

/** The selected decoration, large, with its name and how long it stays the player's. */
export abstract class EquipPreview<Pictures = unknown> extends Component<Pictures & PreviewWords> {
  info: EquipInfo | undefined;

  protected abstract showPicture(itemId: number): void;

  SetInfo(info: EquipInfo): void {
    this.info = info;
    this.showPicture(info.cfg.id);
    this.parts.nameLabel.text = tlan(info.cfg.name);
    this.parts.timeLabel.text = info.data ? validityText(info.data.expireTime) : '';
    // Hidden for a decoration that is not owned, since there is no bag entry to take a time from.
    this.parts.timeLabel.node.active = info.data !== null;
  }
}

/** Previews a head. */
export class UserInfo_EquipHeadItem extends EquipPreview<{ readonly headIcon: UserInfo_HeadIcon }> {
  protected showPicture(itemId: number): void {
    this.parts.headIcon.SetHeadId(itemId);
  }
}

/** Previews a frame around a head. */
export class UserInfo_EquipHeadFrameItem extends EquipPreview<{
  readonly headIcon: UserInfo_HeadIcon;
  readonly headFrame: UserInfo_HeadFrame;
}> {
  /**
   * The head id is optional so that the method still fits the one in EquipPreview, which takes the
   * decoration alone.
   */
  override SetInfo(info: EquipInfo, headId?: number): void {
    super.SetInfo(info);
    this.parts.headIcon.SetHeadId(headId);
  }

  /**
   * Sets the frame only; the head inside it is set by SetInfo.
   */
  protected showPicture(itemId: number): void {
    this.parts.headFrame.SetHeadFrameId(itemId);
  }
}

/** Previews a title. */
export class UserInfo_EquipTitleItem extends EquipPreview<{ readonly titleIcon: UserInfo_Title }> {
  protected showPicture(itemId: number): void {
    this.parts.titleIcon.SetUserTitleId(itemId);
  }
}

/** Previews a card background. */
export class UserInfo_EquipInfoBgItem extends EquipPreview<{ readonly img: UserInfo_BackgroundImg }> {
  protected showPicture(itemId: number): void {
    this.parts.img.SetBackgroundId(itemId);
  }
}

/**
 * Counts a day that has begun as a whole one: with 90000 seconds left, 90000 / 86400 is about 1.04
 * and gives 2 days. A time already past gives 0 rather than a negative number.
 */
function validityText(expireTime: number): string {
  const daysLeft = Math.max(0, Math.ceil((expireTime - ZqCore.now) / SECONDS_PER_DAY));
  // An expireTime of 0 or less means that it never runs out, and the days worked out above are not
  // used.
  return wlan('有效期：{0}', expireTime > 0 ? `${daysLeft}天` : '永久');
}
