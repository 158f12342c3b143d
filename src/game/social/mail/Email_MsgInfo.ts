import { formatTime } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, escapeRichText, type Label, type RichText, type ScrollView } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { MailInfo } from '../mailApi';

export interface Email_MsgInfoParts {
  readonly txtName: Label;
  readonly txtTime: Label;
  readonly txtSender: Label;
  readonly txtContent: RichText;
  readonly paper: ScrollView;
  readonly btnDel: SimpleButton;
}

/** One mail, opened. */
export class Email_MsgInfo<Parts extends Email_MsgInfoParts = Email_MsgInfoParts> extends Component<Parts> {
  protected mailInfo: MailInfo | undefined;

  override onLoad(): void {
    this.parts.btnDel.RegisterClickFunction(this.deleteMail, this);
  }

  /** Without a mail the panel is blank, and has nothing to delete. */
  InitEmail(mail: MailInfo | undefined): void {
    this.mailInfo = mail;
    this.parts.btnDel.node.active = mail !== undefined;
    this.InitMessage();
  }

  private InitMessage(): void {
    const { txtName, txtSender, txtTime, txtContent, paper } = this.parts;
    const mail = this.mailInfo;
    txtName.text = mail ? tlan(mail.title) : '';
    txtSender.text = mail ? tlan('发件人：') + tlan(mail.sender) : '';
    txtTime.text = mail ? formatTime(mail.mailTime) : '';
    // The parameters may be names that other players chose.
    txtContent.text = mail ? tlan(mail.content) + escapeRichText(mail.params.join('')) : '';
    paper.scrollToOffset(0);
  }

  private deleteMail(): void {
    if (this.mailInfo) void GameLogic.Modules.Email.req_EmailDel([this.mailInfo.mailId]);
  }
}
