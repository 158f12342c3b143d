/*
 * Builds the square node for one of three kinds of picture and attaches the component that fills
 * it. `pictureOf` returns the child to place together with the parts that describe it, so the tag
 * and its picture are chosen in one place.
 */
import { type Child, node } from '@/engine';
import { at, pictureSlot } from '@/widgets/kit';
import {
  Flower_PropImgSimple,
  type FlowerPictureCaption,
  type FlowerPictureKind,
  ImgType,
} from './Flower_PropImgSimple';
import { flowerAnim } from './FlowerAnim.prefab';
import { arrangementPicture } from './FlowerArt_ClothItem.prefab';

const SMALL_FLOWER_SIZE = 125;

function pictureOf(imgType: ImgType, size: number): [Child, FlowerPictureKind] {
  if (imgType === ImgType.Image) {
    const imgSprite = pictureSlot(size);
    return [imgSprite, { imgType, imgSprite }];
  }
  if (imgType === ImgType.Spine) {
    // A size of 420 passes 420 / 125 = 3.36 to `flowerAnim` and shifts the result by -210, half
    // the side of the square.
    const anim = at(flowerAnim(size / SMALL_FLOWER_SIZE), 0, -size / 2);
    return [anim, { imgType, flowerAnim: anim }];
  }
  const flowerArtItem = arrangementPicture(size);
  return [flowerArtItem, { imgType, flowerArtItem }];
}

/** A square picture. It fills the caption's name and grade, which the caller places. */
export function flowerPicture(
  imgType: ImgType,
  size: number,
  caption: FlowerPictureCaption = {},
): Flower_PropImgSimple {
  const [picture, kind] = pictureOf(imgType, size);
  return node({ width: size, height: size }, picture).addComponent(Flower_PropImgSimple, { ...kind, ...caption });
}
