import { GameLogic } from '@/core/GameLogic';
import { RedPointBase } from '@/core/redpoint/RedPointBase';

/** The world channel has unread messages. */
export class ChatArticle_RedPoint extends RedPointBase {
  checkRedPointState(): boolean {
    return (GameLogic.Modules.Chat.getWorldChannel()?.UnreadMsgCount ?? 0) > 0;
  }
}
