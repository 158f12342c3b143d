import { isValid } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import type { AnyView } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';

/** A view that is opened once and from then on only hidden and shown, so that it keeps what was typed. */
class KeptView {
  private view: AnyView | undefined;

  constructor(private readonly type: ViewType.GuideMakerView | ViewType.GMHomeCmdView) {}

  get active(): boolean {
    return isValid(this.view) && this.view.node.active;
  }

  /** A view that was closed meanwhile, as all are at a change of map, is opened anew. */
  set active(value: boolean) {
    if (isValid(this.view)) {
      this.view.node.active = value;
      return;
    }
    UIManager.Instance.openView(this.type, (_error, view) => {
      this.view = view;
      if (view) view.node.active = value;
    });
  }
}

/** Shows and hides the guide maker and the home command view. */
export class GuideMaker_Switcher {
  private readonly _makerView = new KeptView(ViewType.GuideMakerView);
  private readonly _homecmdView = new KeptView(ViewType.GMHomeCmdView);

  set makerActive(value: boolean) {
    this._makerView.active = value;
  }

  set homeActive(value: boolean) {
    this._homecmdView.active = value;
  }

  SwitchShow(): void {
    this.makerActive = !this._makerView.active;
  }

  SwitchShowHome(): void {
    this.homeActive = !this._homecmdView.active;
  }
}
