/*
 * Builds an item cell with a name and no count, and covers it with a veil and lock picture that
 * LikedFlower switches. At size 112 the picture measures about 36.
 */
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { box, picture, pin, surface } from '@/widgets/kit';
import { LikedFlower } from './LikedFlower';

export function likedFlower(size: number): LikedFlower {
  const item = itemCell(size, { count: 'none', name: true });
  const mark = pin(picture('icon/locked', size * 0.32), { right: 6, bottom: 6 });
  const lock = pin(box({ ...surface.veil, radius: size * 0.19 }, { name: 'Lock', width: size, height: size }, mark), {
    top: 0,
  });
  return item.node.add(lock).addComponent(LikedFlower, { item, lock });
}
