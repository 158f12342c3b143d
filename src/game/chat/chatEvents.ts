import type { Node } from '@/engine';
import type { ChatMsgData } from './ChatMsgData';
import type { ChatMsgDataChannel } from './ChatMsgDataChannel';
import type { ChatMsgType } from './chatApi';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The channel has a new last message. */
    [EventID.CHATVIEW_UPDATE_CHANNEL]: { Params1: ChatMsgDataChannel };
    [EventID.CHAT_UPDATE_UNREAD]: { Params1: ChatMsgDataChannel };
    [EventID.CHAT_Get_NEWMSG]: { Params1: ChatMsgData };
    /** Whether the pickers' panel is open. */
    [EventID.CHAT_OPEN_BOTTOM]: { Params1: boolean };
    /** The item id or the emoji key that was picked. */
    [EventID.CHAT_SEND_MSG]:
      | { Params1: ChatMsgType.Item; Params2: number }
      | { Params1: ChatMsgType.Emoji; Params2: string };
    /** The head that was held, and its message. */
    [EventID.CHATCONTENTVIEW_SHOWATBTN]: { Params1: boolean; Params2: Node; Params3: ChatMsgData };
    [EventID.Chat_JumpTo_MsgID]: { Params1: number };
  }
}
