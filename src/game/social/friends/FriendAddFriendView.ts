/*
 * Looks up one player by id and sends them a friend request on a second click. The search checks
 * the entry, asks the friend manager and passes the result to `showFound`, which sets `userData`
 * together with the row and the hint, so that the add button acts on the player on show. Before
 * asking, the lists already held are checked, and an obstacle found there is shown instead of
 * sending.
 */
import { StringIsEmpty } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Label, Node } from '@/engine';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { friendCounterText } from './friendCounter';

export interface FriendAddFriendViewParts {
  readonly editBox: EditBox;
  readonly okBtn: SimpleButton;
  readonly clearBtn: SimpleButton;
  readonly playerInfo: Node;
  readonly tipPanel: Node;
  readonly userItem: UserInfo_item;
  readonly btn_yes: SimpleButton;
  readonly cntLab: Label;
}

/** Finds a player by their id, and asks them to be a friend. */
export class FriendAddFriendView extends UIViewBase<FriendAddFriendViewParts, ViewType.FriendAddFriendView> {
  private userData: ShowUserInfo_Data | undefined;

  override OnEnterStart(): void {
    const { okBtn, clearBtn, btn_yes } = this.parts;
    okBtn.RegisterClickFunction(this.search, this);
    clearBtn.RegisterClickFunction(() => this.showFound(undefined), this);
    btn_yes.RegisterClickFunction(this.ask, this);
    // Starts in the empty state, with the hint shown and the row hidden.
    this.showFound(undefined);
  }

  override OnEnterDone(): void {
    this.parts.cntLab.text = friendCounterText();
  }

  private search(): void {
    const { User, friendManager } = GameLogic.Modules;
    const { editBox } = this.parts;
    // Kept for comparison when the reply comes. After a search for 12 and an edit to 123, the
    // answer for 12 is dropped, as is one that comes after the dialog has closed.
    const entry = editBox.text;
    if (StringIsEmpty(entry)) return;
    const userId = Number(entry);
    // `12a` becomes NaN and `000` becomes 0, so both get the format message.
    if (!Number.isFinite(userId) || userId === 0) TipsUtil.ShowFloat(tlan('输入格式有误'));
    else if (userId === User.UserID) TipsUtil.ShowFloat(tlan('这是您自己哦！'));
    else friendManager.findSearch(userId, (player) => this.isValid && editBox.text === entry && this.showFound(player));
  }

  /**
   * Without a player the input box is emptied too, which also makes a reply still on its way fail
   * the comparison in `search`.
   */
  private showFound(player: ShowUserInfo_Data | undefined): void {
    const { playerInfo, tipPanel, userItem, editBox } = this.parts;
    this.userData = player;
    playerInfo.active = player !== undefined;
    tipPanel.active = player === undefined;
    if (player) userItem.SetData(player);
    else editBox.text = '';
  }

  private ask(): void {
    if (!this.userData) return;
    const { userId } = this.userData;
    const obstacle = obstacleToAsking(userId);
    if (obstacle) TipsUtil.ShowFloat(obstacle);
    else GameLogic.Modules.friendManager.addFriend(userId, () => TipsUtil.ShowFloat(tlan('申请已发送!')));
  }
}

/** As far as the lists held can tell; the server has the last word. */
function obstacleToAsking(userId: number): string | undefined {
  const { friendManager } = GameLogic.Modules;
  // The first obstacle wins: somebody who is already a friend is reported as such even when the
  // friend list is full.
  if (friendManager.checkIsFriend(userId)) return tlan('已经是好友!');
  if (friendManager.checkIsBlack(userId)) return tlan('当前玩家在黑名单中!');
  if (friendManager.isFull) return tlan('您的好友数量已达上限!');
  return friendManager.HasApplyAddFriend(userId) ? tlan('repeatedly_add_friends_tip') : undefined;
}
