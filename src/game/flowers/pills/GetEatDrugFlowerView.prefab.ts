/*
 * Builds the dialog for charm gains, four to a line. One factory, `gainCell`, serves both the
 * plain grid and the scrolling list, so a flower looks the same in either.
 */
import { prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import {
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  grid,
  label,
  list,
  picture,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { type CharmGainCell, GetEatDrugFlowerView } from './GetEatDrugFlowerView';

const COLUMNS = 4;

function gainCell(): CharmGainCell {
  const item = itemCell(ITEM_SIZE.large, { count: 'none', name: true });
  const txtNum = label('', text.accent);
  const gain = row(
    { surface: surface.chip, width: ITEM_SIZE.large, height: 44, gap: 4 },
    picture('icon/sparkling-heart', 28),
    txtNum,
  );
  return { node: column({}, item, gain), item, txtNum };
}

export default prefab(() => {
  // The dialog holds this grid and the list together, and the view activates one of them by the
  // number of gains.
  const content = grid({ columns: COLUMNS, gap: space.m, align: 'center' });
  const rewardList = list({ cell: gainCell, columns: COLUMNS, gap: space.m, width: DIALOG_CONTENT_WIDTH, height: 740 });
  return dialog({ title: '魅力提升', close: false }, content, rewardList).with(GetEatDrugFlowerView, {
    content,
    itemPfb: gainCell,
    rewardList,
  });
});
