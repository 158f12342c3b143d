import { Dictionary } from '@/base/Dictionary';
import { Logger } from '@/base/Logger';
import type { Point } from '@/engine';
import { loadResource } from './loadResource';

const FEWEST_VERTICES = 3;
const NONZERO = 1e-10;

/** Counts the edges that a ray to the right of the point crosses. */
export function polygonContains(vertices: readonly Point[], { x, y }: Point): boolean {
  let previous = vertices.at(-1);
  if (!previous || vertices.length < FEWEST_VERTICES) return false;
  let inside = false;
  for (const vertex of vertices) {
    const spansY = vertex.y > y !== previous.y > y;
    if (spansY && x < ((previous.x - vertex.x) * (y - vertex.y)) / (previous.y - vertex.y + NONZERO) + vertex.x)
      inside = !inside;
    previous = vertex;
  }
  return inside;
}

/** The outlines inside which a touch on a unit's picture counts as a touch of the unit. */
export class MapUnitTouchPolyCheck {
  private readonly _unity_checkMap = new Dictionary<number, readonly Point[]>();

  /** Without the file the map is still playable: every unit is then touched by its whole picture. */
  async loadJson(): Promise<string> {
    this._unity_checkMap.clear();
    try {
      const polygons = await loadResource<Record<string, readonly Point[]>>('unit_Collider');
      for (const [id, vertices] of Object.entries(polygons))
        this._unity_checkMap.add(Number.parseInt(id, 10), vertices);
      return 'unit_Collider初始化成功!!';
    } catch (error) {
      Logger.Error(error, 'unit_Collider: ');
      return '';
    }
  }

  outlineOf(houseItemId: number): readonly Point[] | undefined {
    return this._unity_checkMap.get(houseItemId);
  }

  /** `point` is in the unit node's own space. A house item without an outline is hit anywhere. */
  isPointInPolygon(houseItemId: number, point: Point): boolean {
    const vertices = this._unity_checkMap.get(houseItemId);
    return !vertices || polygonContains(vertices, point);
  }
}
