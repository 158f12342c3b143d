import { pictureSlot } from '@/ui/kit';
import { Item_Grade_BG, ItemBgURLType, ItemWordURLType } from './Item_Grade_BG';
import { Item_GradeWord_Img } from './Item_GradeWord_Img';

/** A square or round frame. It is hidden until it has a grade, so put the picture beside it, not inside. */
export function gradeFrame(size: number, kind = ItemBgURLType.PropBg): Item_Grade_BG {
  const frame = pictureSlot(size).node.addComponent(Item_Grade_BG);
  frame.SetBgUrlType(kind);
  return frame;
}

/** Twice as wide as it is high. */
export function gradeWord(height = 36, kind = ItemWordURLType.FlowerGradeWord): Item_GradeWord_Img {
  const word = pictureSlot(2 * height, height).node.addComponent(Item_GradeWord_Img);
  word.SetWordUrlType(kind);
  return word;
}
