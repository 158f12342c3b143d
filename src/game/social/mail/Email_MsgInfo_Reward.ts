/*
 * Adds the attachments and a claim button to the opened mail. Its `showState` runs at opening and
 * again at each read-state event, so a successful claim needs no drawing code in `claim`.
 */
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

/** An opened mail with attachments. */
export class Email_MsgInfo_Reward extends Email_MsgInfo<Email_MsgInfo_RewardParts> {
  override onLoad(): void {
    // Sets up the delete button and the read-state listener, which this panel needs as well.
    super.onLoad();
    this.parts.btnDraw.RegisterClickFunction(this.claim, this);
  }

  override InitEmail(mail: MailInfo): void {
    super.InitEmail(mail);
    // The base call has already filled the list through `showState`; here it only returns to the
    // first attachment.
    this.parts.rewardList.scrollTo(0);
  }

  protected override showState(mail: MailInfo): void {
    super.showState(mail);
    const { rewardList, btnDraw } = this.parts;
    // Status 0 shows the claim button and status 1 the delete button, so unclaimed attachments
    // cannot be deleted from here.
    btnDraw.node.active = mail.status === MailStatus.New;
    rewardList.show(PropUtil.GetPropCount_ByString_Total(mail.reward), (cell, pc) => cell.InitReward(pc, mail.status));
  }

  private claim(): void {
    if (this.mailInfo) void GameLogic.Modules.Email.req_OpenEmail(this.mailInfo.mailId);
  }
}
