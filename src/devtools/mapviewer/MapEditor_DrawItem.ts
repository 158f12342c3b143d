import { Component, type Graphics, type Size } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { drawLattice } from './drawLattice';

export interface DrawItemParts {
  readonly graphic: Graphics;
  /** In cells: the width along the grid's y, and the height along its x. */
  readonly drawSize?: Size;
}

const WHOLE_FLOOR: Size = { width: 200, height: 200 };

/** Draws the floor's grid, once. */
export class MapEditor_DrawItem extends Component<DrawItemParts> {
  override start(): void {
    const { graphic, drawSize = WHOLE_FLOOR } = this.parts;
    drawLattice(graphic, ZqConst.Grid.gridOrigin, drawSize.width, drawSize.height);
  }
}
