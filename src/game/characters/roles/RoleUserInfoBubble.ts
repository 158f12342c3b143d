/*
 * Fills a title and a name from the player's record: the own one from the user data, anyone else's
 * from the users who have joined the home. `SetUserInfo` fills them at once, and the two events
 * renew them for the own player only.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import type { UserInfo_Title } from '@/game/player/cells/UserInfo_Title';
import { ProfileType } from '@/game/player/ProfileType';
import type { Player } from './Player';

export interface RoleUserInfoBubbleParts {
  readonly title: UserInfo_Title;
  readonly txtName: Label;
}

/** The title and name over a player on the map. */
export class RoleUserInfoBubble extends Component<RoleUserInfoBubbleParts> {
  private player: Player | undefined;

  override onLoad(): void {
    // Every title is a button, but a tap on this one means the map beneath.
    this.parts.title.PreventSwallow = true;
    // Reads the player when the event comes, not when the listener is made, so it works even if
    // `onLoad` runs before `SetUserInfo`.
    const refreshOwn = () => this.player?.IsMe && this.refresh(this.player);
    listen(this, EventID.USER_NAME_CHANGED, refreshOwn);
    listen(this, EventID.ROLE_EQUIP_CHANGED, refreshOwn);
  }

  SetUserInfo(player: Player): void {
    this.player = player;
    this.refresh(player);
  }

  private refresh({ IsMe, playerId }: Player): void {
    const { User, Home } = GameLogic.Modules;
    const record = IsMe ? User.myselfBaseData : Home.HomeData.JoinUser(playerId)?.showUserInfo;
    // Without a record, the bubble keeps the title and name it already shows.
    if (!record) return;
    this.parts.title.SetUserTitleId(record.GetProfileValue(ProfileType.User_title) ?? 0);
    this.parts.txtName.text = record.name;
  }
}
