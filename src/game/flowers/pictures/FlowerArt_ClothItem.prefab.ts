import { node } from '@/engine';
import { pictureSlot, tappable } from '@/widgets/kit';
import { FlowerArt_ClothItem } from './FlowerArt_ClothItem';
import { FlowerCloth_Sprite } from './FlowerCloth_Sprite';

export interface ArrangementPictureOptions {
  /** Whether layers that have changed fade in. */
  readonly fade?: boolean;
  /** Whether a tap opens the arrangement's tip; it does by default. */
  readonly tip?: boolean;
}

/** A square picture of an arrangement; its layers are sharp up to a side of 480. */
export function arrangementPicture(size: number, options: ArrangementPictureOptions = {}): FlowerArt_ClothItem {
  const { fade = false, tip = true } = options;
  const elment = () => {
    const sprite = pictureSlot(size);
    return sprite.node.addComponent(FlowerCloth_Sprite, { sprite });
  };
  const content = node();
  const root = node({ name: 'arrangementPicture', width: size, height: size }, content);
  const btnClick = tip ? tappable(root) : undefined;
  return root.addComponent(FlowerArt_ClothItem, { elment, content, btnClick, isStartAni: fade });
}
