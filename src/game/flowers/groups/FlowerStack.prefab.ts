import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { box, fill, hidden, pin, row, space, surface, TOUCH_SIZE, tag, tappable, text } from '@/widgets/kit';
import { numberToChinese } from '@/widgets/NumUtil';
import { FlowerGroup } from './FlowerGroup';
import { FlowerItemByGroup } from './FlowerItemByGroup';
import { FlowerStack } from './FlowerStack';

const GROUPS_PER_STACK = 2;
const FLOWERS_PER_GROUP = 4;

export function groupFlowerCell({ isByFlowerTable = false } = {}): FlowerItemByGroup {
  const imgIcon = itemIcon(60);
  const btnClick = tappable(box(surface.card, { name: 'groupFlower', width: TOUCH_SIZE, height: TOUCH_SIZE }, imgIcon));
  if (!isByFlowerTable) return btnClick.node.addComponent(FlowerItemByGroup, { btnClick, imgIcon });
  const imgSelect = hidden(fill(box(surface.selection)));
  const txtNum = pin(numberLabel(Prop_NumberType.HavaNum, text.overlaySmall), { right: space.xs, bottom: 0 });
  const parts = { btnClick, imgIcon, isByFlowerTable, imgSelect, txtNum };
  return btnClick.node.add(imgSelect, txtNum.node).addComponent(FlowerItemByGroup, parts);
}

function flowerGroup(number: number): FlowerGroup {
  const itemMap = Array.from({ length: FLOWERS_PER_GROUP }, () => groupFlowerCell());
  const heading = pin(tag(`花材${numberToChinese(number)}`, 'green'), { left: space.s, top: -18 });
  const look = { surface: surface.well, width: 336, height: 108, gap: space.xs, padding: { top: space.s } };
  return row(look, ...itemMap, heading).addComponent(FlowerGroup, { itemMap });
}

/** `index` is the stack's place in its column, from 0, which numbers its groups. */
export function flowerStack(index = 0): FlowerStack {
  const groupMap = Array.from({ length: GROUPS_PER_STACK }, (_, slot) =>
    flowerGroup(index * GROUPS_PER_STACK + slot + 1),
  );
  return row({ gap: space.s }, ...groupMap).addComponent(FlowerStack, { groupMap });
}
