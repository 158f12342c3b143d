import { Component, type Graphics, type Point, Vec2 } from '@/engine';
import { Surface } from '../grid/GridConst';
import { ZqConst } from '../ZqConst';

/** The base of the overlays that are drawn on a surface, in map positions, while the player decorates. */
export abstract class MapGraphicBase<Look> extends Component<Look & { readonly graphic: Graphics }> {
  readonly graphic = this.parts.graphic;
  /** The corner at which grid lines start. */
  protected oPosition = new Vec2();
  protected gridConst = ZqConst.Grid;

  /** Clears the drawing and sets its style. */
  abstract reset(): void;

  SetLayerConst(type: number = Surface.Floor): void {
    this.gridConst = ZqConst.gridOf(type);
  }

  ClearGraphic(): void {
    this.graphic.clear();
  }

  drawGridLines(size: Point): void {
    const corner = (x: number, y: number) => this.oPosition.plus(this.gridConst.Point2LocalPoistion(x, y));
    this.reset();
    for (let y = 0; y <= size.y; y++) this.drawLine(corner(0, y), corner(size.x, y));
    for (let x = 0; x <= size.x; x++) this.drawLine(corner(x, 0), corner(x, size.y));
  }

  drawLine(start: Point, end: Point): void {
    this.graphic.moveTo(start.x, start.y).lineTo(end.x, end.y).stroke();
  }

  /** Fills one cell with the current colour. */
  drawPoint({ x, y }: Point): void {
    const corner = (dx: number, dy: number) => this.gridConst.Point2WordPoistion_corner(x + dx, y + dy);
    this.graphic.polygon([corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)]).fill();
  }
}
