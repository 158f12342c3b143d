import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';

/** The picture of one emoji. */
export class ChatMsg_emojiIcon extends Component<{ readonly emojiIcon: UIView_cdn_res }> {
  private emojiKey = '';

  /** The key may be another player's text, so the path is made of the table's own numbers. Others show nothing. */
  SetEmojiIcon(emojiKey: string): void {
    if (emojiKey === this.emojiKey) return;
    this.emojiKey = emojiKey;
    const { emojiIcon } = this.parts;
    const group = GameLogic.Modules.Chat.getEmojiCfgByChatmsg(emojiKey);
    const emojiId = group?.emojiIds.find((id) => `${group.id}#${id}` === emojiKey);
    emojiIcon.sprite.frame = undefined;
    void emojiIcon.SetResURL(group && emojiId !== undefined ? `chat_emoji/${group.id}/${emojiId}` : '');
  }
}
