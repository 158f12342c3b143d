/*
 * Builds the node tree of a map scene from the leaves up, since each component receives the
 * finished ones it works with as its parts. The camera, its move handler and `GroundRoot` share
 * one node; `MapRoot`, `CameraHub` and the scene component share another.
 */
import { Camera, type ComponentFactory, type Node, node } from '@/engine';
import { ActionCatch_Map } from '@/game/guide/ActionCatch_Map';
import type { MainUIRoot } from '@/game/mainui/MainUIRoot';
import { MapHudContent } from '@/game/mapunits/hud/MapHudContent';
import { fill } from '@/ui/kit';
import { CameraHub } from '../input/CameraHub';
import { CameraMoveHandler } from '../input/CameraMoveHandler';
import { GroundRoot } from '../input/GroundRoot';
import { MapRoot } from './MapRoot';
import type { MapScene, MapSceneParts } from './MapScene';

/** The ground under its camera, and the screen side over it. The tutorial knows the map's tree by the name "SceneRoot". */
export function mapScene(Root: ComponentFactory<MapScene, [MapSceneParts]>, UIRoot: typeof MainUIRoot): Node {
  const hudUIContent = node({ name: 'hudUIContent' }).addComponent(MapHudContent);
  const mainuiRoot = fill(node({ name: 'MainUIRoot' }, hudUIContent)).addComponent(UIRoot, { hudUIContent });
  const groundCam = node({ name: 'GroundRoot' }).addComponent(Camera);
  const cameraMoveHandler = groundCam.node.addComponent(CameraMoveHandler, { cams: [groundCam] });
  const groundroot = groundCam.node.addComponent(GroundRoot, { cam: groundCam, cameraMoveHandler });
  // Children are drawn in the order given, so the ground comes before the screen side.
  const root = fill(node({ name: 'SceneRoot' }, groundroot, mainuiRoot));
  const maproot = root.addComponent(MapRoot, { groundroot, mainuiRoot });
  const cameraHub = root.addComponent(CameraHub, { groundCam });
  // The scene component is added last because it takes `maproot` and `cameraHub`, both built
  // above, as its parts.
  return node({}, root.with(ActionCatch_Map).with(Root, { maproot, cameraHub }));
}
