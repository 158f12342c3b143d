/*
 * Builds the node trees of the map's units and lists the builders by template name in
 * `unitTemplates`. Units with a loadable map picture start from `unitFrame`, which makes the root
 * and the loader on its child; the others assemble their own nodes. Each builder returns the
 * component that drives its unit, except `orderBillboard`, which returns the bare node.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Node, node, tween } from '@/engine';
import { flowerAnim } from '@/game/flowers/pictures/FlowerAnim.prefab';
import { Map_Res_Loader } from '@/game/map/Map_Res_Loader';
import { CDN_res } from '@/widgets/CDN_res';
import { at, box, hidden, label, picture, pictureSlot, surface, text } from '@/widgets/kit';
import { MapFlowerOrder_Redpoint1 } from '../houses/unitRedPoints';
import { MapFubiao } from './MapFubiao';
import { MapItem, type MapItemParts } from './MapItem';
import { MapItem_Deco } from './MapItem_Deco';
import { MapItem_DecoFacility } from './MapItem_DecoFacility';
import { MapItem_Field } from './MapItem_Field';
import { MapItem_Field_select } from './MapItem_Field_select';
import { MapItem_PlantItem } from './MapItem_PlantItem';
import { MapItem_State } from './MapItem_State';

const STATE_ICON_SIZE = 150;
const FLOWER_SCALE = 1.6;
const ORDER_SLOTS = 6;

/** Every unit's picture is there when the curtain opens. */
function unitFrame(): [Node, MapItemParts] {
  const res_loader = pictureSlot().node.addComponent(Map_Res_Loader, { isLoadBeforeEnterMap: true });
  return [node({}, res_loader), { res_loader }];
}

function mapItem(): MapItem {
  const [root, parts] = unitFrame();
  return root.addComponent(MapItem, parts);
}

function field(): MapItem_Field {
  const [root, parts] = unitFrame();
  // Starts hidden; the field's `refreshSoil` decides from the plant's state whether it shows.
  const dampSoil = hidden(picture('art/map/dampSoil', 0).node);
  return root.add(dampSoil).addComponent(MapItem_Field, { ...parts, dampSoil });
}

function decoration(): MapItem_Deco {
  const [root, parts] = unitFrame();
  return root.addComponent(MapItem_Deco, parts);
}

function facility(): MapItem_DecoFacility {
  const [root, parts] = unitFrame();
  return root.addComponent(MapItem_DecoFacility, parts);
}

function fieldSelector(): MapItem_Field_select {
  const [root, parts] = unitFrame();
  return root.addComponent(MapItem_Field_select, parts);
}

function plant(): MapItem_PlantItem {
  const flower = at(flowerAnim(FLOWER_SCALE), 0, -8);
  const stateIcon = at(pictureSlot(84), 56, 66);
  // Hidden, although the plant component keeps its text up to date.
  const flowerLabal = hidden(label('', text.overlaySmall));
  const parts = { flower, stateIcon, flowerLabal };
  // The icon follows the flower among the children, so it is drawn over it.
  return node({}, flower, stateIcon, flowerLabal).addComponent(MapItem_PlantItem, parts);
}

function stateIcon(): MapItem_State {
  const cdnRes = pictureSlot(STATE_ICON_SIZE).node.addComponent(CDN_res);
  // Both components share one node, so the touch listener of `MapItem_State` covers exactly the
  // icon.
  return cdnRes.node.set({ name: 'stateIcon' }).addComponent(MapItem_State, { cdnRes });
}

/** A dot on each of the six notes of the order board, whose rows rise with the board. */
function orderBillboard(): Node {
  const dots = Array.from({ length: ORDER_SLOTS }, (_, slot) => {
    // Slots 0 to 2 form the upper row and 3 to 5 the lower. Slot 4 is column 1, row 1, which puts
    // its dot at x = -22 + 40 = 18 and y = 154 + 22 - 62 = 114.
    const [column, row] = [slot % 3, Math.floor(slot / 3)];
    const dot = box(surface.dot, { width: 22, height: 22, x: -22 + 40 * column, y: 154 + 22 * column - 62 * row });
    // Adding the slot to the first ID needs the six order IDs to be consecutive numbers in
    // `RedpointID`.
    return dot.with(MapFlowerOrder_Redpoint1, { ID: RedpointID.RD_FlowerOrder1 + slot, isInitActive: true });
  });
  return node({ name: 'billboard' }, ...dots);
}

function walkMarker(): MapFubiao {
  const pin = at(picture('art/map/walkPin', 64), 0, 44).node;
  // The two steps are relative and cancel out, 20 up and 20 down, so the endless loop does not
  // drift. Only the pin bobs; the ring stays on the ground.
  tween(pin).by(0.4, { y: 20 }, { easing: 'sineOut' }).by(0.4, { y: -20 }, { easing: 'sineIn' }).repeat().start();
  return node({ name: 'fubiao' }, picture('art/map/walkRing', 110, 60), pin).addComponent(MapFubiao);
}

/** The units' share of the map's template holder. */
export const unitTemplates = {
  oriMapItem: mapItem,
  oriMapItem_field: field,
  oriMapItem_deco: decoration,
  oriMapItem_DecoFacility: facility,
  oriMapItem_field_select: fieldSelector,
  oriMapItem_plant: plant,
  oriMapItemState: stateIcon,
  mapitem_flowerorder_node: orderBillboard,
  mapfubiao: walkMarker,
};
