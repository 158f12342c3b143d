/*
 * Lights the badge of a single row by asking the mailbox about that row's mail; with no id set it
 * stays dark.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** Lit while one mail is new. */
export class EmailItem_RedPoint extends RedPointBase {
  private mailId: number | undefined;

  SetEmailId(mailId: number): void {
    this.mailId = mailId;
    this.check();
  }

  checkRedPointState(): boolean {
    return this.mailId !== undefined && GameLogic.Modules.Email.MailData.MailState(this.mailId);
  }
}
