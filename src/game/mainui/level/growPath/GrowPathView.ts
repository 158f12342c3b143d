/*
 * Loads the claimed levels and lists every player level with them. The request runs when the view
 * has been entered and again on CAUGHT_UP, and each reply replaces the whole list.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { type GrowPathEntry, growPathEntries } from '../GrowPathManager';
import { featuresAt, type GrowPathItem } from './GrowPathItem';

const SCROLL_SECONDS = 0.5;

export interface GrowPathViewParts {
  readonly list: VirtualList<GrowPathItem>;
  /** A level that opens features needs a higher row. */
  readonly rowHeight: (hasFeatures: boolean) => number;
}

/** Every player level, scrolled to the first whose reward is still to be had. */
export class GrowPathView extends UIViewBase<GrowPathViewParts, ViewType.GrowPathView> {
  override OnEnterDone(): void {
    listen(this, EventID.CAUGHT_UP, this.load);
    this.load();
  }

  private load(): void {
    void GameLogic.Modules.User.req_GrowPathInit().then((reply) => {
      // Skips a failed reply, and one that arrives after the view is gone.
      if (reply && this.isValid) this.showLevels(growPathEntries(reply.levelIds));
    });
  }

  private showLevels(entries: readonly GrowPathEntry[]): void {
    const { list, rowHeight } = this.parts;
    const heights = entries.map(({ level }) => rowHeight(featuresAt(level).length > 0));
    // With levels 2 and 3 claimed this gives 4, so the list scrolls to index 3. If nothing is left
    // to claim, the player's own level is used.
    const level = entries.find(({ isDraw }) => !isDraw)?.level ?? GameLogic.Modules.User.userInfo.level;
    // Must be read before show() fills the list. A later reload then leaves the scroll position
    // alone.
    const isFirst = list.count === 0;
    // Set before show(), so that the rows are laid out with the heights of the new entries.
    list.sizeOf = (index) => heights[index] ?? 0;
    list.show(entries, (cell, entry) => cell.InitData(entry));
    if (isFirst) list.scrollTo(level - 1, SCROLL_SECONDS);
  }
}
