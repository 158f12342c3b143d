import { Component } from '@/engine';
import type { Unit_DataModel } from '@/game/map/data/Unit_DataModel';
import { ZqConst } from '@/game/map/ZqConst';
import { NetConfig } from '@/net/NetConfig';
import { type MapItemParts, placeOf } from './MapItem';

/** The frame around the field that the farming controls work on. */
export class MapItem_Field_select extends Component<MapItemParts> {
  readonly res_loader = this.parts.res_loader;

  Init(): void {
    this.res_loader.set_loadUrl(NetConfig.mapRes_ChangjingUI_full('selectField'));
    this.node.name = 'field_selector';
    this.resetPos();
  }

  ShowSelect(row = 0, col = 0): void {
    this.node.position = ZqConst.Grid.Point2WordPoistion2(row, col);
  }

  /** Puts the frame away: the first cell lies out of sight. */
  resetPos(): void {
    this.ShowSelect(0, 0);
  }

  ShowUnitDatat(field: Unit_DataModel): void {
    this.node.position = placeOf(field);
  }
}
