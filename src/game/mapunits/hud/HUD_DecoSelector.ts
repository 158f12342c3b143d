/*
 * Places the row of action buttons beside the selected decoration and passes their clicks on.
 * InitView picks up the current decoration and must be called again when the selection changes;
 * after that the base class calls RefreshPosition each frame. The place is worked out in screen
 * terms, kept between the screen's edges and the decorating panel, and then turned back into the
 * layer's own coordinates.
 */
import { GameLogic } from '@/core/GameLogic';
import { clamp, Vec2 } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ZqConst } from '@/game/map/ZqConst';
import { ScreenAdapter } from '@/launcher/ScreenAdapter';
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

/** Clear of the tallest furniture, so that the buttons never lie under the dragging finger. */
const DISTANCE = 190;
const MARGIN = 16;

/** The buttons that follow the selected decoration. */
export class HUD_DecoSelector extends HUD_Base<DecoSelectorParts> {
  /**
   * Read in InitView alone. Until it is set, RefreshPosition leaves the view where it is.
   */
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
    // With nothing selected, the button is disabled as well.
    this.parts.btn_recycle.SetEnableWithGray(this._decoItem?.unitModel.Can_Recycle ?? false);
    this.RefreshPosition();
  }

  /** Over the decoration, or under one at the top of the screen; always within reach and clear of the panel. */
  RefreshPosition(): void {
    if (!this._decoItem) return;
    // The layer moves with the ground, so its position is added here to compare with the screen's
    // edges and taken off again at the end.
    const layer = this.node.parent?.position ?? new Vec2();
    const { x, y } = this._decoItem.ShowingPosition.times(1 / this.CamMovePer()).plus(layer);
    const { x: right, y: top } = ScreenAdapter.Instance.HalfSize;
    const rightmost = right - this.node.width / 2 - MARGIN;
    const highest = top - this.node.height / 2 - MARGIN;
    // Measured from the screen's centre. With top 640, a panel of 450 and buttons 100 high, the
    // lowest place is 450 - 640 + 50 = -140 and the highest 640 - 50 - 16 = 574. A decoration at y
    // 400 would need 590, so the buttons go below it, to 210.
    const lowest = ZqConst.DecoPanelHeight - top + this.node.height / 2;
    const height = y + DISTANCE <= highest ? y + DISTANCE : y - DISTANCE;
    const place = new Vec2(clamp(x, -rightmost, rightmost), clamp(height, lowest, highest));
    this.SetHudLocalPosition(place.minus(layer));
  }

  private onClick(button: SimpleButton, logLine: string, action: () => void): void {
    button.RegisterClickFunction(() => {
      ZqCore.todo(logLine);
      action();
    }, this);
  }
}
