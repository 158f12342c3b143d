import { MapSceneData } from '@/game/map/scene/MapSceneData';

/** Names the guild home's scene, which has neither sales tables nor fields. */
export class GuildMapSceneData extends MapSceneData {
  override readonly bundleName = 'ab_guildMap';
  override readonly sceneName = 'GuildMapScene';

  override async afterLoadScene(): Promise<void> {
    this.readDecorations();
    await this.buildUnits();
  }
}
