/*
 * Fills the head bar from the user module and keeps it current. On load it registers the two click
 * handlers, subscribes to the user events and then runs each refresh once, since values that were
 * set earlier raise no new event. Each refresh reads the current state from the module; an event's
 * payload is used only to tell which part of the look changed.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { GameLogic } from '@/core/GameLogic';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, type Label, type ProgressBar } from '@/engine';
import type { UserInfo_HeadFrame } from '@/game/player/cells/UserInfo_HeadFrame';
import type { UserInfo_HeadIcon } from '@/game/player/cells/UserInfo_HeadIcon';
import { ProfileType } from '@/game/player/ProfileType';
import type { UserManager } from '@/game/player/UserManager';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface HeadBarParts {
  readonly lvLabel: Label;
  readonly userNameLabel: Label;
  /**
   * Optional: refreshLevel skips the progress when there is no bar, as with the parts that
   * headBar() passes.
   */
  readonly expBar?: ProgressBar;
  readonly prosperityLabel: Label;
  readonly vipBtn: SimpleButton;
  readonly headframe: UserInfo_HeadFrame;
  readonly headicon: UserInfo_HeadIcon;
}

/** The player's face, level, name, prosperity and VIP level. */
export class MainUI_HeadBar extends Component<HeadBarParts> {
  /**
   * Read in a field initialiser, so the parts have to be set before the subclass's fields are.
   * MainView hands this node out as its Head.
   */
  readonly headNode = this.parts.headicon.node;

  override onLoad(): void {
    this.parts.headicon.RegisterClickFunction(this.onHeadClick, this);
    this.parts.vipBtn.RegisterClickFunction(this.onVipClick, this);
    listen(this, EventID.USER_MONEY_UPDATE, this.refreshLevel);
    listen(this, EventID.USER_LV_UPDATE, this.refreshLevel);
    listen(this, EventID.USER_FIGHTING_CHANGED, this.refreshProsperity);
    listen(this, EventID.USER_NAME_CHANGED, this.refreshName);
    // Params1 carries the profile key that changed. The arrow unwraps it, because refreshLook
    // takes a key and not an event.
    listen(this, EventID.ROLE_EQUIP_CHANGED, ({ Params1 }) => this.refreshLook(Params1));
    listen(this, EventID.USER_VIP_UPDATE, this.refreshVip);
    this.refreshVip();
    this.refreshLevel();
    this.refreshLook(ProfileType.Head_Id);
    this.refreshProsperity();
    this.refreshLook(ProfileType.Head_Frame);
    this.refreshName();
  }

  private get user(): UserManager {
    return GameLogic.Modules.User;
  }

  private refreshVip(): void {
    // A negative VIP level hides the button; level 0 still shows it.
    this.parts.vipBtn.node.active = this.user.VipLevel >= 0;
    this.parts.vipBtn.SetLabal(wlan('LV{0}', this.user.VipLevel));
  }

  private refreshLevel(): void {
    const { exp, NextUpgradeExp = 0, level } = this.user.userInfo;
    if (this.parts.expBar) this.parts.expBar.progress = exp / NextUpgradeExp;
    this.parts.lvLabel.text = level;
  }

  /**
   * Acts on the head picture and the head frame only. Another profile key passes through without
   * effect, so the event can be forwarded unfiltered.
   */
  private refreshLook(key: ProfileType): void {
    const { profileInfo } = this.user;
    if (key === ProfileType.Head_Id) this.parts.headicon.SetHeadId(profileInfo.GetProfile(key).info);
    if (key === ProfileType.Head_Frame) this.parts.headframe.SetHeadFrameId(profileInfo.GetProfile(key).info);
  }

  private refreshProsperity(): void {
    this.parts.prosperityLabel.text = this.user.userInfo.fighting;
  }

  private refreshName(): void {
    // A missing name becomes an empty text.
    this.parts.userNameLabel.text = this.user.profileInfo.GetProfile(ProfileType.UserName).info || '';
  }

  private onHeadClick(): void {
    this.user.ShowUserInfo(this.user.UserID);
  }

  /**
   * The view opens only if the unlock check passes, so a tap on a locked VIP feature goes no
   * further than that check.
   */
  private onVipClick(): void {
    if (GameLogic.Modules.Unlock.checkIsUnlock(Function_ID.VIP_1048, true)) UIManager.Instance.Open(ViewType.VIPView);
  }
}
