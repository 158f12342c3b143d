/*
 * The icon starts blank: without a `PropID` the component falls back to 1, which is below
 * `LOWEST_ITEM_ID`.
 */
import { pictureSlot } from '@/ui/kit';
import { ImgType, PropImgSimple } from './PropImgSimple';

export function itemIcon(size: number, imgType = ImgType.Item): PropImgSimple {
  return pictureSlot(size).node.addComponent(PropImgSimple, { imgType });
}
