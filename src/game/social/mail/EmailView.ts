import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { EmailList } from './EmailList';

export interface EmailViewParts {
  readonly emailList: EmailList;
  /** Leads from an open mail back to the list; the backdrop closes the view from anywhere. */
  readonly btnClose: SimpleButton;
}

/** The mailbox, fetched anew at each opening, and when new mail comes. */
export class EmailView extends UIViewBase<EmailViewParts, ViewType.EmailView> {
  override OnEnterStart(): void {
    const { emailList, btnClose } = this.parts;
    btnClose.RegisterClickFunction(
      () => (emailList.OpenEmailState ? emailList.OnBackEmailList() : this.SelfClose()),
      this,
    );
    this.keepLoaded((done, fail) => GameLogic.Modules.Email.req_EmailInit(done, fail), RedDotType.mail);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.parts.emailList.Refresh();
  }
}
