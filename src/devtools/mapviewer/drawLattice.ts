import type { Graphics, Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';

/** Strokes the floor grid's lines from a corner on, for `rows` cells along its down axis and `columns` along its right. */
export function drawLattice(pen: Graphics, origin: Vec2, rows: number, columns: number): void {
  const corner = (x: number, y: number) => origin.plus(ZqConst.Grid.Point2LocalPoistion(x, y));
  const line = (from: Point, to: Point) => pen.moveTo(from.x, from.y).lineTo(to.x, to.y).stroke();
  pen.clear();
  for (let y = 0; y <= rows; y++) line(corner(0, y), corner(columns, y));
  for (let x = 0; x <= columns; x++) line(corner(x, 0), corner(x, rows));
}
