/*
 * Remembers the id of the last message read in each channel. The stored text is parsed once, when
 * the instance is built; from then on reads come from the map, and each change writes the whole
 * map back.
 */
import { Singleton } from '@/base/Singleton';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';

export interface ReadMark {
  readonly channelKey: string;
  readonly msgId: number;
}

/** How far the player has read each channel, kept on the device as "4_0:12,1_100007:3". */
export class ChatMsgUnreadHandler extends Singleton {
  private readonly marks = loadMarks();

  static get Instance(): ChatMsgUnreadHandler {
    return ChatMsgUnreadHandler.GetInstance();
  }

  setLastUnreadMsg({ channelKey, msgId }: ReadMark): void {
    this.marks.set(channelKey, msgId);
    ZqLocalSave.SetValue(ZqLocalSaveKey.UNREAD_CHAT_MESSAGES, [...this.marks].map((mark) => mark.join(':')).join(','));
  }

  /**
   * A channel without a mark gives 0, so its unread count equals the id of its last message.
   */
  getLastUnreadMsgIdByKey(channelKey: string): number {
    return this.marks.get(channelKey) ?? 0;
  }
}

function loadMarks(): Map<string, number> {
  const marks = new Map<string, number>();
  for (const piece of ZqLocalSave.GetValue(ZqLocalSaveKey.UNREAD_CHAT_MESSAGES, '').split(',')) {
    const [key = '', id = '', ...rest] = piece.split(':');
    const msgId = Number.parseInt(id, 10);
    // Skips a piece with a second colon or without a leading number in its id: "4_0:12" sets 12
    // under 4_0, "4_0:x" sets nothing.
    if (rest.length === 0 && Number.isFinite(msgId)) marks.set(key, msgId);
  }
  return marks;
}
