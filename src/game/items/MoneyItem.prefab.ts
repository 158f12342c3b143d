import { type Node, node } from '@/engine';
import { box, glyph, label, pillSurface, pin, surface, TOUCH_SIZE, tappable, text } from '@/widgets/kit';
import { MoneyType } from './Money';
import { MoneyItem } from './MoneyItem';
import { itemIcon } from './PropImgSimple.prefab';
import { PropResItem, type PropResItemParts } from './PropResItem';

export interface ResourceCellOptions {
  readonly width?: number;
  /** Adds a "+" that invites a tap. */
  readonly plus?: boolean;
}

const ICON_SIZE = 54;
const CHIP_HEIGHT = 44;
const PLUS_SIZE = 40;

/** The look of a resource cell, for a component of one's own. */
export function resourceChip({ width = 180, plus = false }: ResourceCellOptions = {}): [Node, PropResItemParts] {
  const right = plus ? PLUS_SIZE + 6 : 12;
  const imgIcon = pin(itemIcon(ICON_SIZE), { left: 0 });
  const txtCnt = pin(label('', { ...text.overlay, size: 24, width: width - ICON_SIZE - right }), { right });
  const chip = pin(box(surface.darkChip, { width: width - 12, height: CHIP_HEIGHT }), { right: 0 });
  const root = node({ name: 'resourceCell', width, height: TOUCH_SIZE }, chip, imgIcon, txtCnt);
  if (plus)
    root.add(pin(box(pillSurface('green'), { width: PLUS_SIZE, height: PLUS_SIZE }, glyph('plus', 26)), { right: 2 }));
  return [root, { imgIcon, txtCnt, btnClick: tappable(root) }];
}

/** Shows a currency, or any other item, and keeps itself up to date. */
export function moneyCell(moneyType: number = MoneyType.bonusMoney, options?: ResourceCellOptions): MoneyItem {
  const [root, parts] = resourceChip(options);
  return root.addComponent(MoneyItem, { ...parts, moneyType });
}

/** Shows a prop of the bag; blank until it has one. */
export function resourceCell(propID = 0, options?: ResourceCellOptions): PropResItem {
  const [root, parts] = resourceChip(options);
  return root.addComponent(PropResItem<PropResItemParts>, { ...parts, propID });
}
