/*
 * Shows an opened mail and offers to delete it once its status is done. `InitEmail` splits the
 * work: `InitMessage` writes the texts once per opening, and `showState` handles what depends on
 * the status, so that the read-state event can repeat it without moving the reader's scroll
 * position. Subclasses extend `showState`.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { formatTime } from '@/base/functions';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, escapeRichText, type Label, type RichText, type ScrollView } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { type MailInfo, MailStatus } from '../mailApi';

export interface Email_MsgInfoParts {
  readonly txtName: Label;
  readonly txtTime: Label;
  readonly txtSender: Label;
  readonly txtContent: RichText;
  readonly paper: ScrollView;
  readonly btnDel: SimpleButton;
}

/** One mail, opened. It can be deleted once it is read, or its attachments are claimed. */
export class Email_MsgInfo<Parts extends Email_MsgInfoParts = Email_MsgInfoParts> extends Component<Parts> {
  protected mailInfo: MailInfo | undefined;

  override onLoad(): void {
    this.parts.btnDel.RegisterClickFunction(this.deleteMail, this);
    // Called through `this` at the time of the event, so an override in a subclass runs too.
    // Before the first mail nothing happens.
    listen(this, EventID.EMAIL_READSTATE_UPDATE, () => this.mailInfo && this.showState(this.mailInfo));
  }

  InitEmail(mail: MailInfo): void {
    this.mailInfo = mail;
    this.InitMessage(mail);
    this.showState(mail);
  }

  protected showState({ status }: MailInfo): void {
    this.parts.btnDel.node.active = status === MailStatus.Done;
  }

  /**
   * Only the parameters are escaped, so markup in the content still works, while a parameter such
   * as `<b>` appears as plain characters.
   */
  private InitMessage({ title, sender, mailTime, content, params }: MailInfo): void {
    const { txtName, txtSender, txtTime, txtContent, paper } = this.parts;
    txtName.text = tlan(title);
    txtSender.text = tlan('发件人：') + tlan(sender);
    txtTime.text = formatTime(mailTime);
    // The parameters may be names that other players chose.
    txtContent.text = tlan(content) + escapeRichText(params.join(''));
    paper.scrollToOffset(0);
  }

  private deleteMail(): void {
    // The panel does not close itself; `EmailList` goes back to the list on the delete event.
    if (this.mailInfo) void GameLogic.Modules.Email.req_EmailDel([this.mailInfo.mailId]);
  }
}
