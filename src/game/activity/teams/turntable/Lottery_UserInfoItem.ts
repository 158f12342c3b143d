/*
 * Shows a player's card or an invite prompt for one team id, depending on whether the teams data
 * has an entry for it. The id passed in is kept, so that a team update event can redraw the slot
 * without the list rendering it again.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';

export interface Lottery_UserInfoItemParts {
  readonly userInfo: UserInfo_item;
  readonly joinNode: Node;
  readonly selectedMark: Node;
}

/** A team slot beside the turntable's house: the partner, or a prompt to invite one. */
export class Lottery_UserInfoItem extends Component<Lottery_UserInfoItemParts> {
  private teamId = 0;

  override onLoad(): void {
    listen(this, EventID.MULTIPLETEAM_TEAMINFO_UPDATE, this.OnRefreshTeamInfo_EventCallBack);
  }

  InitUserInfo(teamId: number): void {
    const { userInfo, joinNode } = this.parts;
    const teamInfo = GameLogic.Modules.Activity.teams.GetTeamProgressInfo(teamId);
    this.teamId = teamId;
    joinNode.active = !teamInfo;
    userInfo.node.active = !joinNode.active;
    // A team without user info still shows the card, with whatever it held before.
    if (teamInfo?.userInfo) userInfo.SetData(teamInfo.userInfo);
  }

  setSelected(selected: boolean): void {
    this.parts.selectedMark.active = selected;
  }

  private OnRefreshTeamInfo_EventCallBack(): void {
    this.InitUserInfo(this.teamId);
  }
}
