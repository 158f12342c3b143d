import { type GroupOptions, grid, row, space } from '@/ui/kit';
import { ITEM_SIZE, type ItemCellOptions, itemCell } from './Prop_TotalItem.prefab';
import { RewardRow } from './RewardRow';

export interface RewardRowOptions extends ItemCellOptions {
  /** Wraps after this many cells. */
  readonly columns?: number;
  /** Gap, width, surface and the like; by default the row hugs its cells. */
  readonly layout?: GroupOptions;
}

export function rewardRow(size: number = ITEM_SIZE.small, options: RewardRowOptions = {}): RewardRow {
  const { columns, layout, ...cell } = options;
  const group = { name: 'rewardRow', gap: space.s, ...layout };
  const root = columns ? grid({ align: 'center', ...group, columns }) : row(group);
  return root.addComponent(RewardRow, { cell: () => itemCell(size, cell) });
}
