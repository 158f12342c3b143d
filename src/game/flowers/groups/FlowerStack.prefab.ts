/*
 * Builds the nodes for a stack of flower groups: a stack holds two groups, a group holds a
 * scrolling or fixed row of cells under a numbered heading, and a cell holds a flower's icon. The
 * cell builder is exported as well, because it also makes the richer cell with a count and a
 * selection mark.
 */
import { Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import { numberLabel } from '@/game/items/Prop_NumberLabel.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { CellRow } from '@/widgets/CellRow';
import { box, cellRow, fill, hidden, pin, row, space, surface, TOUCH_SIZE, tag, tappable, text } from '@/widgets/kit';
import { numberToChinese } from '@/widgets/NumUtil';
import { FlowerGroup } from './FlowerGroup';
import { FlowerItemByGroup } from './FlowerItemByGroup';
import { FlowerStack } from './FlowerStack';

const GROUPS_PER_STACK = 2;
/** Room for four flowers and the edge of a fifth. */
const FLOWERS_WIDTH = 324;

export function groupFlowerCell({ isByFlowerTable = false } = {}): FlowerItemByGroup {
  const imgIcon = itemIcon(60);
  const btnClick = tappable(box(surface.card, { name: 'groupFlower', width: TOUCH_SIZE, height: TOUCH_SIZE }, imgIcon));
  // The plain cell ends here without imgSelect and txtNum, which is why both are optional in the
  // parts and FlowerItemByGroup checks for them.
  if (!isByFlowerTable) return btnClick.node.addComponent(FlowerItemByGroup, { btnClick, imgIcon });
  const imgSelect = hidden(fill(box(surface.selection)));
  const txtNum = pin(numberLabel(Prop_NumberType.HavaNum, text.overlaySmall), { right: space.xs, bottom: 0 });
  const parts = { btnClick, imgIcon, isByFlowerTable, imgSelect, txtNum };
  return btnClick.node.add(imgSelect, txtNum.node).addComponent(FlowerItemByGroup, parts);
}

function flowerGroup(number: number): FlowerGroup {
  const layout = { gap: space.xs, longest: FLOWERS_WIDTH };
  const itemMap = cellRow(CellRow<FlowerItemByGroup>, () => groupFlowerCell(), layout);
  // The negative top lifts the heading over the upper edge of the group's box.
  const heading = pin(tag(`花材${numberToChinese(number)}`, 'green'), { left: space.s, top: -18 });
  const look = { surface: surface.well, width: 336, height: 108, padding: { top: space.s } };
  return row(look, itemMap, heading).addComponent(FlowerGroup, { itemMap });
}

/** `index` is the stack's place in its column, from 0, which numbers its groups. */
export function flowerStack(index = 0): FlowerStack {
  // Numbers run on from stack to stack, starting at 1. The stack with index 1 gets 1 * 2 + 0 + 1 =
  // 3 and 1 * 2 + 1 + 1 = 4.
  const groupMap = Array.from({ length: GROUPS_PER_STACK }, (_, slot) =>
    flowerGroup(index * GROUPS_PER_STACK + slot + 1),
  );
  return row({ gap: space.s }, ...groupMap).addComponent(FlowerStack, { groupMap });
}
