/*
 * Keeps the mailbox and passes its changes to the server. A fetch replaces the held mail data;
 * opening, claiming and deleting wait for the server's answer and then change that data in place.
 * Opening and claiming share markOpened, which updates the badge, tells the screens and shows what
 * was gained.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { PropUtil } from '@/game/items/PropUtil';
import type { ReplyBase } from '@/net/ApiMap';
import { Request } from './Email_Model';
import { MailData } from './MailData';
import { MailType } from './mailApi';

/** The mailbox. It is fetched whole for its screen; while that is closed, only the badge tells of new mail. */
export class EmailManager extends ModuleManagerBase {
  private readonly request = new Request();
  private mailData = new MailData([]);

  /** Empty until the first fetch. */
  get MailData(): MailData {
    return this.mailData;
  }

  async req_EmailInit(complete: () => void, failed?: () => void): Promise<void> {
    const reply = await this.request.req_EmailInitMsg();
    if (!reply) return failed?.();
    // The fetch puts a new MailData in place of the old one, so callers should read it through the
    // getter and not keep it. A reply without a list leaves the held mails as they are.
    if (reply.mailList) this.mailData = this.mailData.renewed(reply.mailList);
    RedPointUtil.noteFetched(RedDotType.mail);
    complete();
  }

  /** Reads a text, or claims a mail's attachments. */
  async req_OpenEmail(mailId: number, complete?: () => void): Promise<void> {
    this.markOpened([mailId], await this.request.req_OpenEmail(mailId));
    complete?.();
  }

  async req_OneKeyMsg(mailIds: number[], complete?: () => void): Promise<void> {
    this.markOpened(mailIds, await this.request.req_OneKeyMsg(mailIds));
    complete?.();
  }

  async req_EmailDel(mailIds: number[], complete?: () => void): Promise<void> {
    await this.request.req_DelEmail(mailIds);
    // Reached after the server has agreed, so a refused deletion leaves the mails listed.
    for (const mailId of mailIds) this.mailData.DelEmailByIds(mailId);
    complete?.();
    EventMgr.emit(EventID.EMAIL_DELETE_UPDATE);
  }

  CheckEmailRedState(): void {
    const hasNew = [MailType.System, MailType.Social].some((type) => this.mailData.hasNewMail(type));
    RedPointUtil.followList(RedDotType.mail, hasNew);
  }

  /**
   * The mails are marked first, so that both the badge and the listeners of the event see them as
   * read. A reply without items, as for a plain text, opens no reward panel.
   */
  private markOpened(mailIds: readonly number[], { deltaItems = [] }: ReplyBase): void {
    for (const mailId of mailIds) this.mailData.OpenMail(mailId);
    this.CheckEmailRedState();
    EventMgr.emit(EventID.EMAIL_READSTATE_UPDATE);
    if (deltaItems.length > 0) PropUtil.ShowRewardPanel_AddBag(deltaItems);
  }
}
