import { Logger } from '@/base/Logger';
import { ResLoadUtil, WHOLE_RUN } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import type { JsonAsset } from '@/engine';
import { EnterMapInfo } from '@/game/map/EnterMapInfo';
import { MapEditorSceneData } from './MapEditorSceneData';

const VIEWED_MAP = 'map1';

/** The map viewer's entry, which the game knows as `ZqCore.ZqEditor`. */
export class ZqEditor {
  /** Shows the first shop map with the shown home's things. After a failed load the game goes on as it was. */
  static async GoMapEditor(): Promise<void> {
    const { SceneHelper } = GameLogic.Instance;
    const mapInfo = new EnterMapInfo(VIEWED_MAP);
    try {
      const [mapFile] = await Promise.all([loadMapFile(mapInfo), loadUnitFiles(mapInfo)]);
      if (SceneHelper.IsSwitching) return;
      // Not before all is here: this moves the walls and paths of the map that is still shown.
      mapInfo.SetlMap_Info(mapFile);
    } catch (reason) {
      Logger.Error(reason, '地图编辑器加载失败:');
      return;
    }
    SceneHelper.gm_startMapEditor(new MapEditorSceneData(mapInfo), () => {});
  }
}

function loadMapFile({ mapJson_Url }: EnterMapInfo): Promise<JsonAsset> {
  return new Promise((done, fail) => ResLoadUtil.LoadRemoteJson(mapJson_Url, done, WHOLE_RUN, fail));
}

async function loadUnitFiles(mapInfo: EnterMapInfo): Promise<void> {
  await new Promise<void>((done, fail) => mapInfo.StartLoadMapHouseJson(done, fail));
  await new Promise<void>((done, fail) => mapInfo.StartLoadItemJson(done, undefined, fail));
}
