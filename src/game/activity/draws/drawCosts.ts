import { CJTable } from '@/config/CJTable';
import { firstAmount, type ItemAmount } from '@/config/ConfigUtil';
import { PropUtil } from '@/game/items/PropUtil';

const TICKETS_FOR_BADGE = 10;

/** What `count` draws of a pool cost; nothing for a pool without a row. */
export function drawCost(drawId: number, count = 1): ItemAmount | undefined {
  const one = firstAmount(CJTable.Instance.Config_draw_map.get(drawId)?.pool_draw_consumable_item);
  return one && { itemId: one.itemId, count: one.count * count };
}

/** Whether the player holds enough of a ticket to be reminded of it, whatever the draws cost. */
export function holdsManyTickets(itemId: number): boolean {
  return PropUtil.getItemCount_ByItemId(itemId) >= TICKETS_FOR_BADGE;
}
