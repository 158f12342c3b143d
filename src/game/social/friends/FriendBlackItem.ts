/*
 * Shows one blocked player as a list row and unblocks them once the player has confirmed.
 */
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** One blocked player. */
export class FriendBlackItem extends Component<{ readonly userItem: UserInfo_item; readonly delBtn: SimpleButton }> {
  setData(player: ShowUserInfo_Data, onUnblocked: () => void): void {
    // These closures hold the player and callback of this call, so the button is bound in
    // `setData` each time and not once on loading.
    const unblock = (confirmed: boolean) =>
      confirmed && GameLogic.Modules.friendManager.friendUnBlack(player.userId, onUnblocked);
    const ask = () => TipsUtil.ShowConfirm(tlan('您是否将其移出您的黑名单？'), unblock, this);
    this.parts.userItem.SetData(player);
    this.parts.delBtn.RegisterClickFunction(ask, this);
  }
}
