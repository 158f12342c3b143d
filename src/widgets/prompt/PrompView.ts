import { restartGame } from '@/launcher/restartGame';
import { UIViewBase } from '@/ui/UIViewBase';
import type { SimpleButton } from '../SimpleButton';

/** Tells the player that the connection is gone for good. Its one way out is to start the game again. */
export class PrompView extends UIViewBase<{ readonly restartBtn: SimpleButton }> {
  override OnEnterStart(): void {
    this.parts.restartBtn.RegisterClickFunction(restartGame, this);
  }
}
