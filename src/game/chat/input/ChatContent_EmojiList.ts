/*
 * Supplies ChatPicker with one tab for each row of the emoji group table and, for the chosen
 * group, with that group's emojis as cells.
 */
import { CJTable } from '@/config/CJTable';
import { PropUtil } from '@/game/items/PropUtil';
import type { ChatContent_EmojiItem } from './ChatContent_EmojiItem';
import { ChatPicker } from './ChatPicker';

/** Offers every emoji of every group, whether or not the player owns the group's item. */
export class ChatContent_EmojiList extends ChatPicker<ChatContent_EmojiItem, number> {
  protected readonly firstKey: number = 1;

  protected tabs(): [number, string][] {
    return CJTable.Instance.Config_emoji_group_map.values().map(({ id, item_id }) => [
      id,
      PropUtil.GetPropName(item_id),
    ]);
  }

  protected show(groupId: number): void {
    // A group id without a row gives an empty list, so fill then shows the nothing node.
    const emojiIds = CJTable.Instance.Config_emoji_group_map.get(groupId)?.emojiIds ?? [];
    // Emoji 5 of group 1 gets the key "1#5".
    this.parts.list.show(emojiIds, (cell, emojiId) => cell.SetEmojiIcon(`${groupId}#${emojiId}`));
  }
}
