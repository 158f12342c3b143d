import { label, picture, row, space, surface, TOUCH_SIZE, tag, tappable, text } from '@/widgets/kit';
import { ChatArticle } from './ChatArticle';

export function chatStrip(): ChatArticle {
  const btnLabel = label('', { ...text.overlaySmall, width: 300, align: 'left' });
  const bar = row(
    { surface: surface.darkChip, height: 52, gap: space.xs, padding: { x: space.s } },
    picture('icon/speech-balloon', 36),
    tag('世界', 'blue').node,
    btnLabel,
  );
  const root = row({ name: 'chatContent', height: TOUCH_SIZE }, bar);
  return root.addComponent(ChatArticle, { articleBtn: tappable(root, { btnLabel }) });
}
