import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { ActionDragPlantView } from './drag/ActionDragPlantView';

/** How far up a finger must move on a seed or a tool to take it out of its view. */
export const DRAG_OUT_DISTANCE = 15;

type OverlayUser = (overlay: ActionDragPlantView) => void;

/** Owns the one overlay that follows a drag over the fields. */
export class Action_DragPlant {
  private _dragview: ActionDragPlantView | undefined;
  /** Those who asked while the overlay was loading. */
  private waiting: OverlayUser[] = [];

  SetFlower(flowerId: number): void {
    this._getView((overlay) => overlay.SetFlowerId(flowerId));
  }

  SetWater(): void {
    this._getView((overlay) => overlay.SetWater());
  }

  SetHavest(): void {
    this._getView((overlay) => overlay.SetHavest());
  }

  ShowDragView(): void {
    this._getView();
  }

  /** Also calls off an overlay that is still loading. */
  CloseDragView(): void {
    this._dragview = undefined;
    this.waiting = [];
    UIManager.Instance.CloseView(ViewType.ActionDragPlantView);
  }

  cutdownDrag(): void {
    if (this._dragview) this._dragview.cutDownDrag();
    else this.CloseDragView();
  }

  private _getView(use?: OverlayUser): void {
    if (this._dragview?.isValid) {
      use?.(this._dragview);
      return;
    }
    if (use) this.waiting.push(use);
    UIManager.Instance.Open(ViewType.ActionDragPlantView, { params: (overlay) => this.hold(overlay) });
  }

  private hold(overlay: ActionDragPlantView): void {
    this._dragview = overlay;
    for (const use of this.waiting.splice(0)) use(overlay);
  }
}
