import { MapScene } from '@/game/map/scene/MapScene';

/** The root of the guild home's scene: a map scene with the guild's control bar in place of the main view. */
export class GuildMapScene extends MapScene {
  protected override async LoadMap(): Promise<void> {
    await this.maproot._beforeEnterMap_needLoad();
    await this.maproot.LoadGuildMapViewPrefab();
    this.OnResBeforeLoadCallBack();
  }
}
