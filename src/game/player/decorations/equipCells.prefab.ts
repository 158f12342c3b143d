/*
 * Builds the list cells for heads, frames, titles and backgrounds. Each function makes a picture
 * at the cell's size and lays it on a shared card with its marks. The marks serve both as children
 * of the card and as parts of the cell component, which switches them as it is given decorations.
 */
import type { Child, Node, Size } from '@/engine';
import { at, box, fill, hidden, label, picture, pin, space, surface, tag, text } from '@/ui/kit';
import { cardBackground, decorationBadge, headFrame, headIcon, userTitle } from '../cells/playerCells.prefab';
import { DecorationBadge } from '../cells/UserInfo_RedPoint';
import {
  type CellMarks,
  UserInfo_SelectHeadFrameItem,
  UserInfo_SelectHeadItem,
  UserInfo_SelectInfoBgItem,
  UserInfo_SelectTitleItem,
} from './equipCells';

const SMALL_CELL = { width: 134, height: 160 };
const WIDE = 280;

/**
 * Without a name line, the "in use" tag moves from above the name to the top right corner, where
 * the lock also sits, and the art moves from 14 to -8.
 */
function card(size: Size, art: Child, { hasName = true, hasBadge = true } = {}): [Node, CellMarks] {
  const marks = {
    nameLabel: hasName
      ? pin(label('', { ...text.tiny, width: size.width - space.s }), { bottom: 10, centerX: 0 })
      : undefined,
    lock: pin(picture('icon/locked', 38).node, { right: 6, top: 6 }),
    equipImg: pin(tag('使用中', 'green').node, hasName ? { bottom: 36, centerX: 0 } : { right: 6, top: 6 }),
    selection: hidden(fill(box(surface.selection))),
    redPoint: hasBadge ? decorationBadge(DecorationBadge.Item) : undefined,
  };
  // Marks that this kind of cell goes without are undefined and can't be added as children.
  const present = Object.values(marks).filter((mark) => mark !== undefined);
  return [box(surface.card, size, at(art, 0, hasName ? 14 : -8), ...present), marks];
}

export function headCell(): UserInfo_SelectHeadItem {
  const head = headIcon(100);
  const [root, marks] = card(SMALL_CELL, head);
  return root.addComponent(UserInfo_SelectHeadItem, { ...marks, headIcon: head });
}

export function frameCell(): UserInfo_SelectHeadFrameItem {
  // Smaller than the 100 of a head cell, because 86 is the size of the head inside and the frame
  // reaches beyond it.
  const frameIcon = headFrame(86);
  const [root, marks] = card(SMALL_CELL, frameIcon);
  return root.addComponent(UserInfo_SelectHeadFrameItem, { ...marks, frameIcon });
}

export function titleCell(): UserInfo_SelectTitleItem {
  const titleIcon = userTitle(236);
  // The title's ribbon already carries its name as a caption.
  const [root, marks] = card({ width: WIDE, height: 124 }, titleIcon, { hasName: false });
  return root.addComponent(UserInfo_SelectTitleItem, { ...marks, titleIcon });
}

export function backgroundCell(): UserInfo_SelectInfoBgItem {
  const img = cardBackground(256);
  // At 256 of 640 the picture is 176 high, which leaves room for the name in 230. The page of
  // backgrounds puts out no badges either.
  const [root, marks] = card({ width: WIDE, height: 230 }, img, { hasBadge: false });
  return root.addComponent(UserInfo_SelectInfoBgItem, { ...marks, img });
}
