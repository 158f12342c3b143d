/*
 * Runs the two tabs, the rows, the bulk buttons and the change between the list and an open mail.
 * The first `Refresh` sets up the tabs, and later ones redraw the current tab or leave a mail that
 * no longer exists. Rows and buttons send requests to the mail module, and the mails themselves
 * are read from its `MailData` at each redraw. `openMail` and the visible page have to change
 * together, which `open` and `OnBackEmailList` see to.
 */
import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Node, type VirtualList } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { type MailInfo, MailStatus, MailType } from '../mailApi';
import type { Email_MsgInfo } from './Email_MsgInfo';
import type { Email_MsgInfo_Reward } from './Email_MsgInfo_Reward';
import { Email_RedPoint } from './Email_RedPoint';
import type { EmailItem } from './EmailItem';

export interface EmailListParts {
  readonly notMail: Node;
  /** In the order of the mail types. */
  readonly tglGroup: readonly [SimpleToggle, SimpleToggle];
  readonly emailList: VirtualList<EmailItem>;
  readonly eamilTxt: Email_MsgInfo;
  readonly emailReward: Email_MsgInfo_Reward;
  readonly btnOneKeyDraw: SimpleButton;
  readonly btnOneKeyDel: SimpleButton;
}

/** The mailbox's list page, which gives way to one of the two panels while a mail is open. */
export class EmailList extends Component<EmailListParts> {
  /** That of the current tab, once there is one. */
  private emailType: MailType | undefined;
  /** The mails of the current tab, in the order in which it was last drawn. */
  private emailMap: MailInfo[] = [];
  private openMail: MailInfo | undefined;

  get OpenEmailState(): boolean {
    return this.openMail !== undefined;
  }

  private get readMails(): MailInfo[] {
    return this.emailMap.filter(({ status }) => status === MailStatus.Done);
  }

  override onLoad(): void {
    this.parts.btnOneKeyDraw.RegisterClickFunction(this.claimAll, this);
    this.parts.btnOneKeyDel.RegisterClickFunction(this.askToDeleteRead, this);
    listen(this, EventID.EMAIL_DELETE_UPDATE, this.OnBackEmailList);
  }

  /**
   * Waits for the first `Refresh`, because the choice of the starting tab needs the fetched mails.
   */
  private InitList(): void {
    const { tglGroup } = this.parts;
    const { MailData } = GameLogic.Modules.Email;
    for (const [index, toggle] of tglGroup.entries()) {
      // The position gives the type: the first tab is 0 + 1 = `System`, the second 1 + 1 =
      // `Social`. Reordering the tabs would therefore swap their contents.
      const type: MailType = index + 1;
      toggle.getComponent(Email_RedPoint)?.SetEmailType(type);
      // Switching a tab off also calls the handler, so only the tab that goes on is drawn.
      toggle.RegisterToggleFunction((isOn) => isOn && this.showTab(type), this);
    }
    this.RestEmailMsgState();
    const startsOnFirst = MailData.Hasempty || MailData.GetMailListByType(MailType.System).length > 0;
    // Comes last, since the first drawing depends on the handlers registered above: on this path
    // `Refresh` does not draw the list itself. With `Hasempty` false, no system mail and two
    // social ones, the second tab opens.
    tglGroup[startsOnFirst ? 0 : 1].isCheck = true;
  }

  /** After each fetch. A mail that is open stays so, unless it is gone. */
  Refresh(): void {
    const { MailData } = GameLogic.Modules.Email;
    if (!this.emailType) this.InitList();
    else if (this.openMail && !MailData.has(this.openMail)) this.OnBackEmailList();
    else this.RefreshEmailList(this.emailType);
    // Goes out after the redraw, and also reaches the panel of an open mail, which then updates
    // its buttons.
    EventMgr.emit(EventID.EMAIL_READSTATE_UPDATE);
    RedPointUtil.Check(RedpointID.RD_Email);
  }

  /**
   * Serves the close button, the delete event and a mail that has vanished alike. With no mail
   * open it simply draws the list again.
   */
  OnBackEmailList(): void {
    this.node.active = true;
    this.RestEmailMsgState();
    this.RefreshEmailList(this.emailType);
  }

  private RestEmailMsgState(): void {
    this.openMail = undefined;
    this.parts.eamilTxt.node.active = false;
    this.parts.emailReward.node.active = false;
  }

  private showTab(type: MailType): void {
    this.emailType = type;
    this.RefreshEmailList(type);
    // Another tab starts at its top, while a plain refresh of the same tab leaves the scroll
    // position alone.
    this.parts.emailList.scrollTo(0);
  }

  /**
   * The default covers a delete event that arrives before any tab was chosen, when `emailType` is
   * still undefined.
   */
  private RefreshEmailList(type = MailType.System): void {
    const { emailList, notMail, btnOneKeyDraw, btnOneKeyDel } = this.parts;
    this.emailMap = GameLogic.Modules.Email.MailData.GetMailListByType(type);
    const hasMail = this.emailMap.length > 0;
    btnOneKeyDel.SetEnableWithGray(hasMail);
    btnOneKeyDraw.SetEnableWithGray(hasMail && this.readMails.length === 0);
    notMail.active = !hasMail;
    emailList.show(
      this.emailMap,
      (cell, mail) => {
        cell.InitEmail(mail);
        cell.RegisterClickFunction(this.open, this);
      },
      'mailId',
    );
  }

  private open(mail: MailInfo): void {
    const { eamilTxt, emailReward } = this.parts;
    this.openMail = mail;
    this.node.active = false;
    // An empty `reward` means no attachments, so exactly one of the two panels becomes visible.
    eamilTxt.node.active = !mail.reward;
    emailReward.node.active = Boolean(mail.reward);
    (mail.reward ? emailReward : eamilTxt).InitEmail(mail);
    // Opening a text is what marks it as read. For a mail with attachments the same request would
    // hand them out, so it waits for the panel's claim button.
    if (!mail.reward) void GameLogic.Modules.Email.req_OpenEmail(mail.mailId);
  }

  /**
   * The ids come from the tab drawn last, so the mails of the other tab are left alone.
   */
  private claimAll(): void {
    if (this.emailMap.length === 0) TipsUtil.ShowFloat(tlan('没有可领取的邮件'));
    else void GameLogic.Modules.Email.req_OneKeyMsg(idsOf(this.emailMap));
  }

  private askToDeleteRead(): void {
    if (this.readMails.length === 0) TipsUtil.ShowFloat(tlan('没有可删除的邮件'));
    else TipsUtil.ShowConfirm(tlan('确定删除所有已读且无附件的邮件吗？'), this.deleteRead, this);
  }

  private deleteRead(confirmed: boolean): void {
    // Collected after the answer and not before the question, so mails that changed while the
    // dialog was open are judged by their present status. An empty list is not sent.
    const mailIds = idsOf(this.readMails);
    if (confirmed && mailIds.length > 0) void GameLogic.Modules.Email.req_EmailDel(mailIds);
  }
}

function idsOf(mails: readonly MailInfo[]): number[] {
  return mails.map(({ mailId }) => mailId);
}
