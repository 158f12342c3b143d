import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

const CHAT_GUIDE = 103501;
const TAP_STEP = 1;

/**
 * The one-line strip of the world chat, and the way into the channel list.
 * TODO(chat): show the world channel's last message as the button's caption, and wear `ChatArticle_RedPoint`.
 */
export class ChatArticle extends Component<{ readonly articleBtn: SimpleButton }> {
  override onLoad(): void {
    this.parts.articleBtn.RegisterClickFunction(this.onClick, this);
  }

  private onClick(): void {
    ActionCtrl.Instance.OpenView_Action(ViewType.ChatView);
    GameLogic.Modules.Guide.checkUINextStep(CHAT_GUIDE, TAP_STEP);
  }
}
