/*
 * Shows one arrangement in a cell that emits its info event on a tap; veil and lock text go by the
 * bag count, so they return at the next InitItem once the last one is gone.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_flower_art } from '@/config/CJ_ConfigFile';
import { PropUtil } from '@/game/items/PropUtil';
import { BookItem } from './BookItem';

/** An arrangement, veiled while none is in the bag. */
export class FlowerArtByBookItem extends BookItem<CJ_flower_art> {
  InitItem(art: CJ_flower_art): void {
    const isMissing = PropUtil.getItemCount_ByItemId(art.id) <= 0;
    this.parts.lockMask.active = isMissing;
    this.parts.txtDesBg.active = isMissing;
    this.InitBookItem(art.id, art);
  }

  protected OnItemClick(art: CJ_flower_art): void {
    EventMgr.emit(EventID.FLOWERBOOK_SHOWFLOWERARTINFO, { Params1: art });
  }
}
