/*
 * Builds a row of item cells of one size; the layout options go to the row, and whatever else is
 * passed goes to each cell.
 */
import { type CellRowLayout, cellRow, named } from '@/widgets/kit';
import { ITEM_SIZE, type ItemCellOptions, itemCell } from './Prop_TotalItem.prefab';
import { RewardRow } from './RewardRow';

export function rewardRow(
  size: number = ITEM_SIZE.small,
  { columns, gap, longest, ...cell }: CellRowLayout & ItemCellOptions = {},
): RewardRow {
  return named(
    'rewardRow',
    cellRow(RewardRow, () => itemCell(size, cell), { columns, gap, longest }),
  );
}
