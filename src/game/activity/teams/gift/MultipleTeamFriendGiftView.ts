import { CDHelper } from '@/base/CDHelper';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { closeIfUnanswered } from '@/core/tips/closeIfUnanswered';
import { NetApi } from '@/net/NetApi';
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
  override OnEnterDone(): void {
    closeIfUnanswered(this, NetApi.MultipleTeam_SendGift_Friend);
    for (const [index, cell] of this.parts.giftList.entries()) {
      cell.SetData(index);
      cell.RegisterClickFunction(this.pick, this);
    }
    this.showGifts();
  }

  /** The turntable may have gone on to another team whose gift is waiting too. */
  override onUpdateData(): void {
    this.showGifts();
  }

  private showGifts(): void {
    const { giftList } = this.parts;
    showEach(giftList, this.GetParam().teamInfo.friendReward, (cell, gift) => cell.InitGift(gift));
    this.markPicked(undefined);
  }

  private async pick(index: number): Promise<void> {
    const { teamInfo } = this.GetParam();
    const isShown = () => this.isValid && this.GetParam().teamInfo === teamInfo;
    // The tick waits for the reply, since another pick may be on its way.
    this.markPicked(undefined);
    const { teams } = GameLogic.Modules.Activity;
    const reward = await teams.req_MultipleTeam_SendGift_Friend(teamInfo.info.friendId, index);
    if (reward === undefined) return;
    if (isShown()) {
      this.parts.giftList[index]?.InitGift(reward);
      this.markPicked(index);
    }
    // Not a timer of the view: the turntable waits for the event also when the player has closed this early.
    const leave = () => {
      if (isShown()) this.SelfClose();
      EventMgr.emit(EventID.MULTIPLETEAM_AUTO_DRAWREWARD);
    };
    CDHelper.Instance.Once(leave, null, REVEAL_SECONDS);
  }

  private markPicked(picked: number | undefined): void {
    for (const [index, { parts }] of this.parts.giftList.entries()) {
      parts.btnSelect.SetEnable(picked === undefined);
      parts.btnSelect.toggle.setSilently(index === picked);
    }
  }
}
