/*
 * Builds an emoji node from a CDN picture of the given size and attaches the component that later
 * sets its image.
 */
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { ChatMsg_emojiIcon } from './ChatMsg_emojiIcon';

export function emojiPicture(size: number): ChatMsg_emojiIcon {
  const emojiIcon = cdnPicture('', size);
  return emojiIcon.node.set({ name: 'emoji' }).addComponent(ChatMsg_emojiIcon, { emojiIcon });
}
