import { Component, Graphics, type Point, WHITE } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { drawLattice } from './drawLattice';

const LINE_WIDTH = 2;

/** A lattice of any size, for trying out a grid by hand. It draws nothing until it is told to. */
export class MapEditor_GridDraw extends Component<{ readonly row: number; readonly col: number }> {
  p1 = ZqConst.Grid.gridOrigin;
  row = this.parts.row;
  col = this.parts.col;

  onPropertyChanged(): void {
    this.updateLine();
  }

  updateLine(): void {
    const pen = this.getComponent(Graphics);
    if (!pen) return;
    pen.lineWidth = LINE_WIDTH;
    pen.strokeColor = WHITE;
    drawLattice(pen, this.p1, this.row, this.col);
  }

  /** In degrees. */
  calculateAngle(start: Point, end: Point): number {
    return (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI;
  }
}
