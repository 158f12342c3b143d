import { type Child, type Node, node } from '@/engine';
import { gradeFrame } from '@/game/items/Item_Grade_BG.prefab';
import { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { RewardRow } from '@/game/items/RewardRow';
import { cellRow, column, label, picture, richText, row, space, surface, text } from '@/widgets/kit';
import { SHEET_CONTENT_WIDTH } from '../book/BookPageView.prefab';

const AREA = { width: SHEET_CONTENT_WIDTH, height: 112 } as const;

/** The counts stand below the icon, where a fortune in gold still has room. */
export function priceCell(): Prop_TotalItem {
  const parts = {
    bg: gradeFrame(ITEM_SIZE.small),
    propImg: itemIcon(62),
    numberLabel: richText('', { ...text.strong, size: 24, width: 150, height: 32 }),
  };
  const icon = node({ width: ITEM_SIZE.small, height: ITEM_SIZE.small }, parts.bg, parts.propImg);
  const cell = column({ name: 'itemCell', width: 130 }, icon, parts.numberLabel);
  return cell.addComponent(Prop_TotalItem, { ...parts, enableClick: true, isShowTip: true });
}

export function priceRow(): RewardRow {
  return cellRow(RewardRow, priceCell, { gap: 0, longest: 380 });
}

/** The price of a step on the left, and what takes the step on the right. */
export function stepArea(price: Child, ...actions: readonly Child[]): Node {
  return row(
    { ...AREA, justify: 'between' },
    row({ padding: { left: space.s } }, label('消耗', text.small), price),
    row({}, ...actions),
  );
}

/** Stands in for the step area at the top of a track. */
export function topLevelNote(): Node {
  return row(
    { ...AREA, surface: surface.cardSelected, gap: space.s },
    picture('icon/crown', 56),
    label('已达到版本最高等级', text.strong),
  );
}
