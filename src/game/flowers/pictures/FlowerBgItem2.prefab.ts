/*
 * Builds the round flower cell in two forms, bare and with a name below. Both start from `disc`,
 * which makes the background and the icon, and then add their own component.
 */
import { node } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { column, label, pictureSlot, text } from '@/widgets/kit';
import { Flower_Bg2 } from './Flower_Bg';
import { FlowerBgItem2, FlowerBgItem2Name } from './FlowerBgItem2';

function disc(size: number) {
  // The icon takes 0.72 of the disc, about 75 for the default 104.
  const parts = { bg: pictureSlot(size).node.addComponent(Flower_Bg2), propImg: itemIcon(size * 0.72) };
  return { parts, root: node({ width: size, height: size }, parts.bg, parts.propImg) };
}

export function roundFlowerCell(size = 104): FlowerBgItem2 {
  const { root, parts } = disc(size);
  return root.addComponent(FlowerBgItem2, parts);
}

export function namedFlowerCell(size = 104): FlowerBgItem2Name {
  const { root, parts } = disc(size);
  // Wider than the disc by 16, so 120 at the default size.
  const nameLabel = label('', { ...text.small, width: size + 16, height: 34 });
  return column({}, root, nameLabel).addComponent(FlowerBgItem2Name, { ...parts, nameLabel });
}
