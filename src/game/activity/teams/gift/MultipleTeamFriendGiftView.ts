import { CDHelper } from '@/base/CDHelper';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { showEach } from '@/widgets/showEach';
import type { TeamInfo } from '../TeamInfo';
import type { Lottery_FriendGiftItem } from './Lottery_FriendGiftItem';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.MultipleTeamFriendGiftView]: { readonly teamInfo: TeamInfo };
  }
}

export interface FriendGiftViewParts {
  readonly giftList: readonly Lottery_FriendGiftItem[];
}

const REVEAL_SECONDS = 2;

/** The choice of one gift for the partner. */
export class MultipleTeamFriendGiftView extends UIViewBase<FriendGiftViewParts, ViewType.MultipleTeamFriendGiftView> {
  /** The pick that is on its way, or has succeeded. */
  private picked: number | undefined;

  override OnEnterDone(): void {
    const { giftList } = this.parts;
    showEach(giftList, this.GetParam().teamInfo.friendReward, (cell, gift) => cell.InitGift(gift));
    for (const [index, cell] of giftList.entries()) {
      cell.SetData(index);
      cell.RegisterClickFunction(this.pick, this);
    }
  }

  private async pick(index: number): Promise<void> {
    if (this.picked !== undefined) return;
    this.markPicked(index);
    const { friendId } = this.GetParam().teamInfo.info;
    const reward = await GameLogic.Modules.Activity.teams.req_MultipleTeam_SendGift_Friend(friendId, index);
    if (reward === undefined) return this.markPicked(undefined);
    if (this.isValid) this.parts.giftList[index]?.InitGift(reward);
    // Not a timer of the view: the turntable waits for the event also when the player has closed this early.
    const leave = () => {
      if (this.isValid) this.SelfClose();
      EventMgr.emit(EventID.MULTIPLETEAM_AUTO_DRAWREWARD);
    };
    CDHelper.Instance.Once(leave, null, REVEAL_SECONDS);
  }

  private markPicked(index: number | undefined): void {
    this.picked = index;
    if (!this.isValid) return;
    for (const { parts } of this.parts.giftList) {
      parts.btnSelect.SetEnable(index === undefined);
      if (index === undefined) parts.btnSelect.isCheck = false;
    }
  }
}
