/*
 * Puts `FlyItem` on the icon's own node, so moving and scaling it carries the picture.
 */
import { FlyItem } from './FlyItem';
import { itemIcon } from './PropImgSimple.prefab';

export function flyItem(): FlyItem {
  const img = itemIcon(110);
  return img.node.set({ name: 'flyItem' }).addComponent(FlyItem, { img });
}
