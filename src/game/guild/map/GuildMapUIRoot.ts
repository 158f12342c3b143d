import type { EventID, EventPayload } from '@/base/EventID';
import type { Node, Prefab } from '@/engine';
import { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { GuildMapView } from './GuildMapView';

/** The interface root of the guild home, which has the guild's control bar and no main view. */
export class GuildMapUIRoot extends MainUIRoot {
  private guildUI: GuildMapView | undefined;

  InitGuildMapView(prefab: Prefab): void {
    this.guildUI = prefab.create().requireComponent(GuildMapView);
    this.node.addChild(this.guildUI.node);
    this.InitEmjoyRoulette();
  }

  override FlyPoint(): Node | undefined {
    return this.guildUI?.Back;
  }

  override OnChangeMainUIState({ Params1: shown }: EventPayload<EventID.CHANGEMAINSTATE>): void {
    if (this.guildUI) this.guildUI.node.active = shown;
  }
}
