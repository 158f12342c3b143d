/*
 * Both flag dialogs take the same parameters: a callback, the object it runs on, and a starting
 * place in the list. OK leads from `selectOk` through the overridable `selectHandler` to that
 * callback, while cancel closes without calling it.
 */
import { CJTable } from '@/config/CJTable';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildInfo_Flag } from '../GuildInfo_Flag';

interface FlagChoice {
  backFunc(flagId: number): void;
  tar: object;
  /** The place in the list to start on. */
  index: number;
}

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.GuildFlagSelectView]: FlagChoice;
    [ViewType.GuildFlagModifyView]: FlagChoice;
  }
}

export interface FlagSelectParts {
  readonly listView: VirtualList<GuildInfo_Flag>;
  readonly okBtn: SimpleButton;
  readonly cancelBtn: SimpleButton;
}

/** Lists every flag, and hands the chosen one back to its opener. */
export class GuildFlagSelectView extends UIViewBase<FlagSelectParts, ViewType.GuildFlagSelectView> {
  private readonly flagcfgs = CJTable.Instance.Config_guild_flag_map.values();

  override OnEnterStart(): void {
    this.parts.okBtn.RegisterClickFunction(this.selectOk, this);
    this.parts.cancelBtn.RegisterClickFunction(this.SelfClose, this);
  }

  override OnEnterDone(): void {
    const { listView } = this.parts;
    listView.show(this.flagcfgs, (cell, { id }) => cell.SetFlag(id));
    listView.selectedIndex = this.GetParam().index;
  }

  /**
   * The callback may close this view itself, so `isValid` is asked again before closing. A
   * subclass can put work ahead of this step by calling it later, from a reply.
   */
  protected selectHandler(flagId: number): void {
    const { backFunc, tar } = this.GetParam();
    backFunc.call(tar, flagId);
    if (this.isValid) this.SelfClose();
  }

  private selectOk(): void {
    // With nothing selected the lookup gives undefined, and OK leaves the dialog open.
    const flag = this.flagcfgs[this.parts.listView.selectedIndex];
    if (flag) this.selectHandler(flag.id);
  }
}
