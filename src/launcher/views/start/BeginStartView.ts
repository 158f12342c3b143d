import { AudioCtrl } from '@/base/AudioCtrl';
import type { Button } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** Called when the player taps start. */
    [ViewType.BeginStartView]: () => void;
  }
}

/** The start button, for whose tap the start-up sequence waits. */
export class BeginStartView extends UIViewBase<{ readonly begin: Button }, ViewType.BeginStartView> {
  override OnEnterStart(): void {
    this.parts.begin.clicked.once(() => this.OnBeginGame());
  }

  OnBeginGame(): void {
    AudioCtrl.playSfx('click');
    this.GetParam()();
    this.SelfClose();
  }
}
