import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox } from '@/engine';
import type { EditorParams } from '@/game/player/EditorParams';
import { nameProblem } from '@/game/player/nameRules';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.GuildNameModifyView]: EditorParams;
  }
}

export interface GuildNameParts {
  readonly editBox: EditBox;
  readonly cancelBtn: SimpleButton;
  readonly okBtn: SimpleButton;
}

/** Renames the guild, by the rules of a player's name. */
export class GuildNameModifyView extends UIViewBase<GuildNameParts, ViewType.GuildNameModifyView> {
  override OnEnterStart(): void {
    this.parts.cancelBtn.RegisterClickFunction(this.SelfClose, this);
    this.parts.okBtn.RegisterClickFunction(this.confirm, this);
  }

  private confirm(): void {
    const name = this.parts.editBox.text;
    const problem = nameProblem(name);
    if (problem) TipsUtil.ShowFloat(problem);
    else void GameLogic.Modules.Guild.req_modifyName(name, () => this.finish());
  }

  private finish(): void {
    const { okFunc, tar } = this.GetParam();
    okFunc.call(tar);
    if (this.isValid) this.SelfClose();
  }
}
