import { GameLogic } from '@/core/GameLogic';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ZqCore } from '@/launcher/ZqCore';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { DecoData } from '../deco/DecoData';
import { HUD_Base } from './HUD_Base';

export interface DecoSelectorParts {
  readonly btn_recycle: SimpleButton;
  readonly btn_cancel: SimpleButton;
  /** Turns the decoration. */
  readonly btn_refresh: SimpleButton;
  readonly btn_ok: SimpleButton;
  /** Shows the item's tip. */
  readonly btn_search: SimpleButton;
}

/** The buttons that follow the selected decoration. */
export class HUD_DecoSelector extends HUD_Base<DecoSelectorParts> {
  private _decoItem: DecoData | undefined;

  override start(): void {
    const { btn_recycle, btn_cancel, btn_refresh, btn_ok, btn_search } = this.parts;
    const actions = ActionCtrl.Instance;
    this.onClick(btn_recycle, '回收', () => actions.RecycleDeco());
    this.onClick(btn_cancel, '取消', () => actions.CancelDecoState());
    btn_refresh.RegisterClickFunction(() => GameLogic.Modules.Deco.ChangeDecoDirection(), this);
    this.onClick(btn_ok, '确认', () => actions.SaveDecoState());
    this.onClick(btn_search, '搜索', () => actions.ShowDecoTip());
  }

  InitView(): void {
    this._decoItem = GameLogic.Modules.Deco.GetCurrentDecoData();
    this.parts.btn_recycle.SetEnableWithGray(this._decoItem?.unitModel.Can_Recycle ?? false);
    this.RefreshPosition();
  }

  RefreshPosition(): void {
    if (this._decoItem) this.SetHudLocalPositionByWorldPosition(this._decoItem.ShowingPosition);
  }

  private onClick(button: SimpleButton, logLine: string, action: () => void): void {
    button.RegisterClickFunction(() => {
      ZqCore.todo(logLine);
      action();
    }, this);
  }
}
