import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';

/** What lights a mail badge. */
export enum MailBadge {
  /** A new mail of the type given to `SetEmailType`, in the mailbox held. */
  NewOfType = 1,
  ServerFlag = 2,
}

/** The badge of a mail tab, and of the menu's mail entry. */
export class Email_RedPoint extends RedPointBase<RedPointParts & { readonly typeList: readonly MailBadge[] }> {
  private emailType = 0;

  SetEmailType(type: number): void {
    this.emailType = type;
    this.check();
  }

  checkRedPointState(): boolean {
    return this.parts.typeList.some((source) =>
      source === MailBadge.NewOfType
        ? GameLogic.Modules.Email.MailData.hasNewMail(this.emailType)
        : RedPointUtil.GetRedDotStateByRedType(RedDotType.mail),
    );
  }
}
