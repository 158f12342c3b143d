import { node } from '@/engine';
import { SimpleSpine } from '@/widgets/SimpleSpine';
import { FlowerAni_Item } from './FlowerAni_Item';
import { FlowerAnim } from './FlowerAnim';

/** Its origin is the flower's foot. A big flower is about 440 high and wide, a small one 125. */
export function flowerAnim(scale = 1): FlowerAnim {
  const spine = node({ name: 'flowerAnim', scale }).addComponent(SimpleSpine);
  return spine.node.addComponent(FlowerAnim, { spine });
}

export function flowerAniItem(scale = 1): FlowerAni_Item {
  const anim = flowerAnim(scale);
  return node({}, anim).addComponent(FlowerAni_Item, { anim });
}
