import { framedHead } from '@/game/player/cells/playerCells.prefab';
import { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { label, row, space, text } from '@/widgets/kit';

/** A head and a name that shrinks to fit beside it. */
export function partnerCard(headSize: number, nameWidth: number): UserInfo_item {
  const head = framedHead(headSize);
  const nameLab = label('', { ...text.strong, size: text.small.size, width: nameWidth, align: 'left' });
  return row({ gap: space.s }, head, nameLab).addComponent(UserInfo_item, { ...head, nameLab });
}
