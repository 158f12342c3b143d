/*
 * Builds the chat strip, a dark bar with an icon, a tag and one line of text, and attaches
 * ChatArticle to fill it and react to taps.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { dotOn, label, picture, row, space, surface, TOUCH_SIZE, tag, tappable, text } from '@/widgets/kit';
import { ChatArticle } from './ChatArticle';
import { ChatArticle_RedPoint } from './ChatArticle_RedPoint';

export function chatStrip({ badge = false } = {}): ChatArticle {
  const btnLabel = label('', { ...text.overlaySmall, width: 300, align: 'left', overflow: 'ellipsis' });
  const title = tag('', 'blue');
  const bar = row(
    { surface: surface.darkChip, height: 52, gap: space.xs, padding: { x: space.s } },
    picture('icon/speech-balloon', 36),
    title.node,
    btnLabel,
  );
  // The tappable root has the height TOUCH_SIZE, independent of the bar's 52.
  const root = row({ name: 'chatContent', height: TOUCH_SIZE }, bar);
  // Only a strip made with badge set gets the unread dot.
  if (badge) root.with(ChatArticle_RedPoint, { ID: RedpointID.RD_Chat, redPointNode: dotOn(bar), isInitActive: true });
  return root.addComponent(ChatArticle, { articleBtn: tappable(root, { btnLabel }), title: title.label });
}
