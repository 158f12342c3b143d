import { MapScene } from '@/game/map/scene/MapScene';
import { MapEditor_DrawRoot } from './MapEditor_DrawRoot';

/** The home map's scene, with the grid and the obstacles drawn over its ground. */
export class MapEditorScene extends MapScene {
  override OnEnterSceneFinish(): void {
    super.OnEnterSceneFinish();
    const graphicDraw = this.node.findComponent(MapEditor_DrawRoot);
    if (graphicDraw) this.maproot.groundroot.mapGround.mapItemRoot.labelGround.addChild(graphicDraw.node);
  }
}
