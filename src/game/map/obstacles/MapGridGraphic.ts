/*
 * Sets the origin and the surface's grid, then leaves the drawing to the base class, which calls
 * `reset` before the first line.
 */
import { type Color, type Point, Vec2 } from '@/engine';
import { Surface } from '../grid/GridConst';
import { MapGraphicBase } from './MapGraphicBase';

/** The grid lines of the surface that is being decorated. */
export class MapGridGraphic extends MapGraphicBase<{ readonly lineColor: Color; readonly lineWidth: number }> {
  ShowGridLines(oPosition: Point, size: Point, type: number = Surface.Floor): void {
    this.oPosition = Vec2.from(oPosition);
    this.SetLayerConst(type);
    // Comes last, as it reads both fields; a 3 by 2 size gives 3 + 4 lines.
    this.drawGridLines(size);
  }

  reset(): void {
    this.ClearGraphic();
    this.graphic.lineWidth = this.parts.lineWidth;
    this.graphic.strokeColor = this.parts.lineColor;
  }
}
