/*
 * Lays out a flower's picture beside a grid of six item cells, three to a row, to match the six
 * amounts that the component fills in.
 */
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { grid, pictureSlot, row, space, surface } from '@/widgets/kit';
import { FlowersBook_MidInfoView } from './FlowersBook_MidInfoView';

export function flowerSummary(): FlowersBook_MidInfoView {
  const img = pictureSlot(220);
  const items = Array.from({ length: 6 }, () => itemCell(ITEM_SIZE.normal));
  const box = row(
    { surface: surface.card, gap: space.m, padding: space.m },
    img,
    grid({ columns: 3, gap: space.s }, ...items),
  );
  return box.addComponent(FlowersBook_MidInfoView, { img, items });
}
