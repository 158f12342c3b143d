import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { GuideStep } from '../GuideFile';
import type { ActionMaskView } from './ActionMaskView';

export enum ActionMaskType {
  None = 0,
  BlockAll = 1,
  Guide = 2,
  Reconnect = 3,
}

export interface MaskRequest {
  readonly maskType: ActionMaskType;
  readonly guideStep?: GuideStep;
}

/** Opens the mask view on first use, and from then on only shows, arranges and hides it. */
export class Action_Mask {
  private view: ActionMaskView | undefined;
  private opening: Promise<void> | undefined;
  /** The latest request; it is all that counts once the view is there. */
  private wanted: { readonly request: MaskRequest; readonly waitBlock: boolean } | undefined;

  get isMasked(): boolean {
    return this.view?.node.active ?? false;
  }

  /** False when the view cannot be opened; the next request tries again. */
  async ShowActionMask(request: MaskRequest, waitBlock: boolean): Promise<boolean> {
    this.wanted = { request, waitBlock };
    await this.apply();
    return this.view !== undefined;
  }

  async HideActionMask(): Promise<void> {
    this.wanted = undefined;
    await this.apply();
  }

  /** Once the view is open, this takes effect inside the call. */
  private apply(): Promise<void> | undefined {
    const { view, wanted } = this;
    if (!view) {
      this.opening ??= this.open().finally(() => {
        this.opening = undefined;
      });
      return this.opening;
    }
    if (wanted) view.RefreshMaskRect(wanted.request);
    view.setActive(wanted !== undefined);
    if (wanted?.waitBlock) view.SetblockAll(true);
    return undefined;
  }

  private open(): Promise<void> {
    return new Promise((resolve) => {
      UIManager.Instance.openView(ViewType.ActionMaskView, (_error, view) => {
        // The view's class lies in a bundle of its own, so only its type is known here.
        this.view = view as ActionMaskView | undefined;
        if (view) void this.apply();
        resolve();
      });
    });
  }
}
