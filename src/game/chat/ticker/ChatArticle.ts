import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

const CHAT_GUIDE = 103501;
const TAP_STEP = 1;

/** The one-line strip of the world chat, and the way into the channel list. */
export class ChatArticle extends Component<{ readonly articleBtn: SimpleButton; readonly title: Label }> {
  /** Of the message on show. */
  private shownId = 0;

  override onLoad(): void {
    this.parts.title.text = localize('世界');
    this.parts.articleBtn.RegisterClickFunction(this.onClick, this);
  }

  override start(): void {
    listen(this, EventID.CHATVIEW_UPDATE_CHANNEL, this.showLastMsg);
    // The strip is usually there before the channel list, which may also give another message the number on show.
    listen(this, EventID.CHAT_Inited, () => {
      this.shownId = 0;
      this.showLastMsg();
    });
    this.showLastMsg();
  }

  private showLastMsg(): void {
    const message = GameLogic.Modules.Chat.getWorldChannel()?.lastMsg;
    if (!message || message.i === this.shownId) return;
    this.shownId = message.i;
    this.parts.articleBtn.SetLabal(message.ShortMsg);
  }

  private onClick(): void {
    ActionCtrl.Instance.OpenView_Action(ViewType.ChatView);
    GameLogic.Modules.Guide.checkUINextStep(CHAT_GUIDE, TAP_STEP);
  }
}
