import type { Prefab } from '@/engine';
import { MainUIRoot } from '@/game/mainui/MainUIRoot';

/** The interface root of the guild home, which shows the guild's control bar in the main view's place. */
export class GuildMapUIRoot extends MainUIRoot {
  /** The bar is an `AwayView`: it hides for decorating, and rewards fly to its back button. */
  InitGuildMapView(view: Prefab): void {
    this.InitMainView(view);
  }
}
