import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { type MailInfo, MailStatus } from '../mailApi';
import { Email_MsgInfo, type Email_MsgInfoParts } from './Email_MsgInfo';
import type { Email_PropItem } from './Email_PropItem';

export interface Email_MsgInfo_RewardParts extends Email_MsgInfoParts {
  readonly rewardList: VirtualList<Email_PropItem>;
  readonly btnDraw: SimpleButton;
}

/** An opened mail with attachments. It can be deleted only once they are claimed. */
export class Email_MsgInfo_Reward extends Email_MsgInfo<Email_MsgInfo_RewardParts> {
  override onLoad(): void {
    super.onLoad();
    this.parts.btnDraw.RegisterClickFunction(this.claim, this);
  }

  override InitEmail(mail: MailInfo): void {
    super.InitEmail(mail);
    this.RefreshRewardList();
    this.parts.rewardList.scrollTo(0);
  }

  private RefreshRewardList(): void {
    if (!this.isValid || !this.mailInfo) return;
    const { reward, status } = this.mailInfo;
    this.parts.rewardList.show(PropUtil.GetPropCount_ByString_Total(reward), (cell, pc) => cell.InitReward(pc, status));
    this.RefreshDrawState(status === MailStatus.New);
  }

  private RefreshDrawState(isUnclaimed: boolean): void {
    this.parts.btnDraw.node.active = isUnclaimed;
    this.parts.btnDel.node.active = !isUnclaimed;
  }

  private claim(): void {
    if (this.mailInfo) void GameLogic.Modules.Email.req_OpenEmail(this.mailInfo.mailId, () => this.RefreshRewardList());
  }
}
