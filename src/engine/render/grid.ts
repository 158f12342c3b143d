import { lerp, type Point } from '../math/Vec2';
import type { Triangles } from './Patch';

/** A stretch of one axis of a node's space, and the texture coordinates at its two ends. */
export type Span = readonly [from: number, to: number, uvFrom: number, uvTo: number];

/** A half plane: positive for the points that are kept. */
export type Edge = (point: Point) => number;

interface Vertex extends Point {
  readonly u: number;
  readonly v: number;
}

/**
 * The triangles of a grid of textured rectangles. With `windows`, only what lies inside one of them is kept; a window
 * is the convex area within its edges.
 */
export function grid(
  columns: readonly Span[],
  rows: readonly Span[],
  windows: readonly (readonly Edge[])[] = [[]],
): Triangles {
  const triangles: Triangles = { positions: [], uvs: [], indices: [] };
  for (const [bottom, top, vBottom, vTop] of rows) {
    for (const [left, right, uLeft, uRight] of columns) {
      const cell = [
        { x: left, y: bottom, u: uLeft, v: vBottom },
        { x: right, y: bottom, u: uRight, v: vBottom },
        { x: right, y: top, u: uRight, v: vTop },
        { x: left, y: top, u: uLeft, v: vTop },
      ];
      for (const edges of windows) addFan(triangles, edges.reduce(clip, cell));
    }
  }
  // Copies drop the spare room that pushing leaves, so that thousands of small lists lie close together.
  return { positions: triangles.positions.slice(), uvs: triangles.uvs.slice(), indices: triangles.indices.slice() };
}

function clip(polygon: Vertex[], edge: Edge): Vertex[] {
  return polygon.flatMap((to, index) => {
    const from = polygon.at(index - 1) ?? to;
    const before = edge(from);
    const after = edge(to);
    const kept = after >= 0 ? [to] : [];
    if (before >= 0 === after >= 0) return kept;
    const at = (key: keyof Vertex) => lerp(from[key], to[key], before / (before - after));
    return [{ x: at('x'), y: at('y'), u: at('u'), v: at('v') }, ...kept];
  });
}

function addFan({ positions, uvs, indices }: Triangles, polygon: readonly Vertex[]): void {
  const first = positions.length / 2;
  for (const [index, { x, y, u, v }] of polygon.entries()) {
    positions.push(x, y);
    uvs.push(u, v);
    if (index >= 2) indices.push(first, first + index - 1, first + index);
  }
}
