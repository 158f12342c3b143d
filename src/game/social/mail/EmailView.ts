import { GameLogic } from '@/core/GameLogic';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { EmailList } from './EmailList';

export interface EmailViewParts {
  readonly emailList: EmailList;
  /** Leads from an open mail back to the list; the backdrop closes the view from anywhere. */
  readonly btnClose: SimpleButton;
}

/** The mailbox, fetched anew at each opening. */
export class EmailView extends UIViewBase<EmailViewParts, ViewType.EmailView> {
  override OnEnterStart(): void {
    const { emailList, btnClose } = this.parts;
    btnClose.RegisterClickFunction(
      () => (emailList.OpenEmailState ? emailList.OnBackEmailList() : this.SelfClose()),
      this,
    );
    this.OnP(2);
    this.keepUpToDate(this.load);
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.parts.emailList.InitList();
  }

  private load(): void {
    const onMail = () => (this.isSettled ? this.parts.emailList.Refresh() : this.ReP(1));
    void GameLogic.Modules.Email.req_EmailInit(onMail, this.FailP);
  }
}
