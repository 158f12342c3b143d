/*
 * Turns each polyline of a Graphics into a solid patch, in the order of its paints. Fills are cut
 * into triangles by earcut, strokes are widened into triangles by buildLine.
 */
import { buildLine, earcut } from 'pixi.js';
import type { Graphics, Paint, Polyline } from '../../controls/Graphics';
import { multiply, type Patch, shade, solidPatch } from '../Patch';

export function paintGraphics(graphics: Graphics): Patch[] {
  return graphics.paints.flatMap((paint) => {
    const color = multiply(shade(paint.color, graphics.grayscale), graphics.color);
    return paint.lines
      .filter((line) => line.points.length > 1)
      .map((line) => solidPatch(...triangulate(line, paint), color))
      .filter((patch) => patch.indices.length > 0);
  });
}

function triangulate(line: Polyline, paint: Paint): [positions: number[], indices: number[]] {
  const points = line.points.flatMap(({ x, y }) => [x, y]);
  if (paint.kind === 'fill') return [points, earcut(points)];
  const positions: number[] = [];
  const indices: number[] = [];
  const style = { width: paint.width, alignment: 0.5, join: 'round', cap: 'butt', miterLimit: 10 } as const;
  // Appends to both arrays; alignment 0.5 centres the stroke on the line.
  buildLine(points, style, false, line.closed, positions, indices);
  return [positions, indices];
}
