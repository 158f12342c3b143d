/*
 * Draws one mail as a list row and passes a click on to whoever registered for it. `InitEmail`
 * keeps the mail object, whose status can change, so the read-state event needs no details: the
 * row looks at its own mail again.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTime } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { Component, type Label, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { type MailInfo, MailStatus } from '../mailApi';
import type { EmailItem_RedPoint } from './EmailItem_RedPoint';

export interface EmailItemParts {
  readonly readNode: Node;
  readonly txtTag: Label;
  readonly txtName: Label;
  readonly txtTime: Label;
  readonly icon: UIView_cdn_res;
  readonly btnOpen: SimpleButton;
  readonly badge: EmailItem_RedPoint;
}

/** One mail in the list. */
export class EmailItem extends Component<EmailItemParts> {
  private mailInfo: MailInfo | undefined;

  override onLoad(): void {
    listen(this, EventID.EMAIL_READSTATE_UPDATE, this.RefreshReadState);
  }

  InitEmail(mail: MailInfo): void {
    const { txtName, txtTime, badge } = this.parts;
    this.mailInfo = mail;
    txtName.text = tlan(mail.title);
    txtTime.text = formatTime(mail.mailTime);
    badge.SetEmailId(mail.mailId);
    this.RefreshReadState();
  }

  RegisterClickFunction(open: (mail: MailInfo) => void, target: object | undefined): void {
    // The mail is looked up at the click, not at registration, so a reused cell opens the one it
    // shows now. An unfilled cell ignores the click.
    this.parts.btnOpen.RegisterClickFunction(() => this.mailInfo && open.call(target, this.mailInfo), target);
  }

  RefreshReadState(): void {
    if (!this.mailInfo) return;
    const { icon, txtTag, readNode } = this.parts;
    const isRead = this.mailInfo.status === MailStatus.Done;
    // Being done outranks having a reward: a claimed mail with attachments gets the same icon as a
    // read text, and the reward icon is left to those not yet claimed.
    if (isRead) void icon.SetResURL('emailview/yj_xin_xftb02');
    else if (this.mailInfo.reward) void icon.SetResURL('emailview/yj_xin_lbtb');
    else void icon.SetResURL('emailview/yj_xin_xftb01');
    txtTag.text = tlan(isRead ? '已读' : '未读');
    readNode.active = isRead;
  }
}
