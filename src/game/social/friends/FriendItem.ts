/*
 * Fills one cell of the friend list from a player's record and connects its two buttons to the
 * home visit and the private chat. A cell can be given another friend at any time, so `setData`
 * rewrites all that the row shows, and both click handlers use the record last stored there
 * instead of one bound at registration.
 */
import { formatPassTimes } from '@/base/functions';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { VisitGuide } from '../friendGuides';

export interface FriendItemParts {
  readonly userItem: UserInfo_item;
  readonly onLineLab: Label;
  readonly outLineLab: Label;
  readonly baifangBtn: SimpleButton;
  readonly chatBtn: SimpleButton;
}

/** One friend: when they were last seen, and the ways to their home and to a talk with them. */
export class FriendItem extends Component<FriendItemParts> {
  private userData: ShowUserInfo_Data | undefined;

  get visitButton(): Node {
    return this.parts.baifangBtn.node;
  }

  override onLoad(): void {
    this.parts.baifangBtn.RegisterClickFunction(this.visit, this);
    this.parts.chatBtn.RegisterClickFunction(this.chat, this);
  }

  setData(friend: ShowUserInfo_Data): void {
    const { userItem, onLineLab, outLineLab } = this.parts;
    // Without `userInfo` the friend counts as offline with a last login of 0, since `online` is
    // then undefined and not 1.
    const { online, lastLoginTime = 0 } = friend.userInfo ?? {};
    this.userData = friend;
    userItem.SetData(friend);
    onLineLab.node.active = online === 1;
    outLineLab.node.active = online !== 1;
    outLineLab.text = formatPassTimes(lastLoginTime);
  }

  private visit(): void {
    // A click before the first `setData` has no friend to act on and is dropped.
    if (!this.userData) return;
    const { Home, Guide } = GameLogic.Modules;
    // The button has to stay until the friend's door has opened.
    void Home.req_visit(this.userData.userId).then(() => Guide.checkUINextStep(VisitGuide.id, VisitGuide.visit));
  }

  private chat(): void {
    if (!this.userData) return;
    const channel = GameLogic.Modules.Chat.GetOrCreatePrivateChannel(this.userData.userId);
    ActionCtrl.Instance.OpenView_Action(ViewType.ChatContentView, channel);
  }
}
