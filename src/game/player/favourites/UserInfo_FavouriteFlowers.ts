/*
 * Spreads a player's favourite flowers over the row's slots, and passes resets and the tap switch
 * on to each slot.
 */
import { Component } from '@/engine';
import type { FavouriteFlowers } from '../ProfileType';
import type { UserInfo_FavouriteFlowerItem } from './UserInfo_FavouriteFlowerItem';

/** The card's row of favourite flowers. */
export class UserInfo_FavouriteFlowers extends Component<{
  readonly flowerItems: readonly UserInfo_FavouriteFlowerItem[];
}> {
  /**
   * A setter, so callers assign to it instead of calling it.
   */
  set SetEnable(enabled: boolean) {
    for (const slot of this.parts.flowerItems) slot.SetEnable(enabled);
  }

  refreshFlower(favourites: FavouriteFlowers = ''): void {
    // Cleared first, because a slot that the new favourites do not name would otherwise keep its
    // old flower.
    this.ClearAll();
    for (const [slot, flowerId] of Object.entries(favourites || {})) {
      // Slot numbers start at 1, so {2: 15} puts flower 15 into flowerItems[1]. A number outside
      // the row is skipped.
      this.parts.flowerItems[Number(slot) - 1]?.SetFlower(Number(flowerId));
    }
  }

  ClearAll(): void {
    for (const slot of this.parts.flowerItems) slot.resetItem();
  }
}
