import { platform } from '@/engine';
import { App } from '@/launcher/App';
import { UIViewBase } from '@/ui/UIViewBase';
import type { SimpleButton } from '../SimpleButton';

/** Tells the player that the connection is gone for good. Its one way out is to start the game again. */
export class PrompView extends UIViewBase<{ readonly restartBtn: SimpleButton }> {
  override OnEnterStart(): void {
    this.parts.restartBtn.RegisterClickFunction(this.restart, this);
  }

  private restart(): void {
    if (App.isWx) App.WX?.restartMiniProgram();
    else platform().page.reload();
  }
}
