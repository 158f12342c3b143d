/** The tab that lists a mail. */
export enum MailType {
  System = 1,
  Social = 2,
}

export enum MailStatus {
  /** Not read, or its attachments are not claimed. */
  New = 0,
  Done = 1,
}

export interface MailInfo {
  readonly mailId: number;
  readonly type: MailType;
  status: MailStatus;
  readonly mailTime: number;
  /** These three are text keys, or the texts themselves. */
  readonly title: string;
  readonly sender: string;
  readonly content: string;
  /** Plain texts that follow the content. */
  readonly params: string[];
  /** Item strings joined by ";"; empty without attachments. */
  readonly reward: string;
}

type NoFields = Record<never, never>;

declare module '@/net/ApiMap' {
  interface ApiMap {
    'mail.mailInfo': { args: []; reply: { mailList?: MailInfo[] } };
    /** Marks a text as read, and hands out attachments. */
    'mail.openMail': { args: [mailId: number]; reply: NoFields };
    'mail.openAllMail': { args: [mailIds: number[]]; reply: NoFields };
    'mail.deleteMail': { args: [mailIds: number[]]; reply: NoFields };
  }
}
