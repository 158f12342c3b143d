import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { restartGame } from '@/launcher/restartGame';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { SimpleButton } from '../SimpleButton';

/** Tells the player that the connection is gone for good. Its one way out is to start the game again. */
export class PrompView extends UIViewBase<{ readonly restartBtn: SimpleButton }> {
  override OnEnterStart(): void {
    this.parts.restartBtn.RegisterClickFunction(restartGame, this);
    // Not even the curtain may cover it.
    listen(this, EventID.OPEN_VIEW, () => UIManager.Instance.setViewTop(this));
  }
}
