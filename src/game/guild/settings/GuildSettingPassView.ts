import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { EditBox, Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { PASSWORD_MAX_LENGTH } from '../guildApi';
import { PasswordMode } from './passwordMode';

export interface GuildPasswordParts {
  /** What only the president sees. */
  readonly setPassword: Node;
  readonly tgl: SimpleToggle;
  readonly edit: EditBox;
  readonly ok: SimpleButton;
}

/** Both sides of the lock on a guild's home: the president sets it, and a visitor asks the server to open it. */
export class GuildSettingPassView extends UIViewBase<GuildPasswordParts, ViewType.GuildSettingPassView> {
  override OnEnterDone(): void {
    const { setPassword, tgl, edit, ok } = this.parts;
    const isSetting = this.GetParam().type === PasswordMode.Set;
    setPassword.active = isSetting;
    tgl.isCheck = true;
    if (isSetting) edit.text = GameLogic.Modules.Guild.guild?.password ?? '';
    ok.RegisterClickFunction(isSetting ? this.set : this.check, this);
  }

  private set(): void {
    const isLocking = this.parts.tgl.isCheck;
    const password = isLocking ? this.parts.edit.text : '';
    // An empty password would leave the home open.
    if (isLocking && (password === '' || password.length > PASSWORD_MAX_LENGTH)) {
      TipsUtil.ShowFloat('密码不符合要求');
      return;
    }
    void GameLogic.Modules.Guild.req_setHomePassword(password, () => {
      TipsUtil.ShowFloat(isLocking ? '密码设置成功' : '密码清除成功');
      if (this.isValid) this.SelfClose();
    });
  }

  /** A visitor who has closed the dialog meanwhile stays where they are. */
  private check(): void {
    const { info, func } = this.GetParam();
    void GameLogic.Modules.Guild.req_checkHomePassword(info.guildId, this.parts.edit.text, () => {
      if (!this.isValid) return;
      this.SelfClose();
      func?.();
    });
  }
}
