import { type MailInfo, MailStatus, type MailType } from './mailApi';

/** The mailbox as one fetch brought it. */
export class MailData {
  private readonly mails: MailInfo[];

  constructor(mails: readonly MailInfo[]) {
    this.mails = SortList(mails);
  }

  /** As a later fetch brought it. A mail that is on show keeps its record. */
  renewed(mails: readonly MailInfo[]): MailData {
    return new MailData(mails.map((mail) => Object.assign(this.find(mail.mailId) ?? {}, mail)));
  }

  get Hasempty(): boolean {
    return this.mails.length === 0;
  }

  GetMailListByType(type: MailType): MailInfo[] {
    return SortList(this.mails.filter((mail) => mail.type === type));
  }

  hasNewMail(type: number): boolean {
    return this.mails.some((mail) => mail.type === type && mail.status === MailStatus.New);
  }

  /** Whether the mail is there, and still new. */
  MailState(mailId: number): boolean {
    return this.find(mailId)?.status === MailStatus.New;
  }

  OpenMail(mailId: number): boolean {
    const mail = this.find(mailId);
    if (mail) mail.status = MailStatus.Done;
    return mail !== undefined;
  }

  DelEmailByIds(mailId: number): void {
    const index = this.mails.map((mail) => mail.mailId).lastIndexOf(mailId);
    if (index >= 0) this.mails.splice(index, 1);
  }

  has(mail: MailInfo): boolean {
    return this.mails.includes(mail);
  }

  private find(mailId: number): MailInfo | undefined {
    return this.mails.find((mail) => mail.mailId === mailId);
  }
}

/** The new ones first, and the oldest first among equals. A mail of any other status is left out. */
function SortList(mails: readonly MailInfo[]): MailInfo[] {
  return [MailStatus.New, MailStatus.Done].flatMap((status) =>
    mails.filter((mail) => mail.status === status).sort((a, b) => a.mailTime - b.mailTime),
  );
}
