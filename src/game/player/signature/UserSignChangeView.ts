/*
 * Takes a new signature, counts its characters during typing, and sends it unless it is empty. The
 * user module gets a callback that informs the opener and then closes the view.
 */
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Label } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { EditorParams } from '../EditorParams';
import { SIGNATURE_MAX_LENGTH } from '../nameRules';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /**
     * Required here, as the view reads the present signature and the callback from it.
     */
    [ViewType.UserSignChangeView]: EditorParams;
  }
}

interface UserSignChangeParts {
  readonly numLabel: Label;
  readonly editBox: EditBox;
  readonly okBtn: SimpleButton;
}

/** Changes the player's signature. The present one shows as the empty field's placeholder. */
export class UserSignChangeView extends UIViewBase<UserSignChangeParts, ViewType.UserSignChangeView> {
  override OnEnterStart(): void {
    const { editBox, okBtn } = this.parts;
    const { placeholder } = editBox.parts;
    if (placeholder) placeholder.text = this.GetParam().str ?? '您还没设置个性签名';
    // The subscription is handed to the view's cleanup, so it does not outlive the view.
    this.addCleanup(editBox.changed.on(() => this.refreshEditNum()));
    okBtn.RegisterClickFunction(this.onOk, this);
    // Fills the counter once at the start, as the subscription reports only later edits.
    this.refreshEditNum();
  }

  private refreshEditNum(): void {
    this.parts.numLabel.text = `${this.parts.editBox.text.length}/${SIGNATURE_MAX_LENGTH}`;
  }

  private onOk(): void {
    const { text } = this.parts.editBox;
    // The present signature is only a placeholder and not part of the text, so confirming an
    // untouched field ends in this tip.
    if (text === '') TipsUtil.ShowFloat('请输入个性签名');
    else GameLogic.Modules.User.send_ChangeUserSign(text, () => this.changeComplete());
  }

  private changeComplete(): void {
    const { okFunc, tar } = this.GetParam();
    okFunc.call(tar);
    // The opener is told even if the reply comes after the view has closed; only the closing
    // depends on the view still being there.
    if (this.isValid) this.SelfClose();
  }
}
