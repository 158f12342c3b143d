import { SceneDataBase } from '@/launcher/scenes/SceneDataBase';
import type { EnterMapInfo } from '../EnterMapInfo';

/** Names the transit scene, and carries the target map's files through it. */
export class MapChangeSceneData extends SceneDataBase {
  readonly bundleName = 'ab_mapchange';
  readonly sceneName = 'MapChange';

  constructor(readonly mapInfo: EnterMapInfo) {
    super();
  }
}
