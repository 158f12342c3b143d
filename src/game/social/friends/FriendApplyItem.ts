/*
 * Shows one friend request as a list row with buttons to accept or refuse it. The buttons are
 * bound in `onLoad` and read `askerId` when clicked, so `setData` can give the row another player
 * without binding them again.
 */
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { RequestGuide } from '../friendGuides';

export interface FriendApplyItemParts {
  readonly userItem: UserInfo_item;
  readonly btn_yes: SimpleButton;
  readonly btn_no: SimpleButton;
}

/** One friend request. */
export class FriendApplyItem extends Component<FriendApplyItemParts> {
  private askerId = 0;

  get acceptButton(): Node {
    return this.parts.btn_yes.node;
  }

  override onLoad(): void {
    this.parts.btn_yes.RegisterClickFunction(this.accept, this);
    this.parts.btn_no.RegisterClickFunction(() => GameLogic.Modules.friendManager.refuseApply([this.askerId]), this);
  }

  setData(asker: ShowUserInfo_Data): void {
    this.askerId = asker.userId;
    this.parts.userItem.SetData(asker);
  }

  private accept(): void {
    const { friendManager, Guide } = GameLogic.Modules;
    // With a full friend list only a message appears and nothing is sent. The tutorial moves on in
    // the callback handed to the manager, not at the tap.
    if (friendManager.isFull) TipsUtil.ShowFloat(tlan('Error_code_52001'));
    else friendManager.agreeApply([this.askerId], () => Guide.checkUINextStep(RequestGuide.id, RequestGuide.accept));
  }
}
