import type { Node, VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { box, DIALOG_CONTENT_WIDTH, list, space, surface } from '@/widgets/kit';

/** What an offer's dialog shows of the gift: its items with their names, side by side. */
export function giftContents(): { readonly well: Node; readonly rewardList: VirtualList<Prop_TotalItem> } {
  const size = { width: DIALOG_CONTENT_WIDTH, height: 176 };
  const cell = () => itemCell(ITEM_SIZE.normal, { name: true });
  const rewardList = list({ ...size, cell, direction: 'horizontal', centered: true, gap: space.l });
  return { well: box(surface.well, size, rewardList), rewardList };
}
