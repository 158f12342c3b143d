import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import { ProfileType } from '../ProfileType';
import type { ShowUserInfo_Data } from '../ShowUserInfo_Data';
import type { UserInfo_HeadFrame } from './UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from './UserInfo_HeadIcon';

/** A layout shows a value by handing over its label. */
export interface UserInfo_itemParts {
  readonly headFrame: UserInfo_HeadFrame;
  readonly headIcon: UserInfo_HeadIcon;
  readonly lvLab?: Label;
  readonly vipLab?: Label;
  readonly nameLab?: Label;
  readonly fightingLab?: Label;
  /** Whether a tap on the head opens the player's card; it does by default. */
  readonly headActive?: boolean;
}

/** Any player in brief: head, frame, level, and where the layout has them name, VIP level and prosperity. */
export class UserInfo_item extends Component<UserInfo_itemParts> {
  userData: ShowUserInfo_Data | undefined;

  override onLoad(): void {
    const { headIcon, headActive = true } = this.parts;
    if (!headActive) return;
    headIcon.RegisterClickFunction(this.openCard, this);
    // The row around the head may be a button too.
    headIcon.PropagationStopped = true;
  }

  SetData(player: ShowUserInfo_Data): void {
    const { headFrame, headIcon, nameLab, vipLab, lvLab, fightingLab } = this.parts;
    this.userData = player;
    headFrame.SetHeadFrameId(player.GetProfileValue(ProfileType.Head_Frame));
    headIcon.SetHeadId(player.GetProfileValue(ProfileType.Head_Id));
    if (nameLab) nameLab.text = player.name;
    if (vipLab) vipLab.text = `VIP${player.VIPLevel ?? 0}`;
    if (lvLab) lvLab.text = String(player.userInfo?.level ?? '');
    if (fightingLab) fightingLab.text = String(player.userInfo?.fighting ?? '');
  }

  private openCard(): void {
    if (this.userData) GameLogic.Modules.User.ShowUserInfo(this.userData.userId);
  }
}
