/*
 * Shows one emoji and, on a tap, emits CHAT_SEND_MSG with its key. SetEmojiIcon keeps the key that
 * send reads later, so a cell that is given another emoji sends the new one without registering
 * its click again.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { Component } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { ChatMsg_emojiIcon } from '../ChatMsg_emojiIcon';
import { ChatMsgType } from '../chatApi';

/** One emoji of the picker; a tap sends it. */
export class ChatContent_EmojiItem extends Component<{
  readonly emoji: ChatMsg_emojiIcon;
  readonly btn: SimpleButton;
}> {
  private emojikey = '';

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.send, this);
  }

  SetEmojiIcon(emojiKey: string): void {
    this.emojikey = emojiKey;
    this.parts.emoji.SetEmojiIcon(emojiKey);
  }

  private send(): void {
    EventMgr.emit(EventID.CHAT_SEND_MSG, { Params1: ChatMsgType.Emoji, Params2: this.emojikey });
  }
}
