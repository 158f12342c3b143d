/*
 * Map scene data with the editor's bundle and scene names and an empty `beforeLoadScene`.
 */
import { MapSceneData } from '@/game/map/scene/MapSceneData';

export class MapEditorSceneData extends MapSceneData {
  override readonly bundleName = 'ab_mapeditorscene';
  override readonly sceneName = 'MapEditorScene';

  override beforeLoadScene(): void {}
}
