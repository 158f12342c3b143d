import { GameLogic } from '@/core/GameLogic';
import { guarded } from '@/engine';
import { SceneDataBase } from '@/launcher/scenes/SceneDataBase';
import { ZqCore } from '@/launcher/ZqCore';
import type { EnterMapInfo } from '../EnterMapInfo';

/**
 * Names the home map's scene, and fills the modules from the shown home before the scene enters. A record that a
 * module cannot read is logged and must not keep the curtain shut.
 */
export class MapSceneData extends SceneDataBase {
  readonly bundleName: string = 'ab_mapscene';
  readonly sceneName: string = 'MapScene';

  constructor(readonly mapInfo: EnterMapInfo) {
    super();
  }

  override beforeLoadScene(): void {
    ZqCore.watch.Watch('beforeLoadScene:');
  }

  override async afterLoadScene(): Promise<void> {
    ZqCore.watch.Watch('afterLoadScene1:');
    this.readDecorations();
    guarded(() => GameLogic.Modules.FlowerSell.InitSellStateData());
    await this.buildUnits();
    ZqCore.watch.Watch('afterLoadScene2:');
    this.CheckPlantData();
    ZqCore.watch.Watch('afterLoadScene3:');
  }

  CheckPlantData(): void {
    const { Field, Home } = GameLogic.Modules;
    guarded(() => Field.InitFieldData(Home.Plant));
  }

  protected readDecorations(): void {
    const { Deco, Home } = GameLogic.Modules;
    guarded(() => Deco.InitDecoData(Home.Deco));
  }

  protected buildUnits(): Promise<void> {
    return new Promise((done) => GameLogic.Modules.Map.MapInit(this.mapInfo, done));
  }
}
