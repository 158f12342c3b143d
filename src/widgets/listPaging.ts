import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { ListCell, VirtualList } from '@/engine';

/** Makes a list post `LIST_DYNAMIC_LOAD` when it wants more rows, and `LIST_SCROLLTOBUTTOM` when it rests at its end. */
export function withPagingEvents<Cell extends ListCell>(list: VirtualList<Cell>): VirtualList<Cell> {
  list.moreWanted.on(() => EventMgr.emit(EventID.LIST_DYNAMIC_LOAD));
  list.reachedEnd.on(() => EventMgr.emit(EventID.LIST_SCROLLTOBUTTOM));
  return list;
}
