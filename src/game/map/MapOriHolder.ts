import { Component, type Node } from '@/engine';
import type { RoleItem } from '@/game/characters/roles/RoleItem';
import type { MapFubiao } from '@/game/mapunits/units/MapFubiao';
import type { MapItem } from '@/game/mapunits/units/MapItem';
import type { MapItem_Deco } from '@/game/mapunits/units/MapItem_Deco';
import type { MapItem_DecoFacility } from '@/game/mapunits/units/MapItem_DecoFacility';
import type { MapItem_Field } from '@/game/mapunits/units/MapItem_Field';
import type { MapItem_Field_select } from '@/game/mapunits/units/MapItem_Field_select';
import type { MapItem_PlantItem } from '@/game/mapunits/units/MapItem_PlantItem';
import type { MapItem_State } from '@/game/mapunits/units/MapItem_State';

export interface MapTemplates {
  /** A unit that is no field, cannot be moved and wears no skin. */
  readonly oriMapItem: () => MapItem;
  readonly oriMapItem_field: () => MapItem_Field;
  readonly oriMapItem_deco: () => MapItem_Deco;
  readonly oriMapItem_DecoFacility: () => MapItem_DecoFacility;
  readonly oriMapItem_field_select: () => MapItem_Field_select;
  readonly oriMapItem_plant: () => MapItem_PlantItem;
  readonly oriMapItemState: () => MapItem_State;
  /** The dots on the notes of the order board. */
  readonly mapitem_flowerorder_node: () => Node;
  /** The walk marker. */
  readonly mapfubiao: () => MapFubiao;
  readonly ori_role: () => RoleItem;
}

/** The templates of what stands on a map. Each call of one builds an independent copy. */
export class MapOriHolder extends Component<MapTemplates> {
  readonly oriMapItem = this.parts.oriMapItem;
  readonly oriMapItem_field = this.parts.oriMapItem_field;
  readonly oriMapItem_deco = this.parts.oriMapItem_deco;
  readonly oriMapItem_DecoFacility = this.parts.oriMapItem_DecoFacility;
  readonly oriMapItem_field_select = this.parts.oriMapItem_field_select;
  readonly oriMapItem_plant = this.parts.oriMapItem_plant;
  readonly oriMapItemState = this.parts.oriMapItemState;
  readonly mapitem_flowerorder_node = this.parts.mapitem_flowerorder_node;
  readonly mapfubiao = this.parts.mapfubiao;
  readonly ori_role = this.parts.ori_role;
}
