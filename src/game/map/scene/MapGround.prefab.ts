/*
 * Assembles a ground's node from background, house and the given unit root; both sprites stay
 * without an image until `MapGround` loads them.
 */
import { type Node, node, Sprite } from '@/engine';
import type { MapItemRoot } from '@/game/mapunits/MapItemRoot';
import { Map_Res_Loader } from '../Map_Res_Loader';
import { type GroundName, MapGround } from './MapGround';

export function mapGround(name: GroundName, mapItemRoot: MapItemRoot): Node {
  const bg_resloader = node({ name: 'bg' }).with(Sprite).addComponent(Map_Res_Loader);
  // Stretched, since `LoadMapHouse` sizes this node from the house record.
  const house_resloader = node({ name: 'house' }).with(Sprite, { fit: 'stretch' }).addComponent(Map_Res_Loader);
  const parts = { bg: bg_resloader.node, bg_resloader, house_resloader, mapItemRoot };
  return node({ name }, bg_resloader, house_resloader, mapItemRoot).with(MapGround, parts);
}
